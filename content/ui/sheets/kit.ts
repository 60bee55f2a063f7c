import { kitPictures, picturesOn } from '../kit'

export default picturesOn(kitPictures())
