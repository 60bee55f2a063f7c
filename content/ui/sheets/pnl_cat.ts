import { honey, ink, mint, rose } from '../draw/colors'
import { inFolder } from '../draw/Picture'
import { circle, clip, ellipse, fade, group, heartPath, line, path, place } from '../draw/svg'
import { icon } from '../icons'
import { spark } from '../kit/marks'

export const scale = 1.5

const fur = fade('#FFFFFF', '#FFE6E4')
const ginger = '#FFBE6B'
const inked = (...shapes: string[]) =>
  group(`stroke="${ink}" stroke-width="4.5" stroke-linejoin="round" stroke-linecap="round"`, ...shapes)
const bare = 'stroke="none"'
const both = (half: string) => half + group('transform="translate(300 0) scale(-1 1)"', half)

const HEAD = 'M150 36C226 36 262 78 262 126C262 172 216 196 150 196C84 196 38 172 38 126C38 78 74 36 150 36Z'
const BODY = 'M88 170C56 214 42 262 54 298C62 322 100 328 150 328C200 328 238 322 246 298C258 262 244 214 212 170Z'
const patch = (shape: string, ...spots: string[]) => group(`clip-path="${clip(path(shape, '#000'))}" ${bare}`, ...spots)

const cat = inked(
  line('M236 300Q292 290 280 226', ink, 30),
  line('M236 300Q292 290 280 226', ginger, 21),
  path(BODY, fur),
  patch(BODY, ellipse(244, 250, 34, 42, ginger), ellipse(52, 276, 26, 30, '#D9C3F2')),
  path(BODY, 'none'),
  both(ellipse(94, 316, 36, 20, fur) + line('M84 322v11M102 322v12', ink, 3)),
  // Her lucky coin, and the paw that holds it.
  place(
    150,
    268,
    ellipse(0, 0, 43, 56, fade('#FFF0A0', '#FFAE2B')) +
      ellipse(0, 0, 32, 45, 'none', `stroke="${honey[4]}" stroke-width="3"`) +
      path(heartPath(0, 2, 20), rose[3], 'stroke-width="3"'),
    1,
    -8,
  ),
  path('M226 200Q244 250 200 266Q174 272 172 252Q172 236 196 228', fur),
  line('M176 248l12 -3M180 260l12 -4', ink, 3),
  path('M80 172Q150 204 220 172L226 192Q150 228 74 192Z', fade('#FF7FA8', '#E13A72')),
  both(path('M52 92Q38 34 58 8Q98 14 124 46Z', fur) + path('M66 66Q60 42 68 28Q88 34 100 48Z', rose[2], bare)),
  path(HEAD, fur),
  patch(
    HEAD,
    ellipse(226, 56, 54, 44, ginger),
    ellipse(62, 60, 34, 28, '#D9C3F2'),
    line('M136 38v18M150 36v26M164 38v18', ginger, 7),
  ),
  path(HEAD, 'none'),
  both(ellipse(78, 146, 20, 12, '#FFB3C8', bare) + line('M62 130L42 125M61 143L41 144', ink, 3)),
  circle(150, 214, 17, fade('#FFF0A0', '#FFAE2B'), 'stroke-width="4"'),
  line('M135 210H165M150 222V230', ink, 3),
  path('M141 130Q150 125 159 130Q156 139 150 140Q144 139 141 130Z', rose[3], 'stroke-width="3"'),
)

/** Faces and paw are drawn over the whole cat, or a piece of her. */
const piece = (x: number, y: number, width: number, height: number, body: string) => ({
  width,
  height,
  body: place(-x, -y, body),
})
const whiskerPads = line('M124 146Q138 160 150 141Q162 160 176 146', ink, 4)
const eye =
  ellipse(104, 114, 15, 19, fade('#5B2A55', mint[4]), 'stroke-width="3"') +
  circle(99, 106, 6, '#fff', bare) +
  circle(110, 122, 3, '#fff', bare)
const calm = inked(eye, place(92, 0, eye), whiskerPads)
const glad = inked(
  both(line('M86 120Q104 96 122 120', ink, 6)),
  path('M132 152Q150 192 168 152Q158 154 150 142Q142 154 132 152Z', '#E9527F', 'stroke-width="3.5"'),
  whiskerPads,
)
const paw = inked(
  path('M10 44Q8 6 42 6Q76 6 74 44Q72 70 76 96Q74 122 48 122Q20 120 14 90Z', fur),
  ellipse(42, 50, 15, 12, rose[2], bare),
  ...[
    [24, 32],
    [42, 24],
    [60, 32],
  ].map(([x, y]) => circle(x!, y!, 6.5, rose[2], bare)),
)

/** Rows from the top one down. */
const heap = [1, 2, 3, 4]
  .flatMap((count, row) =>
    Array.from({ length: count }, (_, i) =>
      icon('coin', 80 + (i - (count - 1) / 2) * 36, 28 + row * 21 + (i % 2) * 3, 50),
    ),
  )
  .join('')

/** The lucky cat, 300 x 340, in the pieces that move. */
export default inFolder('res/ui/pnl_cat', {
  body: { width: 300, height: 340, body: cat },
  calm: piece(75, 85, 150, 90, calm),
  glad: piece(75, 85, 150, 90, glad),
  paw: { width: 84, height: 128, body: paw },
  cushion: {
    width: 380,
    height: 90,
    body: inked(
      path('M20 50Q60 6 190 6Q320 6 360 50Q330 84 190 84Q50 84 20 50Z', fade('#C9AEFF', '#7E57D1')),
      line('M44 54Q190 90 336 54', honey[2], 4, 'stroke-dasharray="1 11"'),
      // Tassels would be scraps behind the coins.
      circle(20, 50, 8, honey[2], 'stroke-width="3"') + circle(360, 50, 8, honey[2], 'stroke-width="3"'),
    ),
  },
  heap: { width: 160, height: 120, body: heap + spark(124, 30, 1.2) + spark(34, 52, 0.9) },
})
