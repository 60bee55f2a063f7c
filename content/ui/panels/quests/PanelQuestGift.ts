import { dialog, image } from '../../compose'
import { letteredRibbon } from '../../compose/scenery'
import { claimButtons, diamonds, wonDiamonds } from './claimDialog'

export default dialog({ height: 540, crest: true }, [
  ...wonDiamonds(-76, [...diamonds(-140, 104), image('pnl_quest/gift', { y: -46, width: 170, height: 170 })]),
  ...claimButtons(160),
  letteredRibbon('cc_spriteBg', 'pnl_quest_01', { y: -266 }),
])
