/*
 * Lays out a shop window with two tabs over one well. A list of rows and a grid three cells wide
 * are put in the same place there, so the tabs' code has to choose between them; the first tab
 * starts lit.
 */
import { advertCard, closeButton, group, image, list, mask, panel } from '../../compose'
import { letteredRibbon } from '../../compose/scenery'
import { luckyCat } from '../cat/luckyCat'
import { goodsRows, tabs } from './goods'

/**
 * Upper edge of the frame, which has its anchor there; cat, ribbon, tabs and close button are
 * counted from it and move with it, while well and lists have places of their own.
 */
const TOP = -350

export default panel([
  mask(),
  group({ name: 'cc_bg' }, [
    // Low enough for the ribbon to hide her whole tail.
    luckyCat({ x: -150, y: TOP + 26 }, 0.46),
    image('kit/frame', { name: 'cc_bgImage', y: TOP, width: 548, height: 720, anchorY: 0, mouseEnabled: true }),
    letteredRibbon('cc_spriteShop', 'pnl_shop_02', { y: TOP + 4 }),
    tabs(TOP + 92, ['cc_toggle1', { key: 'panelShop.1' }], ['cc_toggle2', { key: 'panelShop.2' }]),
    image('kit/well', { y: 52, width: 484, height: 556 }),
    goodsRows(52, 548, 182),
    list(
      'cc_scrollView2',
      { y: 52, width: 468, height: 548 },
      { eachCount: 3, itemWidth: 156, itemHeight: 212, itemAnchorX: 0.5, itemAnchorY: 0.5 },
    ),
    advertCard('cc_advNode', { y: 388, visible: false }),
    closeButton({ x: 250, y: TOP + 2 }),
  ]),
])
