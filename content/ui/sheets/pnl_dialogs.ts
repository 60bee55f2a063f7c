import { honey, ink, lilac, rose } from '../draw/colors'
import { inFolder, type Picture } from '../draw/Picture'
import { circle, fade, heartPath, path, place } from '../draw/svg'

const pen = (width: number) => `stroke="${ink}" stroke-width="${width}" stroke-linejoin="round"`

const medal = (light: string, deep: string): Picture => ({
  width: 36,
  height: 36,
  body: circle(18, 18, 16, fade(light, deep), pen(2.5)) + circle(18, 18, 12, 'none', 'stroke="#fff" opacity=".7"'),
})

const hours = Array.from({ length: 12 }, (_, hour) =>
  place(100, 110, hour % 3 ? circle(0, -60, 3.5, lilac[3]) : path(heartPath(0, -60, 8), rose[3]), 1, hour * 30),
)

/** Medals of the small games' ranking, and the clock that counts a wait. */
export default inFolder('res/ui/pnl_dialogs', {
  medal_1: medal(honey[1], honey[3]),
  medal_2: medal('#FFFFFF', '#A8B4CC'),
  medal_3: medal('#FFD9B0', '#C98550'),
  clock: {
    width: 200,
    height: 220,
    body:
      [42, 158].map((x) => circle(x, 36, 28, fade(honey[1], honey[3]), pen(4))).join('') +
      circle(100, 110, 92, fade(rose[2], rose[4]), pen(4)) +
      circle(100, 110, 76, '#FFFAF3', pen(3)) +
      hours.join(''),
  },
  hand: {
    width: 24,
    height: 120,
    body: path('M12 6L19 60H5Z', lilac[4], pen(2.5)) + circle(12, 60, 9, fade(honey[1], honey[3]), pen(2.5)),
  },
})
