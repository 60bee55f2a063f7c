/*
 * Holds four empty groups, three of them pinned to edges and named for code to fill.
 */
import { group, panel } from '../../compose'

export default panel([
  group({ centerX: 0, centerY: 0 }),
  group({ name: 'cc_topNode', top: 0, centerX: 0 }),
  group({ name: 'cc_bottomNode', bottom: 0, centerX: 0 }),
  group({ name: 'cc_topLeftNode', top: 0, left: 0 }),
])
