import { group, image } from '../../compose'
import { THREE, holder, lesson, square, submit } from './school'

const SCALE = 1.3
/** The sums stand in rows of one height; their answers come in turn below the last. */
const rowY = (k: number) => 194 * k - 434
const ANSWERS_Y = 342

/** A sum that nobody has seen yet; when its turn comes, it covers this. */
const unseen = [
  ...[-130, 28].map((x) =>
    image('kit/well', { x, ...square(120) }, [image('icons/question', { ...square(60), alpha: 0.35 })]),
  ),
  image('pnl_class_stage_math/equals', { x: 108, ...square(32), alpha: 0.4 }),
]

export default lesson('classTalk.9', 818, [
  ...THREE.map((k) =>
    image('kit/card', { y: rowY(k), width: 516, height: 184 }, [group({ scaleX: SCALE, scaleY: SCALE }, unseen)]),
  ),
  ...THREE.map((k) => holder(`cc_nodeTest${k}`, { y: rowY(k), scaleX: SCALE, scaleY: SCALE })),
  holder('cc_nodeAnswers', { y: ANSWERS_Y }),
  submit(ANSWERS_Y),
])
