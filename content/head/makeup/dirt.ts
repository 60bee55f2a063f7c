import { outline } from '../eyes'
import { brush, curve, oval } from '../paint'
import type { Shape } from '../paint'
import { scatter } from '../vector'
import type { Point2 } from '../vector'

const SPOTS = [
  [-49, -38, 6.5, 4],
  [33, -47, 5, 3.4],
  [-13, 34, 6, 3.6],
  [11, -17, 3.4, 2.4],
  [-29, -62, 4, 2.8],
  [57, -30, 5, 3.2],
  [26, 46, 4.4, 3],
  [-8, -76, 4, 2.2],
  [-50, 36, 4.6, 3],
  [54, 33, 3.6, 2.6],
  [-22, -26, 3, 2],
  [18, -70, 3, 2],
]

/** A face before washing: smudges, dust and a dull veil. */
export function dirt(): Shape[] {
  const [soft, grains] = ['#a9765a', '#8a5a44']
  let dust = ''
  for (let i = 0; i < 46; i++)
    dust += oval((scatter(i) - 0.5) * 120, -74 + scatter(i, 3) * 122, 0.5 + scatter(i, 5) * 0.6)
  return [
    { d: oval(0, -10, 56, 60), fill: '#b98a6a', alpha: 0.12, blur: 14 },
    ...SPOTS.flatMap(([x, y, rx, ry]): Shape[] => [
      { d: oval(x!, y!, rx!, ry!), fill: soft, alpha: 0.5, blur: 1.3 },
      { d: oval(x! + rx! * 0.8, y! + ry! * 1.3, rx! * 0.35, ry! * 0.35), fill: soft, alpha: 0.5, blur: 0.5 },
    ]),
    {
      d:
        brush(
          [
            [-62, -18],
            [-52, -24],
            [-40, -23],
          ],
          [1, 4, 0.5],
          10,
        ) +
        brush(
          [
            [40, -58],
            [32, -64],
            [20, -64],
          ],
          [0.5, 3.4, 0.5],
          10,
        ),
      fill: soft,
      alpha: 0.4,
      blur: 0.9,
    },
    { d: dust, fill: grains, alpha: 0.4 },
    {
      d: curve(
        Array.from({ length: 12 }, (_, i): Point2 => outline(i / 12)),
        true,
      ),
      fill: '#000',
      erase: true,
      mirror: true,
    },
  ]
}
