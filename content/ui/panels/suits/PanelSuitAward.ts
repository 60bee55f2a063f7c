/*
 * A dialog for diamonds won with suits, built from the claim parts of the quests; it has no close
 * button.
 */
import { dialog, words } from '../../compose'
import { claimButtons, diamonds, wonDiamonds } from '../quests/claimDialog'

export default dialog(
  { height: 700, y: -60, title: { key: 'panelSuitAward.2', fontSize: 32 }, crest: true, close: false },
  [
    ...wonDiamonds(-64, diamonds(-64)),
    words('body', { name: 'cc_descLabel', key: 'panelSuitAward.1', y: -232, width: 384, height: 104, wordWrap: true }),
    ...claimButtons(170),
  ],
)
