import { KEEPSAKES } from '../../tables/partners'
import { honey, ink, rose, sky } from '../draw/colors'
import { inFolder } from '../draw/Picture'
import { box, circle, fade, group, line, path, place } from '../draw/svg'
import { spark } from '../kit/marks'
import { many } from '../nails/nail'
import { keepsake } from '../partner/keepsakes'

export const scale = 1.5

const pen = `stroke="${ink}" stroke-width="3.6" stroke-linejoin="round" stroke-linecap="round"`
const HEART = 'M58 158C30 136 4 112 4 84C4 56 36 46 58 68C80 46 112 56 112 84C112 112 86 136 58 158Z'

/** The partner test: the things to pick, and the flask that they fill. */
export default inFolder('res/ui/pnl_cp', {
  ...Object.fromEntries(
    KEEPSAKES.map(([name]) => [name, { width: 124, height: 124, body: place(62, 60, keepsake(name), 1.12) }]),
  ),
  flask: {
    width: 116,
    height: 162,
    air: 2,
    body: group(
      pen,
      box(46, 30, 24, 42, 4, sky[0]),
      circle(58, 16, 13, fade(rose[1], rose[3])),
      box(39, 26, 38, 13, 6, fade(honey[1], honey[3])),
      path(HEART, fade('#FFFFFF', sky[1])),
    ),
  },
  /** As high as the flask's heart. */
  potion: {
    width: 116,
    height: 106,
    body: place(
      0,
      -54,
      path(HEART, fade(rose[2], '#F0307E')) +
        many(5, (i) => circle(34 + i * 12, 92 + ((i * 23) % 40), 3 + (i % 3), rose[1])),
    ),
  },
  glass: {
    width: 116,
    height: 162,
    air: 2,
    body:
      path(HEART, 'none', pen) +
      line('M16 88Q15 70 32 67', '#fff', 6, 'stroke-linecap="round"') +
      line('M84 124H76M104 92H92', ink, 2.6, 'stroke-linecap="round" opacity=".5"') +
      spark(92, 74, 1),
  },
})
