import { iconPictures, picturesOn } from '../kit'

export default picturesOn(iconPictures())
