import { add3, cut, girth, join, length3, map, mix, smooth, trunk } from '../../doll'
import type { Point, Vec3 } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  KNEE_HIGH, LIGHT, LINEN, alpha, below, blouse, bodice, bow, charm, Cloth, edges, fabric, NECKS, onBody, pair, pieceOf,
  piping, puffCuffs, roundCollar, roundNeck, roundToe, shifted, shoe, Skirt, sleeves, SOCK, socks, SOLID, spot, strap, under, underCollar, within,
} from '../kit'
import type { Garment } from '../kit'

export const theme: Theme = {
  id: 'zqk_026',
  name: 'Lucky Clover',
  chinese: '幸运草',
  mood: 'plaid and a pocket full of luck',
  parts: { number: 14, quality: 1, styles: ['bright', 'elegant'] },
  palette: {
    main: '#3fa860',
    second: '#f7e6b8',
    accent: '#d9603c',
    pale: '#f4ffe9',
    deep: '#1f6038',
    metal: '#f0c860',
  },
  motif: 'clover',
  silhouette: 'school',
  length: 'short',
  hair: 'pigtails',
  hairColor: 'copper',
  headwear: 'beret',
  pieces: ['toufa', 'toushi', 'yifu', 'xiezi', 'wazi'],
}

/** Metres from the middle of her front round to a place, and to the middle of her back. */
function wayRound([x, y, z]: Vec3): [number, number] {
  const [end, count] = [Math.abs(Math.atan2(x, z)), 16]
  const place = (angle: number): Vec3 => {
    const r = girth(Math.min(y, 1.17), angle)
    return [Math.sin(angle) * r, 0, Math.cos(angle) * r]
  }
  const way = (from: number, to: number) => {
    const places = Array.from({ length: count + 1 }, (_, i) => place(mix(from, to, i / count)))
    return places.slice(1).reduce((sum, at, i) => sum + length3(add3(at, places[i]!, -1)), 0)
  }
  const here = way(0, end)
  return [here, here + way(end, Math.PI)]
}

/** In front the picture keeps its width where she is narrower, or its diamonds would bend like leaves. */
function knitted({ at, uv }: Point): Partial<Point> {
  const [here, whole] = wayRound(at)
  return { uv: [mix(here / 0.2, here / whole, smooth(0.45, 0.9, here / whole)), uv![1]] }
}

