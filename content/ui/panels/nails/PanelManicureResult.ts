/*
 * Shows the finished hand in a framed window over a mask, with a ribbon, a crest and an OK button.
 */
import { COMMON, button, group, image, mask, panel, ribbon } from '../../compose'

const WINDOW = { width: 392, height: 520 }
/**
 * Picture and frame share this box, so they stay in line; the hand's clip is 12 px lower, which
 * keeps it 6 px inside at top and bottom.
 */
const sliced = { ...WINDOW, y: -28, sizeGrid: '44,44,44,44' }

export default panel([
  mask(),
  image('kit/frame-petal', { name: 'cc_imageBg', y: 6, width: 480, height: 724 }, [
    image('pnl_manicure/wish', sliced, [
      group({ ...WINDOW, height: WINDOW.height - 12, clip: true }, [group({ name: 'cc_nodeHand', x: 10, y: 12 })]),
    ]),
    image('pnl_manicure/wish-frame', sliced),
    ribbon({ key: 'panelManicure.4' }, { y: -350 }),
    image('kit/crest', { y: -400, width: 136, height: 58 }),
    button({ name: 'cc_buttonOk', key: COMMON.ok, y: 282, width: 220 }),
  ]),
])
