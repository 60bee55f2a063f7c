/*
 * Shows a cover on a desk with an arrow at either side for turning to another.
 */
import { backButton, backdrop, group, image, panel } from '../../compose'

/**
 * Gives `pnl_main/arrow_left` the name `cc_buttonLeft`, and likewise for the right.
 */
const arrow = (side: 'Left' | 'Right') => image(`pnl_main/arrow_${side.toLowerCase()}`, { name: `cc_button${side}` })

export default panel([
  backdrop('res/ui/pnl_suit/desk.jpg'),
  group({ y: 14 }, [group({ name: 'cc_centerNode' }, [image('pnl_suit/cover', { y: 4, width: 553, height: 985 })])]),
  group({ name: 'cc_leftNode', x: -248 }, [arrow('Left')]),
  group({ name: 'cc_rightNode', x: 248 }, [arrow('Right')]),
  group({ name: 'cc_topLeftNode', left: 46, top: 54 }, [backButton()]),
])