/** Knitted vest over a white shirt, a ribbon, a plaid skirt, and luck on every sock. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, pale, deep, metal } = palette
  const shirt = blouse(roundNeck(), { gap: 0.0045, collared: true })
  const linen = shirt.cloth().ground(LINEN, LINEN)
  // Gathered all the way down: smooth above the elbow, they were pipes.
  const gathered =
    '-.034 .003 0, -.03 .015 0, -.016 .0285 0, .012 .0335 .0004, .05 .0328 .0014, .1 .0325 .0018, .21 .0332 .0017, .3 .0408 .0022, .335 .034 .002, .357 .0185 0'
  const long = sleeves({ rows: gathered, gathers: 8, columns: 40, lines: 20, repeat: 2 })
  const vest = bodice(NECKS.vee(1.17, 0.05), {
    low: 0.99,
    high: 1.29,
    inset: 0.018,
    gap: ([x, y]) =>
      0.0095 +
      0.0065 * smooth(1.04, 0.99, y) -
      0.0012 * smooth(1.2, 1.25, y) +
      // Beside her arms the shirt would glint through.
      0.005 * smooth(0.045, 0.062, Math.abs(x)) * smooth(1.12, 1.16, y) * smooth(1.25, 1.21, y),
  })
  const wool = vest.cloth().ground(second, second)
  const [wide, high] = [0.125, 0.185]
  for (let i = 0; i < 5; i++)
    for (const [row, y] of [0.345, 0.715].entries())
      wool.shape(
        `${(2 * i - 1) * wide} ${y}, ${2 * i * wide} ${y - high}, ${(2 * i + 1) * wide} ${y}, ${2 * i * wide} ${y + high}`,
        (i + row) % 2 ? alpha(main, 0.9) : alpha(accent, 0.85),
      )
  // Through the middle of each diamond.
  for (let i = -3; i < 8; i++)
    for (const side of [1, -1])
      wool.stitches(
        `${2 * i * wide} ${0.345 - 2 * high}, ${(2 * i + side * 6) * wide} ${0.345 + 4 * high}`,
        deep,
        0.0022,
      )
  wool.band(0, 0.035, second).ribs(0.9, main).line(0.93, 0.005, second)

  const skirt = new Skirt({
    name: 'clover',
    top: 1.005,
    rows: '0 0 0, .25 .045 .07, .55 .083 .16, 1 .129 .3',
    gap: 0.007,
    folds: 18,
    pleat: 0.86,
    woven: true,
    // Flat enough that its far side, seen below a lifted knee, does not break up into squares.
    depth: 0.0075,
    columns: 144,
    lines: 8,
    repeat: 6,
    jitter: 0,
    from: 0,
  })
  const plaid = skirt.cloth(1200).ground(main).plaid(deep, second, accent, 0.052)
  const cable = new Cloth(SOCK().area)
    .ground(main, deep)
    .ribs(0, main)
    .line(0.05, 0.014, second)
    .line(0.05, 0.005, accent)
  cable.print(
    'clover',
    { ...palette, main: second, deep: second },
    { rows: 4, from: 0.2, to: 0.6, size: 0.013, gap: 0.07 },
  )
  const vestEdges = edges(vest.surface)
  const loafers = shoe({ top: 'loafer', color: '#7a4630', sole: '#4a2a20', rim: '#9a6040', gap: 0.0055, grow: 0.004 })
  const onFloor = spot([0.052, 0, 0.0815], [0, 1, 0], {}, [0, 1, -1])
  return {
    yifu: {
      parts: [
        [join(shirt.surface, long.surface), fabric(linen, pale)],
        [map(cut(vest.surface, underCollar), knitted), fabric(wool, second)],
        [skirt.surface, fabric(plaid, main)],
        [
          roundCollar({
            color: '#ffffff',
            edge: main,
            wide: 0.041,
            gap: 0.0122,
            over: [shirt.surface, long.surface],
          }),
          LIGHT,
        ],
        [
          join(
            puffCuffs(gathered, main, 0.015),
            // Below the collar it would come through.
            piping(
              pieceOf(
                vest.rim,
                within(below(1.256), (at) => at[2]),
              ),
              0.003,
              main,
            ),
            ...vestEdges
              .filter(({ knots }) => knots.every(({ at }) => Math.abs(at[0]) > 0.045))
              .map((hole) => piping(pieceOf(hole, below(1.276)), 0.0028, main)),
            // A rolled hem: a thin one would stand off her waist as a sharp lip.
            piping(shifted(vestEdges.at(-1)!, 0, -0.0022), 0.0034, main),
            bow(onBody(1.235, 0, 0.0145, trunk, 0.5), { size: 0.029, color: accent, tails: 1.5 }),
            charm(onBody(1.195, 0.62, 0.017), 'clover', { ...palette, main: metal, deep: metal }, 1.7),
          ),
          SOLID,
        ],
      ],
      covers: [shirt.cover, under.sleeve(0.33), under.skirt(1.005, 0.78)],
      chains: skirt.chains,
    },
    xiezi: {
      parts: [
        [
          pair(
            loafers.surface,
            strap(0.04, '#5e3424', { width: 0.007, gap: 0.0065, lean: -0.3, over: 0.0065 }),
            roundToe(charm(onFloor, 'clover', palette, 1.1), 0.0075),
          ),
          SOLID,
        ],
      ],
    },
    wazi: { parts: [[socks({ gap: 0.0022 }), fabric(cable, main)]], covers: [below(KNEE_HIGH)] },
  }
}
