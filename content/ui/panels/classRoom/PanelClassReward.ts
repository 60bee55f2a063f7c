import { COMMON, backButton, backdrop, button, group, image, panel, ribbon, words } from '../../compose'
import { holder, place, square } from './school'

const FLOWERS = [1, 2, 3, 4, 5]
const flower = (k: number) => ({ x: (k - 3) * 84, y: -34, ...square(72) })
const wide = { width: 330, height: 84 } as const

export default panel([
  backdrop(place('stage')),
  image('kit/frame-petal', { y: -252, width: 520, height: 316 }, [
    ribbon({ name: 'cc_labelTitle', key: 'panelClassReward.1', fontSize: 34 }, { y: -152 }, 400, 'gold-'),
    group({ y: -26 }, [
      ...FLOWERS.map((k) => image('pnl_class_room/flower', { ...flower(k), alpha: 0.14 })),
      ...FLOWERS.map((k) => image('pnl_class_room/flower', { name: `cc_spriteFlower${k}`, ...flower(k) })),
    ]),
    image('', { name: 'cc_spriteReward', x: -146, y: 52, ...square(132) }),
    words('head', { name: 'cc_labelName', x: 70, y: 12, width: 280, height: 44, fontSize: 32, color: '#DB3B7C' }),
    words('body', { name: 'cc_labelDesc', x: 70, y: 72, width: 280, height: 70, wordWrap: true }),
    words('body', { name: 'cc_labelLevel', x: 70, y: 62, width: 280, height: 50, fontSize: 24 }),
  ]),
  holder('cc_nodeSpine', { y: 312, scaleX: 1.14, scaleY: 1.14 }),
  group({ name: 'cc_nodeBtns', y: 432 }, [
    button({ name: 'cc_buttonStart', kind: 'gold', key: 'panelClassReward.4', ...wide }),
    button({ name: 'cc_buttonAdv', kind: 'advert', key: 'panelClassReward.4', ...wide, width: 380 }),
    button({ name: 'cc_buttonSure', key: COMMON.ok, ...wide, width: 240 }),
  ]),
  group({ name: 'cc_topLeftNode', left: 46, top: 50 }, [backButton()]),
])
