import { cast } from '../../figures/cast'
import { handPicture } from '../../figures/objects/hand'
import { still } from '../../figures/student'
import { inFolder } from '../draw/Picture'
import { box, circle, clip, group, place, radial, sticker } from '../draw/svg'

const DUSK = '#2E0F48'
const fadingIn = radial([
  [0.56, DUSK, 0],
  [0.66, DUSK, 0.14],
  [0.88, DUSK, 0.88],
  [0.98, DUSK, 1],
])

/** The fairy who leads through the first steps, down to her waist, and the hand that points. */
export default inFolder('res/ui/pnl_guide', {
  gud_col2: { width: 8, height: 8, body: box(0, 0, 8, 8, 0, DUSK) },
  hole: { width: 96, height: 96, body: box(0, 0, 96, 96, 0, fadingIn) },
  touch: {
    width: 56,
    height: 56,
    body:
      circle(28, 28, 23, '#FFFFFF', 'fill-opacity=".3" stroke="#FFFFFF" stroke-width="7"') +
      circle(28, 28, 23, 'none', 'stroke="#F9669D" stroke-width="3.5"'),
  },
  role: {
    width: 150,
    height: 172,
    air: 8,
    body: group(
      `filter="${sticker(3.5, 3)}"`,
      group(`clip-path="${clip(box(-20, -30, 190, 202, 0, '#000'))}"`, place(72, 262, still(cast.rosa), 0.84)),
    ),
  },
  gud_finger: {
    width: 96,
    height: 118,
    air: 6,
    body: group(`filter="${sticker(3, 3)}"`, place(10, 8, handPicture(), 0.78)),
  },
})
