/*
 * Gives a boutique scene an empty, enlarged centre for code to fill, and a back button.
 */
import { backButton, group, panel } from '../../compose'
import { scenery } from '../../compose/scenery'

export default panel([
  scenery('res/ui/pnl_suit/boutique.jpg'),
  group({ name: 'cc_centerNode', y: 90, scaleX: 1.15, scaleY: 1.15 }),
  group({ name: 'cc_topLeftNode', left: 46, top: 54 }, [backButton()]),
])
