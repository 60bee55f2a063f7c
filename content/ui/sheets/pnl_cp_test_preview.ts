import { VARNISHES, WISHES } from '../../tables/nailArt'
import { honey, ink, lilac, rose } from '../draw/colors'
import { inFolder, type Picture } from '../draw/Picture'
import { clouds, confetti, glow, sunburst } from '../draw/scenery'
import { blur, box, clip, fade, group, heartPath, line, path, place, sticker } from '../draw/svg'
import { icon } from '../icons'
import { varnish } from '../nails/nail'
import { bottle, sample } from '../nails/tools'

export const scale = 1.3

const within = (width: number, height: number, ...body: string[]) =>
  inside(box(0, 0, width, height, 28, '#000'), ...body)
const inside = (shape: string, ...body: string[]) => group(`clip-path="${clip(shape)}"`, ...body)
const rim = (width: number, height: number, color: string) =>
  box(0, 0, width, height, 28, 'none', `stroke="${color}" stroke-width="11"`) +
  box(0, 0, width, height, 28, 'none', 'stroke="#fff" stroke-width="5"')
const poster = (width: number, height: number, color: string, ...body: string[]): Picture => ({
  width,
  height,
  air: 18,
  body:
    box(0, 8, width, height, 28, ink, `opacity=".35" filter="${blur(4)}"`) +
    within(width, height, ...body) +
    rim(width, height, color),
})

const CARD = [256, 390] as const
const card = (top: string, bottom: string, color: string, ...shade: string[]) =>
  poster(
    ...CARD,
    color,
    box(0, 0, ...CARD, 0, fade(top, bottom)),
    sunburst(128, 190, 260, 0.4),
    glow(128, 190, 140),
    // Below the heading and above their heads.
    place(
      0,
      66,
      confetti(256, 214, 24, ['#FFFFFF', honey[1]], (x, y) => y > 18 && x > 24),
    ),
    ...shade,
  )

/** Somebody who is not known yet. */
const stranger =
  group(
    `filter="${sticker(3)}"`,
    path(
      'M6 190Q8 146 44 138Q58 134 57 115Q28 106 28 74Q26 36 52 28L48 6L62 16L72 2L82 16L96 6L92 28Q118 36 116 74Q116 106 87 115Q86 134 100 138Q136 146 138 190Z',
      fade(lilac[4], lilac[5]),
    ),
  ) + icon('question', 72, 76, 62)

/** A fan of sample nails over a row of bottles. */
const nails =
  [4, 3, 5, 1, 2]
    .map((wish, i) => place(200, 368, place(0, -176, sample(WISHES[wish]!)), 1.36, [-2, 2, -1, 1, 0][i]! * 17))
    .join('') +
  place(100, 350, bottle(varnish(VARNISHES.lagoon)), 0.95, -9) +
  place(300, 350, bottle(varnish(VARNISHES.sunny)), 0.95, 9) +
  place(200, 332, bottle(varnish(VARNISHES.rose)), 1.35)

/** The hub of the partner test. */
export default inFolder('res/ui/pnl_cp_test_preview', {
  card_my: card(lilac[3], '#CFE4FF', lilac[5]),
  card_rz: card(rose[3], '#FFE9C9', rose[5]),
  /** Hides where the portraits on a card end, and leaves its inner line free. */
  clouds: {
    width: 251,
    height: 150,
    body: place(
      0,
      -240,
      inside(box(3.4, 0, 244.2, 385, 23, '#000'), clouds(256, 286, rose[1], 3, 24), clouds(256, 312, '#FFFFFF', 6, 26)),
    ),
  },
  stranger: { width: 144, height: 192, air: 10, body: stranger },
  heart: {
    width: 150,
    height: 130,
    body:
      path(
        heartPath(75, 60, 74),
        fade('#FF9FC0', '#E82A68'),
        `stroke="${rose[5]}" stroke-width="7" stroke-linejoin="round"`,
      ) + line('M30 52Q28 32 46 29', '#fff', 9, 'stroke-linecap="round" opacity=".9"'),
  },
  pnl_nail: poster(
    528,
    230,
    honey[5],
    box(0, 0, 528, 230, 0, fade(honey[1], rose[1])),
    sunburst(130, 170, 420, 0.7),
    place(12, -12, nails, 0.57),
  ),
})
