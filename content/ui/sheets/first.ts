import { inFolder } from '../draw/Picture'
import { iconPictures, kitPictures, picturesOn } from '../kit'

/** A new player waits for these pictures: fewer steps of alpha than usual are still none that she sees. */
export const alphaQuality = 72

const kit = kitPictures()

/** What a new player sees first of the shared pictures, so that her start brings no others. */
export default {
  ...picturesOn({ ...kit, ...iconPictures() }, 'first'),
  ...inFolder('res/ui/pnl_guide', { msg_bg: kit['res/ui/kit/card.png']! }),
}
