/*
 * Shows a boutique with a sideways list of parts on a tray at the bottom and an award button above
 * it.
 */
import { backButton, backdrop, button, group, list, panel, redDot, tray } from '../../compose'

/**
 * The touch area comes straight after the backdrop, so the tray, list and buttons lie over it and
 * get their touches first.
 */
export default panel([
  backdrop('res/ui/pnl_suit/boutique.jpg'),
  group({ name: 'cc_touchNode', width: 768, height: 1252, mouseEnabled: true }),
  group({ bottom: 0 }, [
    group({ name: 'cc_bottomNode' }, [
      tray(176, { y: -176 }),
      list(
        'cc_reuseScrollParts',
        { y: -86, width: 576, height: 160 },
        { vertical: false, horizontal: true, itemWidth: 127, itemHeight: 160, itemAnchorX: 0.5, itemAnchorY: 0.5 },
      ),
    ]),
  ]),
  button({
    name: 'cc_buttonAward',
    labelName: 'cc_awardCount',
    kind: 'gold',
    icon: 'diamond',
    width: 156,
    right: 14,
    bottom: 214,
    children: [redDot({ name: 'cc_awardTip', x: 66, y: -30 })],
  }),
  group({ name: 'cc_topLeftNode', left: 46, top: 54 }, [backButton()]),
])
