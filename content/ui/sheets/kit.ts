import { kitPictures, picturesOn } from '../kit'

/** For the rays behind what is won. */
export const alphaQuality = 100

export default picturesOn(kitPictures())
