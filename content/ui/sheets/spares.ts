import { kitPictures, picturesOn } from '../kit'

/** Pieces of the kit that wait for a screen. */
export default picturesOn(kitPictures(), 'spares')
