import { backButton, circling, group, image, panel, redDot, words } from '../../compose'
import { letteredRibbon, scenery } from '../../compose/scenery'

/** Between the flowers. */
const leaves = [0, 60, 120, 180, 240, 300].map((turn) =>
  group({ rotation: turn + 30 }, [image('pnl_quest/leaves', { y: -246, width: 110, height: 76 })]),
)

export default panel([
  scenery('res/ui/pnl_quest/bg.jpg'),
  group({ name: 'cc_bg' }, [
    letteredRibbon('cc_spriteBg', 'pnl_quest_02', { y: -388 }),
    group({ y: -10 }, [
      ...leaves,
      circling({ name: 'cc_giftLight' }, [image('kit/halo', { width: 300, height: 300 })], 24),
      group({ name: 'cc_itemNode' }),
      image('pnl_quest/gift', { name: 'cc_buttonGift', y: -12, width: 150, height: 150 }, [
        redDot({ name: 'cc_giftTip', x: 56, y: -52 }),
      ]),
      image('kit/pill', { y: 72, width: 84, height: 36 }, [
        words('head', { name: 'cc_doneCount', y: -1, width: 70, fontSize: 22 }),
      ]),
    ]),
  ]),
  backButton({ left: 14, top: 22 }),
])
