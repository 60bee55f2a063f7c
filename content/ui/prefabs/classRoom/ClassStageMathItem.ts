import { group, image, words } from '../../compose'
import { MATH_FONT, THREE, row, square } from '../../panels/classRoom/school'

const number = (name: string, fontSize: number, spec = {}) =>
  words('over', { name, font: MATH_FONT, fontSize, width: 80, height: 56, ...spec })
const icons = (side: number, x: number) =>
  group({ x }, [
    image('kit/well', square(122)),
    group(
      { name: `cc_nodeItemAll${side}`, scripts: row(0, false) },
      THREE.map((n) => group({ name: `cc_nodeItem${side}${n}`, height: 37, anchorY: 0.5, scripts: row(0) })),
    ),
  ])
const answer = (n: number) =>
  group({ name: `cc_buttonAnswer${n}`, x: 124 * (n - 2), width: 96, height: 66 }, [
    ...['normal', 'correct', 'wrong'].map((name) =>
      image(`pnl_class_stage_math/${name}`, { name, visible: name === 'normal' }),
    ),
    number('answer', 38, { y: -3 }),
  ])

export default group({}, [
  group({ name: 'cc_nodeBox' }, [
    icons(1, -130),
    image('pnl_class_stage_math/icon_add', { name: 'cc_imageOperate', x: -51, ...square(34) }),
    icons(2, 28),
    image('pnl_class_stage_math/equals', { x: 108, ...square(34) }),
    image('icons/question', { name: 'cc_imageNoAnswer', x: 158, ...square(64) }),
    number('cc_labelEndAnswer', 44, { x: 158 }),
    ...THREE.map(answer),
  ]),
])
