import { inFolder } from '../draw/Picture'
import { firstPictures, iconPictures, kitPictures } from '../kit'

const kit = kitPictures()

/** What the first screens show of the shared pictures, so that a start brings no others to the graphics card. */
export default {
  ...firstPictures({ ...kit, ...iconPictures() }, true),
  ...inFolder('res/ui/btns', { tip: kit['res/ui/kit/dot.png']! }),
  ...inFolder('res/ui/pnl_guide', { msg_bg: kit['res/ui/kit/card.png']! }),
}
