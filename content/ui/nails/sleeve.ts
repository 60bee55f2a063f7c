/*
 * Draws the end of a guest's sleeve as one picture to go with the hand. What the guest wears
 * decides between a silk puff in the palette's colours and a coat cuff in the suit's; both are
 * drawn round the wrist with the arm going up, and sleeve then moves the result into the box.
 */
import { deeper, paler } from '../../clothes/kit/color'
import type { Guest, Suit } from '../../doll/guests/cast'
import { HAND, WRIST } from '../../tables/nailHand'
import type { Palette } from '../../themes'
import { blur, circle, gradient, group, line, path, place } from '../draw/svg'
import type { Single } from '../pictures/Single'

const cloth = (color: string) =>
  gradient([[0, color], [0.3, paler(color, 0.3)], [0.7, color], [1, deeper(color, 0.3)]], 'right') // prettier-ignore
const edged = (color: string) => `stroke="${deeper(color, 0.6)}" stroke-width="3" stroke-linejoin="round"`
const folds = (d: string, color: string) => line(d, deeper(color, 0.4), 9, `filter="${blur(5)}" opacity=".6"`)

/** A puff of silk with a ribbon and a frill of lace. */
function puff({ main, accent }: Palette): string {
  const lace = gradient([[0, paler(main, 0.3)], [0.55, '#FFFFFF']]) // prettier-ignore
  const holes = [-8, 0, 8].map((x) => circle(x, x ? 3 : 8, 2.3, main, 'stroke="none"')).join('')
  // Outer scallops come first, so each nearer the middle overlaps its neighbour. At i = 4 one
  // stands at 108, 25.2, turned by -20; at i = 0 it hangs lowest, at 46.
  const scallops = [-4, 4, -3, 3, -2, 2, -1, 1, 0].map((i) =>
    place(i * 27, 46 - i * i * 1.3, path('M-14 -56L-18 0A18 19 0 0 0 18 0L14 -56Z', lace) + holes, 1, -i * 5),
  )
  // The ribbon has to follow the lace and the silk, as it hides the edges where they meet.
  return (
    group(`stroke="${deeper(main, 0.2)}" stroke-width="2"`, ...scallops) +
    path('M-104 -16C-170 -70 -176 -170 -150 -290H150C176 -170 170 -70 104 -16Z', cloth(main), edged(main)) +
    folds([-76, -30, 26, 74].map((x) => `M${x} -14Q${x * 1.6} -90 ${x * 1.45} -200`).join(''), main) +
    path('M-108 -34Q0 -4 108 -34Q116 -22 110 -8Q0 26 -110 -8Q-116 -22 -108 -34Z', accent, edged(accent)) +
    line('M-96 -23Q-30 -4 40 -11', paler(accent, 0.6), 4, 'stroke-linecap="round"')
  )
}

/** The sleeve of a coat: a turned cuff with braid and buttons, and the shirt below it. */
function cuff({ sleeve: main, cuff: second }: Suit, { metal }: Palette): string {
  const buttons = [-62, -24].map((y) => circle(78, y, 11, metal, edged(metal)) + circle(75, y - 3, 3, '#FFFFFF'))
  // From the inside out: shirt, coat, then the turned cuff over the coat's lower end, with braid
  // and buttons on top.
  return (
    path('M-102 0L-99 44Q0 70 99 44L102 0Z', cloth('#F6F2FF'), edged('#F6F2FF')) +
    path('M-116 -60L-138 -290H138L116 -60Z', cloth(main), edged(main)) +
    folds('M-110 -130Q-30 -110 40 -150M120 -180Q50 -170 -20 -215', main) +
    path('M-126 -104Q0 -76 126 -104L114 14Q0 44 -114 14Z', cloth(second), edged(second)) +
    line('M-122 -90Q0 -62 122 -90M-113 2Q0 32 113 2', metal, 6) +
    buttons.join('')
  )
}

/** A customer's sleeve, in the upper end of the hand's box. */
export function sleeve({ wears, palette }: Guest): Single {
  const body = 'set' in wears ? puff(palette) : cuff(wears, palette)
  const { width, scale, left, top } = HAND
  // Subtracting left and top turns the hand's coordinates into those of its box. Width and scale
  // are the hand's own, so both pictures match in size.
  return { width, height: 360, scale, quality: 50, body: place(WRIST[0] + 2 - left, -476 - top, body) }
}
