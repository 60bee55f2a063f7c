import { honey } from '../draw/colors'
import { magicCircle } from '../draw/magicCircle'
import { inFolder } from '../draw/Picture'
import { glow } from '../draw/scenery'
import { box, circle, fade, gradient, path, place, starPath } from '../draw/svg'

export const scale = 1.5

const beam = gradient([
  [0, '#FFB52E', 0],
  [0.3, '#FFC93C', 0.8],
  [0.42, '#FFFFFF'],
  [0.58, '#FFFFFF'],
  [0.7, '#FFC93C', 0.8],
  [1, '#FFB52E', 0],
])

/** The magic that opens a blind box. */
export default inFolder('res/ui/pnl_manghe', {
  fazheng: {
    width: 320,
    height: 320,
    body: circle(160, 160, 156, '#6242A0') + place(160, 160, magicCircle(120, '#E3B8FF')),
  },
  point: {
    width: 60,
    height: 60,
    body:
      glow(30, 30, 30, honey[2]) +
      path(
        starPath(30, 31, 22, 0.52),
        fade('#FFFFFF', honey[2]),
        `stroke="${honey[4]}" stroke-width="3" stroke-linejoin="round"`,
      ),
  },
  line: { width: 48, height: 30, grid: [0, 18, 0, 18], body: box(0, 0, 48, 30, 15, beam) },
})
