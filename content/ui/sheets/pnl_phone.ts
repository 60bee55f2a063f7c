import { inFolder } from '../draw/Picture'
import { frames } from '../kit/frames'

const kit = frames()

/** The cards of the phone's messages: of the customer who calls, and of all others. */
export default inFolder('res/ui/pnl_phone', { art_01: kit['card-on']!, art_02: kit.card! })
