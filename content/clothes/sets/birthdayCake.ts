import { add3, grid, join, mix } from '../../doll'
import type { Surface, Vec3 } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  ball, bangle, below, belt, bodice, bow, Cloth, deeper, drops, edges, fabric, frill, lump, NECKS, onBack, onBody, onSkirt, onToe,
  pair, paler, piping, puffCuffs, random, rod, sewnOn, shift, shifted, shoe, Skirt, SLEEVES, sleeves, SOCK, socks, SOLID, strap,
  strung, sunkOnCrest, under, WAIST, waistBow,
} from '../kit'
import type { Garment, Spot } from '../kit'

export const theme: Theme = {
  id: 'vmr_002',
  name: 'Birthday Cake',
  chinese: '生日蛋糕',
  mood: 'layers of cream, candles and one cherry on top',
  parts: { number: 18, backNumber: 14, quality: 4, styles: ['sweet', 'elegant'] },
  palette: {
    main: '#fff0d2',
    second: '#ff9fc0',
    accent: '#e8354f',
    pale: '#ffffff',
    deep: '#c9785a',
    metal: '#ffd27a',
  },
  motif: 'cake',
  silhouette: 'tiers',
  length: 'knee',
  hair: 'drills',
  hairColor: 'lemon',
  headwear: 'tophat',
  pieces: ['toufa', 'toushi', 'ershi', 'jingshi', 'yifu', 'xiezi', 'wazi', 'shoushi', 'beibu'],
}

const BALLOON: Vec3 = [0.06, 0.066, 0.06]

/** Light on a balloon. It lies on two of its 14 sides and on the edge between them: a flat disc would stick out beside it. */
function shine(balloon: Spot): Surface {
  const [a, b, c] = BALLOON
  return grid(2, 8, (u, v) => {
    const height = 0.47 + 0.17 * Math.cos(v * Math.PI)
    const out = 1.01 * Math.cos(height)
    const wide = 0.43 * Math.sin(v * Math.PI) * (u * 2 - 1)
    const [edge, next] = [-1, -1 + Math.sign(wide)].map((side) => (side / 14) * Math.PI * 2) as [number, number]
    const between = (f: (angle: number) => number) => out * mix(f(edge), f(next), Math.abs(wide))
    return {
      at: balloon.put([a * between(Math.sin), 1.01 * b * Math.sin(height), c * between(Math.cos)]),
      weights: balloon.weights,
      color: [1, 1, 1],
    }
  })
}

