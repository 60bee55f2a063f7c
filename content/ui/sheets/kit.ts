import { firstPictures, kitPictures } from '../kit'

export default firstPictures(kitPictures(), false)
