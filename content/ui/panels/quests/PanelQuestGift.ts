import { dialog, image } from '../../compose'
import { letteredRibbon } from '../../compose/scenery'
import { claimButtons, diamonds, wonDiamonds } from './claimDialog'

/** Its ribbon covers that of the quests below it. */
export default dialog({ height: 704, y: -40, close: false, crest: true }, [
  ...wonDiamonds(-104, [...diamonds(-206, 122), image('pnl_quest/gift', { y: -100, width: 196, height: 196 })]),
  ...claimButtons(134),
  letteredRibbon('cc_spriteBg', 'pnl_quest_01', { y: -348 }),
])
