import { dialog, image } from '../../compose'
import { letteredRibbon } from '../../compose/scenery'
import { claimButtons, diamonds, wonDiamonds } from './claimDialog'

export default dialog({ height: 592, y: 0, close: false, crest: true }, [
  ...wonDiamonds(-110, [...diamonds(-174, 104), image('pnl_quest/gift', { y: -80, width: 170, height: 170 })]),
  ...claimButtons(114),
  letteredRibbon('cc_spriteBg', 'pnl_quest_01', { y: -292 }),
])
