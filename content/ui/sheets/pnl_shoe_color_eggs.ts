/*
 * Draws a jewelled egg, whole and opened, a cloud and a thought bubble as SVG text. Both eggs use
 * the same enamel: the whole one shows it uncut, the opened one clips it along the crack into two
 * halves. Shapes are drawn about the origin and moved onto the picture at the end, together with a
 * shadow beneath and the cup on top. In the opened egg the order is the depth: glow, tilted upper
 * half, gift, lower half, so that the gift stands inside the shell.
 */
import { honey, ink, lilac, rose, sky } from '../draw/colors'
import { inFolder } from '../draw/Picture'
import { glow } from '../draw/scenery'
import { blur, circle, clip, ellipse, fade, group, heartPath, line, path, place, starPath } from '../draw/svg'
import { icon } from '../icons'
import { spark } from '../kit/marks'
import { many } from '../nails/nail'

export const scale = 1.6

const pen = `stroke="${ink}" stroke-width="3.4" stroke-linejoin="round" stroke-linecap="round"`
const gold = fade(honey[1], honey[3])
/**
 * Reaches from -76 to 74 and 60 to either side. The same path is fill, clip and outline, so they
 * change together.
 */
const EGG = 'M0 -76C34 -76 60 -22 60 16C60 54 34 74 0 74C-34 74 -60 54 -60 16C-60 -22 -34 -76 0 -76Z'
/**
 * Starts with L and so can only continue a path. Its ends at -62 and 62 lie just outside the egg.
 */
const CRACK = 'L-62 8L-42 -6L-22 12L0 -6L22 12L42 -6L62 8'

/** Enamel under a golden net, with a belt of jewels. */
const enamel =
  path(EGG, fade(rose[1], rose[3])) +
  group(
    `clip-path="${clip(path(EGG, '#000'))}"`,
    line(
      many(7, (i) => `M${-170 + i * 34} -80l160 160M${170 - i * 34} -80l-160 160`),
      honey[1],
      2.6,
    ),
    path('M-62 14Q0 40 62 14V36Q0 62 -62 36Z', gold, `stroke="${honey[5]}" stroke-width="2.4"`),
    many(4, (i) => circle([-48, -28, 28, 48][i]!, [30, 36, 36, 30][i]!, 5, sky[3], 'stroke="#fff" stroke-width="1.6"')),
    path('M30 -70Q74 20 10 76H70V-70Z', rose[5], `opacity=".2" filter="${blur(5)}"`),
  ) +
  path(heartPath(0, 38, 15), fade(lilac[1], lilac[4]), pen) +
  line('M-42 -14Q-36 -44 -18 -58', '#fff', 7, 'stroke-linecap="round" opacity=".85"') +
  path(EGG, 'none', pen)
/**
 * The edge picks the half: -90 closes the clip above the egg's top at -76 and keeps the upper
 * part, 90 closes it below 74 and keeps the lower. For the ink line, replace with a plain string
 * changes the first L alone, which makes the fragment a path of its own.
 */
const half = (edge: number) =>
  group(`clip-path="${clip(path(`M-70 ${edge}V8${CRACK}H70V${edge}Z`, '#000'))}"`, enamel) +
  group(`clip-path="${clip(path(EGG, '#000'))}"`, line(CRACK.replace('L', 'M'), ink, 3.4))
/**
 * The bowl hides the egg's lower end at 74, which is why egg adds the cup after the body.
 */
const cup = group(
  pen,
  path('M-34 96Q-8 90 -10 74H10Q8 90 34 96V102H-34Z', gold),
  path('M-36 60Q0 76 36 60Q26 84 0 84Q-26 84 -36 60Z', gold),
)

const egg = (body: string) => ({
  width: 170,
  height: 220,
  body: place(85, 110, ellipse(0, 101, 52, 6, '#2A0D38', `opacity=".4" filter="${blur(2)}"`) + body + cup),
})

/** The jewelled eggs of the palace garden. */
export default inFolder('res/ui/pnl_shoe_color_eggs', {
  egg: egg(enamel + path(starPath(0, -82, 14), gold, pen)),
  egg_opened: egg(
    glow(0, -14, 82, honey[1], 0.95) +
      place(20, -44, half(-90), 0.8, 24) +
      icon('gift', -4, -8, 84) +
      half(90) +
      spark(-58, -48, 1.6, honey[2]) +
      spark(-34, -82, 1.1),
  ),
  cloud: {
    width: 300,
    height: 90,
    body: many(7, (i) =>
      circle(36 + i * 38, 48 + (i % 2) * 6, [24, 32, 36, 34, 38, 30, 24][i]!, fade('#FFFFFF', lilac[1])),
    ),
  },
  thought: {
    width: 116,
    height: 136,
    air: 2,
    body: group(
      `stroke="${lilac[4]}" stroke-width="3.4"`,
      circle(58, 56, 54, fade('#FFFFFF', lilac[1])),
      circle(44, 118, 9, '#fff'),
      circle(54, 131, 4, '#fff'),
    ),
  },
})
