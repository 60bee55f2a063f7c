import { kitPictures } from '../kit'

export default kitPictures()