/** She wears the cake: three tiers with dripping icing, candles round her waist and a cherry on top. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, pale, metal } = palette
  const colors = [accent, '#7fd8ff', '#ffd75a', '#a6e08a', '#c9a2f5']
  const sprinkled = (cloth: Cloth, count: number, from: number, to: number, aside = 0) => {
    const r = random(count)
    for (let i = 0; i < count; i++) {
      const paint = colors[i % 5]!
      cloth.stamp(
        mix(aside, 1 - aside, r()),
        from + (to - from) * r(),
        0.005,
        (g) => {
          g.fillStyle = paint
          g.fillRect(-8, -3, 16, 6)
        },
        r() * 6,
      )
    }
    return cloth
  }
  const top = bodice(NECKS.square(), { high: 1.29, sleeved: true })
  // A tier like those below: plain cream, as pale as she is, would look like bare skin.
  const cream = sprinkled(top.cloth().ground(second).creased(), 34, 0.56, 0.9, 0.05)
  const count = 10
  const runsOver = drops(count, 0.045, 0.11)
  const ice = (low: number, color: string) => {
    const edge = Array.from({ length: 97 }, (_, i) => {
      // In the middle of her front and of her back hangs a whole drop.
      const angle = (i / 192 + 0.25 / count) * Math.PI * 2
      return [i / 96, low + runsOver(angle)]
    })
    cream.shape([[0, 0], ...edge, [1, 0]], color)
  }
  // Its shade first, so that it lies thick.
  ice(0.447, deeper(second, 0.25))
  ice(0.435, pale)

  const cake = new Skirt({
    name: 'cake',
    // Sponge stands off by itself: led by a lifted leg, its lowest tier would crumple.
    top: 1.01,
    squash: 0.97,
    // Round as a cake is: folds would give its tiers corners beside her.
    depth: 0,
    shade: 0,
    columns: 96,
    lines: 17,
    repeat: 6,
    jitter: 0,
    gap: 0.006,
    rows: '0 0 0, .1 .085 .012, .13 .095 .022, .33 .1 .12, .42 .145 .132, .45 .155 .142, .66 .16 .25, .74 .202 .262, .77 .212 .272, 1 .218 .4',
  })
  const sponge = cake.cloth().ground(main).band(0, 0.1, pale)
  // Below its icing a tier has the icing's colour, or the other one would show in every gap.
  // No further: between two drops that would be a straight white stripe, and above it one of another white.
  for (const [from, to, color, ice, iced] of [
    [0.12, 0.34, second, pale, 0.175],
    [0.44, 0.67, main, second, 0.485],
    [0.76, 1, second, pale, 0.788],
  ] as const) {
    sponge.band(from, to, color).band(from - 0.02, iced, ice)
    sprinkled(sponge, 16, from + 0.1, to - 0.02)
  }
  sponge.line(0.985, 0.012, pale)
  const runs = drops(14, 0.035, 0.09)
  const drip = (at: number, color: string) =>
    frill(cake, {
      from: at,
      long: 0.06,
      lift: 0.01,
      out: 0.003,
      wave: 0.002,
      count: 14,
      fine: 12,
      rows: 5,
      color,
      shade: 0.3,
      sway: (angle, down) => down * runs(angle),
      thick: true,
      dripping: true,
    })
  const icing = [drip(0.085, pale), drip(0.405, second), drip(0.725, pale)]
  const around = (count: number, share: number, lift: number, make: (at: Spot, i: number) => Surface) =>
    Array.from({ length: count }, (_, i) =>
      make(onSkirt(cake.at(((i + 0.5) / count) * Math.PI * 2, share, lift), 0.1), i),
    )
  // Between the cherries of the middle tier: on the upper one she rests her hand.
  const candles = Array.from({ length: 12 }, (_, i) => {
    const at = onSkirt(cake.at((i / 12) * Math.PI * 2, 0.375, 0.004), 0.1)
    const up = { ...at, put: ([x, y, z]: Vec3) => add3(at.put([x, 0, z]), [0, y, 0]) }
    return join(
      rod(up, '0 -.004 0, 0 .042 0', 0.0045, colors[i % 5]!, 6),
      lump(shift(up, [0, 0.053, 0]), { size: [0.0045, 0.01, 0.0045], color: '#ffb83a', sides: 6 }),
    )
  })
  const cherries = around(12, 0.405, 0.021, (at) =>
    sewnOn(at, lump(at, { size: [0.011, 0.011, 0.011], color: accent, sides: 10 }), 0.8),
  )
  const swirls = around(16, 0.725, 0.016, (at, i) =>
    sewnOn(at, lump(at, { size: [0.013, 0.013, 0.011], color: i % 2 ? pale : metal, sides: 10 }), 0.8),
  )
  const puff = sleeves({ rows: SLEEVES.bigPuff, gathers: 12, columns: 52, lines: 12, repeat: 3 })
  // Of one colour with the bodice where it is sewn on: on a lifted arm their seam would be a jagged edge.
  const glaze = puff.cloth().ground(pale)

  const stocking = new Cloth(SOCK(0.58).area).ground(pale).band(0, 0.052, second)
  const runsDown = drops(10, 0.0225, 0.038)
  stocking.shape(
    [
      [0, 0.043],
      ...Array.from({ length: 161 }, (_, i) => [i / 160, 0.05 + runsDown((i / 160) * Math.PI * 2)]),
      [1, 0.043],
    ],
    second,
  )
  const shoes = shoe({
    color: second,
    sole: pale,
    tread: second,
    heel: 'flat',
    thick: 0.014,
    grow: 0.0085,
    rim: pale,
    gap: 0.0062,
  })
  const knots = strung(bangle(0.368, 0.004), 3)
  const hand = onBack(1.077, 0.067, WAIST)
  // Beside and above her head, which stays in sight from behind; far enough back that no hair reaches them or their strings,
  // and each in a direction of its own, or strings would run through balloons.
  const balloons = [
    [-0.235, 0.435, 0.185, accent],
    [-0.155, 0.585, 0.215, '#7fd8ff'],
    [0.3, 0.365, 0.215, '#c9a2f5'],
    [0.145, 0.58, 0.175, '#ffd75a'],
    [0.275, 0.545, 0.195, '#a6e08a'],
  ] as const
  // Icing is never grey.
  const soft = { shadowIntensity: 0.45 }
  return {
    yifu: {
      parts: [
        [top.surface, fabric(cream, '#ffffff', soft)],
        [cake.surface, fabric(sponge, pale, soft)],
        [puff.surface, fabric(glaze, '#ffffff', soft)],
        [
          join(
            puffCuffs(SLEEVES.bigPuff, accent),
            ...icing,
            ...candles,
            ...cherries,
            ...swirls,
            // Like a line of pink icing, high enough that no cloth comes through it.
            piping(sunkOnCrest(shifted(edges(top.surface, 0.0085, 1)[0]!, 0, -0.0003), 0.0008), 0.0034, second),
            belt(1.0185, [top.surface, cake.surface], {
              snug: true,
              wide: 0.008,
              color: accent,
              edge: pale,
              front: (at) => bow(shift(at, [0, 0.008, 0]), { size: 0.051, color: accent, tails: 0, folded: true }),
            }),
            ...[1.172, 1.132, 1.092].map((y) => {
              const at = onBody(y, 0, 0.006)
              return sewnOn(at, lump(at, { size: [0.0078, 0.0078, 0.0045], color: accent, sides: 12 }))
            }),
          ),
          SOLID,
        ],
      ],
      covers: [top.cover, under.skirt(1.01, 0.7)],
      chains: cake.chains,
    },
    xiezi: {
      parts: [
        [
          pair(
            shoes.surface,
            strap(0.01, second, { gap: 0.0062, thick: 0.014 }),
            lump(onToe(0.009, 0.069), { size: [0.0075, 0.0075, 0.0075], color: accent, sides: 14 }),
          ),
          SOLID,
        ],
      ],
    },
    // They end above the hollow of her knee, which would fold their icing.
    wazi: { parts: [[socks({ top: 0.58 }), fabric(stocking)]], covers: [below(0.58)] },
    shoushi: {
      parts: [
        [
          pair(
            piping(bangle(0.368, 0.002), 0.0048, pale),
            ...knots.map((knot, i) => ball(knot.at, 0.0058, knot.weights, colors[i % 5]!, 7)),
          ),
          SOLID,
        ],
      ],
    },
    beibu: {
      parts: [
        [
          join(
            ...balloons.flatMap(([x, y, z, color]) => [
              lump(shift(hand, [x, y, z]), { size: BALLOON, color, sides: 14, rows: 15 }),
              rod(
                hand,
                `${x} ${y - 0.064} ${z}, ${x * 0.6} ${y * 0.45} 0.17, ${x * 0.3} ${y * 0.2} 0.115, 0 0 0.008`,
                0.0016,
                paler(color, 0.5),
                3,
              ),
              shine(shift(hand, [x, y, z])),
            ]),
            // Long enough to be ribbons to who sees it from beside her.
            waistBow(1.077, 0.058, { size: 0.08, color: accent, tails: 1.3 }),
          ),
          SOLID,
        ],
      ],
    },
  }
}
