import { iconPictures } from '../kit'

export default iconPictures()
