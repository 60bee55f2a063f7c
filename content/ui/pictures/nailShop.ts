import { HAND_PICTURE, VARNISHES, WISHES } from '../../tables/nailArt'
import { lilac, rose } from '../draw/colors'
import { framed, glow, sunburst } from '../draw/scenery'
import { blur, box, circle, clip, ellipse, fade, group, heartPath, path, place, radial } from '../draw/svg'
import { spark } from '../kit/marks'
import { hand } from '../nails/hand'
import { many, varnish } from '../nails/nail'
import { bottle, sample } from '../nails/tools'
import type { Singles } from './Single'

/** The round cushion of velvet on which the hand rests, on a mat of lace. */
function cushion(): string {
  const round = (body: string) => many(44, (i) => place(0, 0, body, 1, (i * 360) / 44))
  const velvet = radial([[0, '#E9DEFF'], [0.7, '#CDB6FF'], [1, '#A684F2']], 0.46, 0.42, 0.58) // prettier-ignore
  return (
    circle(0, 10, 350, rose[4], `opacity=".25" filter="${blur(10)}"`) +
    round(circle(0, -330, 25, '#FFFFFF')) +
    circle(0, 0, 332, '#FFFFFF') +
    round(circle(0, -337, 5, rose[2]) + place(0, 0, circle(0, -320, 3, rose[1]), 1, 4.1)) +
    circle(4, 10, 302, lilac[4], `opacity=".4" filter="${blur(7)}"`) +
    circle(0, 0, 302, velvet, `stroke="${lilac[3]}" stroke-width="3"`) +
    circle(0, 0, 284, 'none', 'stroke="#FFFFFF" stroke-width="3" stroke-dasharray="12 10" opacity=".8"')
  )
}

const table =
  box(0, 0, 768, 1252, 0, fade('#FFC9DF', '#FFE3EA')) +
  many(12, (i) => box(i * 64 + 16, 0, 32, 1252, 0, '#FFFFFF', 'opacity=".25"')) +
  many(120, (i) =>
    path(heartPath((i % 12) * 64 + 32, Math.floor(i / 12) * 128 + (i % 2) * 64 + 30, 7), rose[2], 'opacity=".55"'),
  ) +
  place(384, 620, cushion())

/** A fan of sample nails over a row of bottles. */
const shopSign =
  box(0, 0, 400, 440, 0, fade('#E6DAFF', '#FFD6E6')) +
  sunburst(200, 300, 380, 0.5) +
  glow(200, 250, 210) +
  [4, 3, 5, 1, 2]
    .map((wish, i) => [wish, [-2, 2, -1, 1, 0][i]!] as const)
    .map(([wish, at]) => place(200, 368, place(0, -176, sample(WISHES[wish]!)), 1.36, at * 17))
    .join('') +
  ellipse(200, 408, 150, 14, lilac[4], `opacity=".3" filter="${blur(5)}"`) +
  place(100, 350, bottle(varnish(VARNISHES.lagoon)), 0.95, -9) +
  place(300, 350, bottle(varnish(VARNISHES.sunny)), 0.95, 9) +
  place(200, 332, bottle(varnish(VARNISHES.rose)), 1.35) +
  spark(52, 70, 2, '#FFD75A') +
  spark(352, 56, 1.5, '#FFD75A')

/** The large pictures of the nail shop. */
export default {
  [HAND_PICTURE]: hand(),
  'res/ui/bg/manicure_bg.jpg': { width: 768, height: 1252, scale: 1.1, quality: 76, body: framed(768, 1252, table) },
  'res/ui/pnl_cp_test_preview/pnl_nail.webp': {
    width: 400,
    height: 440,
    scale: 1.5,
    quality: 72,
    body:
      group(`clip-path="${clip(box(2, 2, 396, 436, 22, '#000'))}"`, shopSign) +
      box(2, 2, 396, 436, 22, 'none', `stroke="${lilac[3]}" stroke-width="3"`),
  },
} satisfies Singles
