import { backButton, backdrop, BELOW, group, languageImage, list, mask, panel } from '../../compose'

export default panel([
  mask(),
  backdrop('res/ui/bg/fair_bg.jpg'),
  list(
    'cc_scrollView',
    { width: 540, height: 900, top: 112, bottom: -BELOW },
    { vertical: true, itemWidth: 540, itemHeight: 222, itemAnchorX: 0.5, itemAnchorY: 0.5 },
  ),
  languageImage('pnl_hot_active.png', { name: 'cc_spriteName', top: 22, width: 400, height: 78 }),
  group({ name: 'cc_topLeftNode', left: 46, top: 54 }, [backButton()]),
])
