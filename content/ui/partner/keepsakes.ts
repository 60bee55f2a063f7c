/*
 * Draws small keepsakes as SVG text, one for each name in `Keepsake`. The drawings are put
 * together once, when the module loads, so the helpers they use must be declared above them. Parts
 * are joined in painting order, and a later one covers an earlier one. Shapes that name no stroke
 * take the ink outline from the group that `keepsake` wraps round them, while those that set their
 * own, like the green of the wreath, go their own way.
 */
import { honey, ink, lilac, mint, rose, sky } from '../draw/colors'
import { box, circle, ellipse, fade, group, heartPath, line, path, place, starPath } from '../draw/svg'
import { spark } from '../kit/marks'
import { gems } from '../nails/jewels'
import { many } from '../nails/nail'
import type { Keepsake } from '../../tables/partners'

/**
 * One paint for the golden parts of all the drawings, so they change together.
 */
const gold = fade(honey[1], honey[3])
/**
 * A white, slightly clear highlight; its own colour and width replace the ink outline it would
 * otherwise inherit.
 */
const shine = (d: string) => line(d, '#fff', 3.4, 'opacity=".85"')
/**
 * Five petals, one drawn above the middle and turned by 72 degrees each time, which closes the
 * circle at 360. The golden heart comes last, to cover the place where they meet. The thinner
 * outline of 2 keeps so small a shape from filling up with ink.
 */
const flower = (color: string) =>
  group(
    'stroke-width="2"',
    many(5, (i) => place(0, 0, circle(0, -7.5, 6, color), 1, i * 72)),
    circle(0, 0, 4, gold),
  )

