import { honey } from '../draw/colors'
import { castle, clouds, confetti, curtains, glow } from '../draw/scenery'
import { box, circle, ellipse, fade, group, heartPath, line, path, place } from '../draw/svg'
import { blossom, spark } from '../kit/marks'
import { many } from '../nails/nail'
import type { Single, Singles } from './Single'

const whole = (...body: string[]): Single => ({
  width: 768,
  height: 1252,
  scale: 1.15,
  body: body.join(''),
})
const stars = (height: number, behind?: (x: number, y: number) => boolean) =>
  confetti(768, height, 44, ['#FFFFFF', '#FFE9A6', '#CFE0FF'], behind)
/** The right half is the left one in a mirror. */
const both = (left: string) => left + group('transform="translate(768 0) scale(-1 1)"', left)

const balustrade = (y: number, light: string, shade: string) =>
  many(20, (i) =>
    place(i * 40 + 4, y, path('M-6 0H6Q2 14 11 40Q13 56 5 66H-5Q-13 56 -11 40Q-2 14 -6 0Z', fade(light, shade))),
  ) +
  box(0, y - 14, 768, 16, 0, light) +
  box(0, y + 64, 768, 14, 0, shade)

function roseBush(x: number, y: number, size: number, leaf: string, light: string): string {
  const at = (i: number, reach: number) => [Math.cos(i * 2.4) * reach, Math.sin(i * 2.4) * reach * 0.7] as const
  const bush = many(9, (i) => circle(...at(i, 44), 34, leaf)) + many(6, (i) => circle(...at(i + 3, 30), 24, light))
  return place(x, y, bush + many(13, (i) => place(...at(i, 19 * Math.sqrt(i)), roseAt(0, 0, i), 0.8)), size)
}
const roseAt = (x: number, y: number, i: number) =>
  circle(x, y, 11, ['#FF8FBA', '#FFF1F6', '#F9669D'][i % 3]!) +
  line(`M${x - 6} ${y}a6 6 0 1 1 6 6a4 4 0 1 1 2 -7`, '#C22A69', 1.5, 'stroke-opacity=".55"')

/** It stands `high` below its lamp. */
const lantern = (x: number, y: number, high: number, size = 1) =>
  place(
    x,
    y,
    glow(0, 0, 62, '#FFE9A6', 0.8) +
      box(-4, 14, 8, high - 16, 0, '#4A3590') +
      box(-10, high - 7, 20, 7, 3, '#4A3590') +
      circle(0, 0, 17, '#FFF6CE', `stroke="${honey[2]}" stroke-width="3"`),
    size,
  )

/** Five to midnight. */
const clock =
  glow(0, 0, 90, '#FFF3C4', 0.7) +
  circle(0, 0, 34, '#FFFBE6', `stroke="${honey[3]}" stroke-width="6"`) +
  many(12, (i) => place(0, 0, circle(0, -26, 1.8, '#53318F'), 1, i * 30)) +
  line('M0 -16V0L-12 -21', '#53318F', 3.4, 'stroke-linecap="round"')

const steps = many(13, (i) => {
  const [y, high, half] = [600 + i * 30 + i * i * 1.7, 32 + i * 3.4, 130 + i * 34]
  const carpet = 56 + i * 15
  return (
    box(384 - half, y, 2 * half, high + 2, 0, fade('#B9A6EE', '#8F78D6')) +
    box(384 - half - 4, y, 2 * half + 8, high * 0.36, 4, '#E9DEFF') +
    box(384 - carpet, y, 2 * carpet, high + 2, 0, fade('#C93A7E', '#A02466')) +
    box(384 - carpet, y, 2 * carpet, high * 0.36, 0, '#F0679F') +
    both(box(384 - carpet, y, 6, high + 2, 0, honey[2]))
  )
})
const midnight = whole(
  box(0, 0, 768, 700, 0, fade('#1F1A66', '#9A6CD8')),
  stars(560),
  glow(600, 330, 150, '#FFF6E6', 0.5) + circle(600, 330, 44, '#FFF8DC'),
  clouds(768, 560, '#7A5CC4', 3, 50),
  glow(384, 500, 330, '#FFC9EC', 0.5),
  place(384, 604, castle('#C9B6F7', '#6A4AC0') + place(0, -197, clock, 0.7), 1.12),
  box(0, 640, 768, 620, 0, fade('#3B2C86', '#2A1E68')),
  both(many(5, (i) => roseBush(210 - i * 56, 630 + i * 62, 0.8 + i * 0.1, '#2F4F8A', '#3E6AA0'))),
  steps,
  both(lantern(236, 560, 97, 0.8) + lantern(134, 690, 66)),
)

