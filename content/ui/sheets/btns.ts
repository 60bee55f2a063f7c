import { inFolder } from '../draw/Picture'
import { kitPictures } from '../kit'
import { icon } from '../icons'

const kit = kitPictures()
const piece = (name: string) => kit[`res/ui/kit/${name}.png`]!

/** Kit pieces that code names by paths of their own. */
export default {
  ...inFolder('res/ui/btns', {
    tip: piece('dot'),
    btn_close: { ...piece('close') },
    btn_blue2: piece('btn-lilac-72'),
    video: { width: 40, height: 40, body: icon('film', 20, 20, 40) },
    icon_lock: { width: 48, height: 48, body: icon('lock', 24, 24, 48) },
  }),
  ...inFolder('res/ui/pnl_9s', { pnl_tip: piece('toast') }),
}