/** Things that the guests are seen with or are fond of, in their colours; each within 46 of 0, 0. */
const DRAWINGS: Record<Keepsake, string> = {
  crown:
    path('M-30 6Q-30 -28 0 -28Q30 -28 30 6Z', fade('#6F8CF0', '#3454B8')) +
    path('M-34 26L-42 -18L-20 2L0 -26L20 2L42 -18L34 26Z', gold) +
    box(-37, 20, 74, 16, 7, '#FFFFFF') +
    many(4, (i) => circle(-24 + i * 16, 28, 1.6, ink, 'stroke="none"')) +
    many(3, (i) => circle((i - 1) * 42, i === 1 ? -31 : -22, 5.5, '#FFFFFF')) +
    path('M0 -4L7 6L0 16L-7 6Z', '#E8365F'),
  wreath:
    ellipse(0, 2, 33, 27, 'none', 'stroke-width="11"') +
    ellipse(0, 2, 33, 27, 'none', 'stroke="#5FC47E" stroke-width="5"') +
    many(8, (i) => {
      // Eighths of a full turn, counted from the bottom, since y grows downwards: 0 gives (0, 29),
      // 2 gives (33, 2) on the right and 4 gives (0, -25) at the top. The radii 33 and 27 are
      // those of the ellipses above, so the flowers sit on the ring.
      const turn = (i * Math.PI) / 4
      // Four colours for eight flowers, so those facing each other match. The remainder stays
      // between 0 and 3, which is why the `!` holds.
      const color = ['#FF9A3C', '#FFF6DF', '#F0407F', '#FFD98A'][i % 4]!
      // Only the first flower, at the bottom, has an index of 0 and so gets the larger scale. With
      // its outline it ends at about 45, just within the 46 allowed; a larger scale or a lower
      // ring would break that limit.
      return place(33 * Math.sin(turn), 2 + 27 * Math.cos(turn), flower(color), i ? 0.85 : 1.25)
    }),
  hat:
    path('M22 16Q40 24 34 42L42 38L48 42Q50 20 30 10Z', mint[3]) +
    path('M-44 -8Q-40 -30 0 -30Q40 -30 44 -8Q40 4 30 8H-30Q-40 4 -44 -8Z', fade('#FFFFFF', '#D9F2EE')) +
    path('M-31 2Q0 12 31 2V20Q0 32 -31 20Z', fade('#58C8A8', '#2A8A74')) +
    line('M-29 13Q0 24 29 13', '#fff', 2.6) +
    circle(0, -33, 7, '#FF8F6A') +
    line('M0 -18V0M-5 -13H5M-9 -6Q0 6 9 -6', honey[4], 3),
  harp:
    line(
      many(5, (i) => `M${-16 + i * 8} -22V26`),
      lilac[5],
      1.8,
    ) +
    path(
      'M-22 -38Q-40 -40 -34 -24Q-22 -20 -34 4Q-40 36 0 38Q40 36 34 4Q22 -20 34 -24Q40 -40 22 -38Q12 -26 23 4Q26 24 0 25Q-26 24 -23 4Q-12 -26 -22 -38Z',
      fade(lilac[1], lilac[3]),
    ) +
    box(-28, -28, 56, 8, 4, gold) +
    box(-18, 36, 36, 8, 4, gold) +
    path(heartPath(0, 30, 8), rose[3], 'stroke-width="2"'),
  book: place(
    0,
    0,
    path('M-26 -36H32V38H-24Q-34 38 -34 28V-28Q-34 -36 -26 -36Z', '#FFF4DC') +
      path('M-26 -40H34V26H-24Q-34 26 -34 32V-32Q-34 -40 -26 -40Z', fade('#4FB88C', '#237352')) +
      line('M-22 -39V25', ink, 2) +
      box(-14, -31, 40, 48, 5, 'none', `stroke="${honey[2]}" stroke-width="2.4"`) +
      path(starPath(6, -6, 14), gold, 'stroke-width="2"') +
      path('M8 27H20V46L14 40L8 46Z', rose[3], 'stroke-width="2.4"'),
    1,
    -8,
  ),
  fan:
    many(7, (i) =>
      place(
        0,
        30,
        path('M0 0L-10 -52Q0 -64 10 -52Z', fade(i % 2 ? '#F2FFFB' : '#8FE0D0', '#4FB8B8'), 'stroke-width="2.4"'),
        0.95,
        (i - 3) * 17,
      ),
    ) +
    place(-20, -8, flower('#FFB0C8'), 0.7) +
    place(10, -14, flower('#FFB0C8'), 0.85) +
    path('M-3 34H3L7 47H-7Z', rose[3], 'stroke-width="2"') +
    circle(0, 30, 6, gold),
  globe:
    circle(0, -8, 35, fade('#5A78D8', sky[1])) +
    path('M-28 13Q0 2 28 13Q0 42 -28 13Z', '#FFFFFF', 'stroke-width="2"') +
    line(
      many(
        3,
        (i) =>
          `M${15 * Math.sin(i * 1.047)} ${-12 - 15 * Math.cos(i * 1.047)}l${-30 * Math.sin(i * 1.047)} ${30 * Math.cos(i * 1.047)}`,
      ),
      '#fff',
      3.6,
    ) +
    group('stroke="none"', spark(22, -14, 0.6), spark(-22, -2, 0.5)) +
    shine('M-27 -16Q-24 -30 -12 -35') +
    path('M-24 22H24L31 42H-31Z', fade('#F4F6FF', '#8A9CD0')),
  violin: place(
    0,
    0,
    path(
      'M0 -16C18 -18 22 -4 14 4Q10 10 17 15C30 30 16 46 0 45C-16 46 -30 30 -17 15Q-10 10 -14 4C-22 -4 -18 -18 0 -16Z',
      fade('#F09050', '#A83250'),
    ) +
      box(-4, -42, 8, 54, 3, '#641A30') +
      circle(0, -45, 6, '#D9703C') +
      line('M-11 14Q-7 20 -12 27M11 14Q7 20 12 27', ink, 2.2) +
      path('M-5 26H5L2 40H-2Z', gold, 'stroke-width="2"') +
      line('M-1.4 -38V26M1.4 -38V26', '#FFF0DC', 0.8),
    1,
    32,
  ),
  letter: place(
    0,
    0,
    box(-41, -27, 82, 58, 7, fade('#FFFFFF', rose[1])) +
      line('M-39 29L-8 0M39 29L8 0', ink, 2.2) +
      path('M-39 -25L0 10L39 -25Z', fade(rose[1], rose[2])) +
      group('stroke-width="1.8"', place(0, 8, gems.heart, 1.3)),
    1,
    -8,
  ),
}

/**
 * Sets the outline that the shapes inherit: ink, 3 wide, with round ends and corners. Without this
 * group most shapes would have no outline. The result is centred on 0, 0, and the caller has to
 * place and scale it.
 */
export const keepsake = (name: Keepsake): string =>
  group(`stroke="${ink}" stroke-width="3" stroke-linejoin="round" stroke-linecap="round"`, DRAWINGS[name])
