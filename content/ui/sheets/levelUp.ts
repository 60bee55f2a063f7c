import { honey, rose, roseRim } from '../draw/colors'
import { inFolder } from '../draw/Picture'
import { box, circle, fade, path, place, starPath } from '../draw/svg'
import { crest } from '../kit/marks'

/** The badge of the doll's level. */
export default inFolder('res/ui/pnl_main', {
  lv_bg: {
    width: 106,
    height: 110,
    air: 40,
    body:
      path(
        starPath(53, 59, 72, 0.66),
        fade(honey[1], honey[3]),
        `stroke="${honey[5]}" stroke-width="3.5" stroke-linejoin="round"`,
      ) +
      circle(53, 55, 38, honey[0], 'opacity=".7"') +
      place(53, -13, crest(), 0.7),
  },
  lv_bar: {
    width: 98,
    height: 50,
    body: box(0, 4, 98, 44, 22, roseRim) + box(3, 7, 92, 38, 19, fade(rose[2], rose[4])),
  },
})
