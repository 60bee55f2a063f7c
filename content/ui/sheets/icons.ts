import { firstPictures, iconPictures } from '../kit'

export default firstPictures(iconPictures(), false)
