import { inFolder } from '../draw/Picture'
import { box, circle, fade, line } from '../draw/svg'
import { candy } from '../kit/candy'

const rim = 'stroke="#6B2357" stroke-width="3" stroke-linecap="round"'

/** Pictures of the dress-up room that are no part of the kit. */
export default inFolder('res/ui/pnl_room', {
  /** Plate of a tab. */
  toggle: { width: 72, height: 76, air: 10, body: candy(72, 76, 24, 'secondary', false) },
  /** The chosen one stands out, down to the foot of the plate that it hides. */
  toggle_on: { width: 72, height: 84, air: 10, body: candy(72, 84, 24) },
  /** White sheet on which the parts lie; its sides are beyond the screen, so that the list runs from edge to edge. */
  parts: {
    width: 96,
    height: 96,
    grid: [34, 34, 20, 34],
    body: box(0, 0, 96, 120, 0, '#7E57D1') + box(0, 4, 96, 120, 0, fade('#FFFFFF', '#F6EEFF')),
  },
  /** Round the cell of a chosen part. */
  chosen: {
    width: 112,
    height: 136,
    air: 4,
    body:
      box(1, 1, 110, 134, 22, 'none', 'stroke="#A01F5F" stroke-width="8"') +
      box(1.5, 1.5, 109, 133, 21, 'none', 'stroke="#FF7FAE" stroke-width="5"'),
  },
  /** Behind the sign of a style. */
  badge: {
    width: 28,
    height: 28,
    air: 1,
    body: circle(14, 14, 14, '#6C4AAE') + circle(14, 14, 12, fade('#FFFFFF', '#F3EAFF')),
  },
  /** A pocket watch that somebody has lost. */
  clock: {
    width: 64,
    height: 64,
    air: 2,
    body:
      circle(32, 9, 6, 'none', rim) +
      circle(32, 37, 24, fade('#FFE38A', '#EE9A1A'), rim) +
      circle(32, 37, 17, '#FFFDF4', 'stroke="#9A4B0A" stroke-width="2"') +
      line('M32 27V37L39 41', '#6B2357', 3.4, 'stroke-linecap="round" stroke-linejoin="round"'),
  },
})
