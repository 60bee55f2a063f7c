import { honey, ink, rose } from '../draw/colors'
import { inFolder } from '../draw/Picture'
import { glow } from '../draw/scenery'
import { box, circle, ellipse, fade, line, path, place, radial } from '../draw/svg'
import { outlinedBlossom, spark } from '../kit/marks'

export const scale = 1.5

const rim = (color: string, width: number) => `stroke="${color}" stroke-width="${width}"`
const ring = (x: number, y: number, r: number, color: string, width: number, more = '') =>
  circle(x, y, r, 'none', `${rim(color, width)} ${more}`)

/** A wooden tub seen from above; its water is deep and dark, so that faint fish show in it. */
const basin =
  // The mat also hides the toes of the doll who stands behind the tub.
  box(2, 190, 556, 196, 70, fade(rose[5], rose[4]), rim(ink, 4)) +
  box(14, 200, 532, 174, 60, 'none', `${rim(honey[2], 3)} stroke-dasharray="10 8"`) +
  box(4, 40, 552, 312, 150, fade('#D9905A', '#A85E3C'), rim(ink, 4)) +
  // All round: its ends lie under the rim.
  box(10, 22, 540, 314, 144, 'none', rim(honey[2], 7)) +
  box(4, 4, 552, 316, 150, fade('#FFE3B8', '#F2B87C'), rim(ink, 4)) +
  box(
    22,
    20,
    516,
    282,
    134,
    radial(
      [
        [0, '#0F4A86'],
        [0.7, '#135C9C'],
        [1, '#2C94C8'],
      ],
      0.5,
      0.5,
      0.6,
    ),
    rim('#8A4A34', 4),
  ) +
  [
    [140, 110, 46],
    [400, 220, 58],
    [330, 84, 30],
    [190, 238, 26],
  ]
    .map(([x, y, r]) =>
      [1, 0.6].map((k) => ellipse(x!, y!, r! * k, r! * k * 0.5, 'none', `${rim('#96DAFF', 2)} opacity=".25"`)).join(''),
    )
    .join('') +
  line('M62 100Q92 40 170 40H230', '#FFFFFF', 6, 'opacity=".4" stroke-linecap="round"')

const leaf = (x: number, y: number, size: number, turn: number) =>
  place(
    x,
    y,
    path('M0 0L44 -12A46 46 0 1 0 44 12Z', fade('#9BE8A6', '#33B07A'), `${rim('#0B665C', 3)} stroke-linejoin="round"`) +
      line('M0 0L-34 0M0 0L-14 -32M0 0L-14 32M0 0L20 -28M0 0L20 28', '#DFFFE0', 2, 'opacity=".7"'),
    size,
    turn,
  )

/** The hoop with its paper, which turns clear in the water. */
const hoop = (paper: number) =>
  circle(70, 70, 60, '#FFFFFF', `opacity="${paper}"`) +
  line('M34 52Q44 30 66 28', '#FFFFFF', 5, 'stroke-linecap="round"') +
  ring(70, 70, 61, rose[5], 14) +
  ring(70, 70, 61, rose[3], 8) +
  ring(70, 69, 62, rose[1], 2)

const puffs = [
  [50, 76, 40],
  [110, 62, 50],
  [180, 66, 48],
  [250, 60, 52],
  [312, 74, 42],
  [140, 92, 36],
  [225, 92, 36],
]

/** The hall of dreams and the goldfish pond. */
export default inFolder('res/ui/pnl_dream', {
  penzi: { width: 560, height: 390, air: 2, body: basin },
  heye: {
    width: 150,
    height: 110,
    body: leaf(52, 56, 1, -30) + leaf(116, 78, 0.62, 150) + outlinedBlossom(50, 52, 2.4, rose[2]),
  },
  head_1: { width: 140, height: 140, body: hoop(0.8) },
  head2: { width: 140, height: 140, air: 10, body: ring(70, 70, 76, '#D0F0FF', 3, 'opacity=".6"') + hoop(0.18) },
  gan: {
    width: 140,
    height: 250,
    body:
      box(57, 128, 26, 118, 13, fade(rose[2], rose[4]), rim(rose[5], 3.5)) +
      line('M65 146V200', '#FFFFFF', 4, 'opacity=".6" stroke-linecap="round"') +
      circle(70, 228, 5, honey[2]),
  },
  paopao: {
    width: 280,
    height: 280,
    body:
      circle(
        140,
        140,
        136,
        radial([
          [0, '#FFFFFF', 0.75],
          [0.7, '#D0F0FF', 0.45],
          [0.92, '#FFC4E2', 0.7],
          [1, '#FFFFFF'],
        ]),
      ) +
      line('M44 104Q60 54 110 38', '#FFFFFF', 11, 'stroke-linecap="round"') +
      circle(38, 130, 6, '#FFFFFF') +
      spark(226, 206, 1.6),
  },
  cloud: {
    width: 360,
    height: 130,
    body:
      puffs.map(([x, y, r]) => circle(x!, y!, r!, '#C3A3EA')).join('') +
      puffs.map(([x, y, r]) => circle(x!, y! - 4, r! - 4, '#FBF3FF')).join(''),
  },
  focus: {
    width: 89,
    height: 89,
    air: 8,
    body: glow(44.5, 44.5, 52, honey[2], 0.1) + ring(44.5, 44.5, 43, honey[4], 9) + ring(44.5, 44.5, 43, honey[2], 5),
  },
})
