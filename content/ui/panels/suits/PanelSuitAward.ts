import { dialog, words } from '../../compose'
import { claimButtons, diamonds, wonDiamonds } from '../quests/claimDialog'

export default dialog({ height: 620, title: { key: 'panelSuitAward.2', fontSize: 32 }, crest: true }, [
  ...wonDiamonds(-24, diamonds(-24)),
  words('body', { name: 'cc_descLabel', key: 'panelSuitAward.1', y: -192, width: 384, height: 104, wordWrap: true }),
  ...claimButtons(204),
])