const ARCH = 'M-70 0V-300A70 70 0 0 1 70 -300V0Z'
const tallWindow = (x: number) =>
  place(
    x,
    660,
    path(ARCH, fade('#2B2480', '#9A7CE0'), 'stroke="#FFF0C4" stroke-width="10"') +
      // A star in each pane, clear of the bars.
      many(7, (i) =>
        spark(
          (i % 2 ? 35 : -35) * (i > 1 ? 1 : 0.72) + (((i * 53 + x) % 24) - 12) * (i > 1 ? 1 : 0.4),
          [-324, -250, -150, -50][i >> 1]! + (((i * 37) % 40) - 20) * (i > 1 ? 1 : 0.3),
          0.9,
        ),
      ) +
      line('M0 0V-370M-70 -100H70M-70 -200H70M-70 -300H70', '#FFF0C4', 4),
  )
const chandelier = (x: number, y: number) =>
  place(
    x,
    y,
    glow(0, 0, 130, '#FFF3C4', 0.7) +
      line(`M0 ${-y}V30M-56 0Q-46 44 0 24Q46 44 56 0M-26 0Q-22 30 0 24Q22 30 26 0`, honey[3], 4) +
      many(4, (i) =>
        place([-56, -26, 26, 56][i]!, 0, box(-3, -18, 6, 20, 2, '#fff') + ellipse(0, -25, 4, 7, honey[2])),
      ) +
      many(5, (i) => {
        const y = 52 - Math.abs(i - 2) * 7
        return (
          line(`M${i * 22 - 44} ${[20, 29, 24, 29, 20][i]}V${y}`, honey[2], 1.6) +
          place(i * 22 - 44, y, path('M0 -10L6 0L0 12L-6 0Z', '#E6F8FF'))
        )
      }),
  )
const tiles = many(7, (row) => {
  const [near, far] = [row + 1, row].map((n) => ({ y: 720 + n * 30 + n * n * 7, step: 70 + n * 16 + n * n * 3.7 }))
  return many(14, (i) => {
    const x = (edge: { step: number }, more: number) => 384 + (i - 7 + more) * edge.step
    const tile = `M${x(far!, 0)} ${far!.y}H${x(far!, 1)}L${x(near!, 1)} ${near!.y}H${x(near!, 0)}Z`
    const isSeen = x(far!, 1) > 0 && x(far!, 0) < 768
    return (i + row) % 2 || !isSeen ? '' : path(tile, '#fff', 'fill-opacity=".3"')
  })
})
const ballroom = whole(
  box(0, 0, 768, 720, 0, fade('#7C5AD0', '#D7A6E6')),
  many(3, (i) => tallWindow(174 + i * 210)),
  many(4, (i) => box(51 + i * 210, 0, 36, 700, 0, fade('#A98BEA', '#F3DDF8'))),
  box(0, 690, 768, 32, 0, fade('#FFF0F8', '#D9B8EE')),
  box(0, 720, 768, 540, 0, fade('#C9A0E4', '#F6C6E2')),
  tiles,
  glow(384, 620, 330, '#FFFFFF', 0.45),
  both(chandelier(190, 300)),
  curtains(768, 1252, '#F58AB8', '#C93A7E'),
)

const garland = (y: number, sag: number, color: string) =>
  line(`M0 ${y}Q384 ${y + 2 * sag} 768 ${y}`, '#FFFFFF', 2, 'opacity=".6"') +
  many(13, (i) => {
    const share = (i + 0.5) / 13
    const at = [768 * share, y + 4 * sag * share * (1 - share) + 9] as const
    return glow(...at, 26, color, 0.8) + circle(...at, 7, '#FFFBE6')
  })
