import { component, group, image, words } from '../compose'

const BAR = { width: 38, height: 320 }
const FULL = 200

/** A box lies on the bar at its score; a star shows where it has been opened. */
const prize = (score: number, index: number) =>
  group({ y: BAR.height * (0.5 - score / FULL) }, [
    image('icons/star', { width: 46, height: 46 }),
    image('pnl_play/empty', { name: `cc_box${index}`, width: 58, height: 58 }),
    image('icons/gift', { name: `cc_icon${index}`, y: -5, width: 44, height: 44 }),
    words('over', { name: `cc_text${index}`, text: String(score), y: 24, width: 60 }),
  ])

export default group({}, [
  group({ x: 44, y: 320 }, [
    image('kit/bar-vertical', BAR),
    image('kit/bar-vertical-honey', {
      name: 'cc_barMask',
      ...BAR,
      scripts: [component('UIBarMask', { style: 'vertical' })],
    }),
    ...[50, 100, 150].map(prize),
    image('res/texture/color_eggs/mianju1.png', {
      name: 'cc_colorEggMianJu',
      y: 206,
      width: 64,
      height: 64,
      visible: false,
    }),
  ]),
])
