import { backButton, backdrop, button, card, group, image, languageImage, panel, words } from '../../compose'
import { clueButton } from '../shoe/clueButton'

/** A suit whose pieces are in the boxes. */
const showSuit = (side: 'Left' | 'Right', x: number) =>
  card({ name: `cc_top${side}Node`, x, y: -72, width: 262, height: 112, mouseEnabled: true }, [
    image('', { name: `cc_${side.toLowerCase()}Sprite`, x: -68, y: -20, width: 109, height: 156 }),
    button({
      name: `cc_button${side}See`,
      kind: 'secondary',
      key: 'dancePreDestinationItem.2',
      x: 54,
      y: -2,
      width: 126,
      height: 56,
    }),
  ])

export default panel([
  backdrop('res/ui/bg/manghe_bg.jpg'),
  group({ name: 'cc_touchNode', width: 576, height: 1024, mouseEnabled: true }),
  group({ name: 'cc_labelReward' }, [
    words('head', { name: 'cc_labelRewardTip', width: 376, height: 46, fontSize: 21 }),
  ]),
  group({ name: 'cc_topNode', top: 0, centerX: 0 }, [
    languageImage('pnl_manghe_01.png', { name: 'cc_sprite01', y: 60, width: 400, height: 78 }),
  ]),
  group({ bottom: 0, centerX: 0 }, [showSuit('Left', -140), showSuit('Right', 140)]),
  clueButton('clock', { name: 'cc_buttonColorEggClock', x: 196, y: -316 }),
  backButton({ left: 14, top: 22 }),
])
