import { button, group, image, redDot, words } from '../../compose'
import { square } from '../../panels/classRoom/school'

const EGG_X = -142
const BUTTON = { x: 62, y: 46, width: 200, height: 56 } as const

export default group({}, [
  image('kit/card', { width: 448, height: 184 }),
  image('pnl_class_color_eggs/light', { name: 'cc_spriteLight', x: EGG_X, y: -14, ...square(150) }),
  image('pnl_class_color_eggs/egg', { name: 'cc_spriteEgg', x: EGG_X, y: -4 }),
  group({ name: 'cc_nodeTip', x: EGG_X, y: -30 }, [image('', { name: 'cc_spriteTip', anchorX: 44 / 380 })]),
  words('head', { name: 'cc_labelState', x: 62, y: -32, width: 244, height: 70 }),
  button({ name: 'cc_buttonOpen', kind: 'advert', key: 'classColorEgg.1', ...BUTTON }),
  button({ name: 'cc_buttonGo', key: 'classColorEgg.3', ...BUTTON }),
  button({
    name: 'cc_buttonGet',
    kind: 'gold',
    key: 'classColorEgg.2',
    ...BUTTON,
    width: 250,
    height: 72,
    scaleX: 0.8,
    scaleY: 0.8,
    children: [redDot({ x: 114, y: -28 })],
  }),
])