const garden = whole(
  box(0, 0, 768, 800, 0, fade('#2A3A8F', '#D58FE0')),
  // None is half hidden by the castle, or by the cloud on which a doll stands.
  stars(520, (x, y) => y > 440 && x > 250),
  group('opacity=".6"', place(590, 640, castle('#8F78D6', '#5B3FAE'), 0.9)),
  garland(230, 70, '#FFE9A6'),
  // On a hill: alone, its wall would be a pale box in the sky.
  path('M360 700Q400 580 480 558Q620 536 768 572V700Z', fade('#7A78C4', '#5A70B0')),
  clouds(768, 660, '#4A6FA8', 5, 52),
  clouds(768, 730, '#36588F', 2, 56),
  many(7, (i) => roseBush(i * 128, 760, 1, '#2F6A8A', '#3F86A0')),
  box(0, 836, 768, 420, 0, fade('#8F78D6', '#5B3FAE')),
  balustrade(838, '#E9DEFF', '#A58CE6'),
  box(0, 796, 768, 34, 0, fade('#FFFFFF', '#CDB6FF')),
  both(roseBush(70, 1160, 1.9, '#2F6A8A', '#3F86A0') + roseBush(290, 1240, 1.4, '#2F6A8A', '#3F86A0')),
)

const heartOfRoses = many(46, (i) => {
  const turn = (i * 2 * Math.PI) / 46
  const x = 384 + 270 * Math.sin(turn) ** 3
  const y = 470 - 19 * (13 * Math.cos(turn) - 5 * Math.cos(2 * turn) - 2 * Math.cos(3 * turn) - Math.cos(4 * turn))
  return circle(x + 9, y + 6, 21, '#8FD6B0') + circle(x - 11, y - 4, 16, '#B4EBC8') + place(x, y, roseAt(0, 0, i), 1.45)
})
const arbour = whole(
  box(0, 0, 768, 760, 0, fade('#5F63D8', '#F5A0D2')),
  glow(384, 560, 380, '#FFE3C9', 0.4),
  confetti(768, 560, 26, ['#FFFFFF', '#FFE9A6']),
  clouds(768, 590, '#F3B9E4', 4, 56),
  clouds(768, 660, '#6FBFA6', 6, 48),
  heartOfRoses,
  balustrade(690, '#FFFFFF', '#DCC8F5'),
  box(0, 766, 768, 490, 0, fade('#BE9CEA', '#8660D2')),
  many(3, (i) => ellipse(384, 930, 330 + i * 130, 110 + i * 44, 'none', 'stroke="#fff" stroke-width="4" opacity=".3"')),
  glow(384, 900, 300, '#FFFFFF', 0.2),
  both(roseBush(70, 760, 1.4, '#63BC96', '#8FD6B0')),
  many(14, (i) => blossom(((i * 0.618 + 0.1) % 1) * 768, 820 + ((i * 0.37) % 1) * 400, 0.9, '#FFE3EF')),
)

/** Striped paper with hearts, on which the album of partners lies open. */
const loveLetter = whole(
  box(0, 0, 768, 1252, 0, fade('#FFB3D1', '#E2C4FA')),
  many(12, (i) => box(i * 64 + 16, 0, 32, 1252, 0, '#fff', 'opacity=".16"')),
  many(60, (i) =>
    path(
      heartPath((i % 6) * 128 + 32 + (Math.floor(i / 6) % 2) * 64, Math.floor(i / 6) * 128 + 40, 12),
      '#fff',
      'opacity=".4"',
    ),
  ),
  // Below the number of the issue.
  garland(154, 60, '#FFFFFF'),
  both(
    many(4, (i) => roseBush(20 + i * 110, 1130 + i * 36, 1.5, '#63BC96', '#8FD6B0')) +
      roseBush(30, 60, 1.6, '#63BC96', '#8FD6B0'),
  ),
)

/** In and around the palace: where the crystal shoe is found and tried on, the eggs' garden, and where partners meet. */
export default {
  'res/ui/bg/shoe_steps.jpg': midnight,
  'res/ui/bg/shoe_room.jpg': ballroom,
  'res/ui/bg/shoe_garden.jpg': garden,
  'res/ui/pnl_cp/bg_01.jpg': arbour,
  'res/ui/bg/partner_bg.jpg': loveLetter,
} satisfies Singles
