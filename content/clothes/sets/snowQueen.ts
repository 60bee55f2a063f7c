import { add3, ELBOW, grid, join, lerp3, map, mix, mixWeights, smooth, toArm } from '../../doll'
import type { Point } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  alpha, bangle, belt, blend, bodice, charm, Cloth, dim, fabric, fading, heartNeck, MOTIFS, onBody, onToe, pair, pieceOf, piping, puffTops,
  rgb, ribbonOn, sheer, shift, shoe, Skirt, sleeves, SOLID, swingingCape, under, within,
} from '../kit'
import type { Brush, Garment } from '../kit'

export const theme: Theme = {
  id: 'vmr_ip016',
  name: 'Snow Queen',
  chinese: '冰雪女王',
  mood: 'a palace of ice that glitters at noon',
  parts: { number: 38, quality: 4, styles: ['cool', 'elegant'] },
  palette: {
    main: '#8fd8ff',
    second: '#e8faff',
    accent: '#4a9df0',
    pale: '#ffffff',
    deep: '#2f6fb8',
    metal: '#e4f4ff',
  },
  motif: 'snowflake',
  silhouette: 'cape',
  length: 'long',
  hair: 'loose',
  hairColor: 'snow',
  headwear: 'icecrown',
  pieces: ['toufa', 'toushi', 'ershi', 'jingshi', 'yifu', 'xiezi'],
}

/** Points of her collar. */
const PEAKS = 13
/** How high her back is covered: up to the collar between her shoulders, and down to her arms beside it. */
const behind = (x: number) => mix(1.276, 1.212, smooth(0.035, 0.092, Math.abs(x)))

/** In the crook of her elbow the upper arm is in a soft shade, as the forearm is: in full light it would end there in an edge. */
const shaded = ({ at, color = [1, 1, 1] }: Point): Partial<Point> => {
  const [out, down, forward] = toArm(at)
  const near = smooth(ELBOW - 0.06, ELBOW - 0.018, down) * smooth(ELBOW + 0.03, ELBOW, down)
  const share = near * smooth(-0.35, 0.45, forward / Math.hypot(out, forward))
  return { color: [color[0] * (1 - 0.12 * share), color[1] * (1 - 0.065 * share), color[2] * (1 - 0.01 * share)] }
}

/** Ice grows out of her collar, frost climbs the gown, and a cape of glittering air trails behind. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, metal } = palette
  const flake = (g: Brush) => MOTIFS.snowflake(g, { ...palette, pale: '#ffffff' })
  /** Round it the ice is deeper: on the light of a fold it would melt away. */
  const edged = (g: Brush) => {
    const glow = g.createRadialGradient(0, 0, 0, 0, 0, 13)
    glow.addColorStop(0, alpha(accent, 0.6))
    glow.addColorStop(0.45, alpha(accent, 0.45))
    glow.addColorStop(1, alpha(accent, 0))
    g.fillStyle = glow
    g.fillRect(-13, -13, 26, 26)
    flake(g)
  }
  const heart = heartNeck(1.202, 0.02, 1.2)
  const top = bodice((at) => mix(behind(at[0]) - at[1], heart(at), smooth(-0.03, 0.01, at[2])), {
    point: 0.04,
    high: 1.29,
    // Close at its edge in front: from beside her, its far half would be a splinter before her bare chest.
    gap: (at) => 0.0035 - 0.0015 * smooth(0.02, 0.002, heart(at)) * smooth(0.01, 0.03, at[2]),
  })
  const ice = top.cloth().ground(second, main, accent).folds(2, main, 0.12)
  for (const [x, y, k] of [
    [0, 0.962, 0.077],
    [0.2, 1, 0.058],
    [0.42, 1, 0.069],
    [0.64, 1, 0.054],
    [0.86, 1, 0.069],
  ]) {
    ice.shape(`${x! - 0.09} 1.1, ${x} ${y! - k! * 6}, ${x! + 0.09} 1.1`, alpha('#ffffff', 0.55), {
      edge: '#ffffff',
      thick: 0.002,
    })
  }
  ice.glitter(120, { even: true })

  const gown = new Skirt({
    name: 'ice',
    follow: 0.85,
    top: 1.01,
    rows: '0 0 0, .14 .026 .13, .45 .07 .42, .75 .16 .72, 1 .285 .97',
    folds: 16,
    depth: 0.013,
    wavy: 0.012,
    jitter: 0.1,
    columns: 128,
    lines: 20,
    repeat: 4,
  })
  const frost = gown
    .cloth(950)
    .ground(accent, main, blend(main, second, 0.22), blend(main, second, 0.4))
    .folds(4, main, 0.16)
  // All on the crests of the folds: in the valleys it would be cut in half.
  for (let i = 0; i < 4; i++) {
    const x = (i + 0.5) / 4
    const y = 0.34 + (i % 2) * 0.12
    frost.shape(
      `${x - 0.1} 1.02, ${x - 0.03} ${y + 0.2}, ${x} ${y}, ${x + 0.03} ${y + 0.2}, ${x + 0.1} 1.02`,
      alpha('#ffffff', 0.42),
      { edge: alpha('#ffffff', 0.9), thick: 0.0028 },
    )
  }
  for (const [i, y] of [0.5, 0.61, 0.72, 0.83, 0.91].entries())
    for (const crest of [0, 2]) frost.stamp((crest + (i % 2) + 0.5) / 4, y, 0.021 + i * 0.004, edged)
  frost.glitter(420).line(0.985, 0.014, '#ffffff')

  // A ring every two centimetres: with fewer, bent elbows come through.
  const glove = '.049 .0272 0, .07 .0272 0, .1 .026 0, .2 .0235 0, .25 .0235 0, .3 .021 0, .376 .0172 0'
  const tight = sleeves({
    rows: glove,
    gathers: 1,
    columns: 24,
    lines: 17,
    repeat: 1,
  })
  // Plain: on ice the creases of a sleeve look like smudges.
  // Deeper above: there lifted arms are in full light and forearms in shade, and her elbow would be an edge between them.
  const rime = new Cloth({ ...tight.cloth().area, creases: undefined })
    .ground(blend(second, main, 0.75), blend(second, main, 0.5), blend(second, main, 0.4))
    // None near her elbow, which draws them out or cuts them in half.
    .pattern(flake, { rows: 2, from: 0.08, to: 0.25, size: 0.012, gap: 0.06 })
    .pattern(flake, { rows: 2, from: 0.7, to: 0.9, size: 0.012, gap: 0.06 })
    .glitter(70)
  // Collar and cape grow out of its upper edge, and go with it however she moves her arms.
  const { knots } = pieceOf(top.rim, (at) => -0.012 - at[2])
  if (knots[0]!.at[0] > 0) knots.reverse()
  /** There from one side, -1, to the other. */
  const onEdge = (across: number) => {
    const place = ((across + 1) / 2) * (knots.length - 1)
    const [a, b] = [knots[Math.floor(place)]!, knots[Math.ceil(place)]!]
    return { at: lerp3(a.at, b.at, place % 1), weights: mixWeights(a.weights, b.weights, place % 1) }
  }
  const cloak = swingingCape('ice', { long: 1.2, wide: 0.42, away: 0.42, over: 0.22, folds: 6, repeat: 1 })
  const veil = map(cloak.surface, ({ at, uv, weights }) => {
    const edge = onEdge(2 * uv![0] - 1)
    const near = smooth(0.84, 1, uv![1])
    return { at: lerp3(at, edge.at, near), weights: mixWeights(weights, edge.weights, near) }
  })
  const air = new Cloth({ wide: () => 0.72, long: 1.2 }, { px: 520, round: false }).ground(
    alpha(second, 0.06),
    alpha(second, 0.24),
    alpha(main, 0.5),
    alpha(main, 0.6),
  )
  // Alike on both sides of her, and below her belt, over which they would lie. Farther down the gown has its own.
  for (const [y, places] of [
    [0.325, [0.16, 0.325, 0.5, 0.675, 0.84]],
    [0.44, [0.24, 0.41, 0.59, 0.76]],
    [0.555, [0.16, 0.325, 0.5, 0.675, 0.84]],
    [0.67, [0.24, 0.76]],
    [0.785, [0.16, 0.84]],
  ] as const)
    for (const x of places) air.stamp(x, y, 0.028, flake)
  air.glitter(640)
  // It ends in thin air: over the gown, its sides would be cuts, and its hem a step in that of the gown.
  air.thinSides(0.2)
  const { width, height } = air.canvas
  const fade = air.g.createLinearGradient(0, 0.7 * height, 0, height)
  for (let t = 0; t <= 12; t++) fade.addColorStop(t / 12, alpha('#ffffff', smooth(1, 0, t / 12)))
  air.g.globalCompositeOperation = 'destination-in'
  air.g.fillStyle = fade
  air.g.fillRect(0, 0, width, height)

  // One piece of ice across her back.
  const collar = grid(PEAKS * 4, 3, (u, v) => {
    const across = u * 2 - 1
    const turn = (across * Math.PI) / 2
    const ridge = Math.abs(Math.sin(u * PEAKS * Math.PI))
    const peak = Math.floor(u * PEAKS) % 2 ? 0.7 : 1
    const high = (0.014 + 0.064 * Math.cos(turn) ** 0.45) * mix(0.66, peak * 1.25, ridge)
    // Each point is a prism: flat ones would be needles from beside her.
    const out = 0.001 + 0.06 * high * v + 0.011 * ridge * Math.sin(Math.PI * v)
    // It ends well before her arms: there her skin would cut its last points to shards.
    const { at, weights } = onEdge(across * 0.72)
    return {
      // Fanned out, as it follows the edge down to her arms.
      at: add3(at, [Math.sin(turn) * (out * 0.7 + 0.3 * high * v), high * v, -out * Math.cos(turn) ** 0.5]),
      weights,
      // Never quite white: in full light it would be flat as paper.
      color: rgb(blend(blend(main, accent, 0.3 * (1 - v)), '#ffffff', 0.1 + 0.42 * ridge ** 2)),
    }
  })
  const taut = gown.taut
  const tip = rgb(blend(second, main, 0.4))
  const icicles = Array.from({ length: 22 }, (_, i) => {
    const angle = (i / 22) * Math.PI * 2
    const size = 0.055 + 0.035 * (i % 2) + 0.05 * Math.max(0, Math.cos(angle)) ** 6
    // They hang along the gown: straight ones stood off like boards.
    return grid(4, 5, (u, v) => {
      const across = u * 2 - 1
      const half = 0.16 * size * (1 - v ** 1.4)
      const lift = 0.0015 + half * (1 - Math.abs(across)) * 0.5 * smooth(0, 0.4, v)
      const place = taut.at(angle + (across * half) / 0.09, 0.012 + v * size * 1.05, lift)
      return { ...place, color: dim(tip, 0.25 * Math.abs(across)) }
    })
  })
  const heels = shoe({ color: second, sole: main, rim: '#ffffff', grow: 0.002, edgeGap: 0.002 })
  return {
    yifu: {
      parts: [
        [top.surface, fabric(ice, main)],
        [gown.surface, fabric(frost, main)],
        [map(tight.surface, shaded), fabric(rime, second)],
        [veil, sheer(fading(air.texture())), 4],
        [
          join(
            collar,
            ...icicles,
            belt(1.011, [top.surface, gown.surface], {
              snug: true,
              color: metal,
              edge: '#ffffff',
              wide: 0.006,
              front: (at) => charm(shift(at, [0, 0, -0.005]), 'snowflake', { ...palette, pale: '#ffffff' }, 1.9),
            }),
            piping(top.rim, 0.0026, '#ffffff'),
            puffTops(glove, '#ffffff', 0.0065),
            pair(ribbonOn(bangle(0.3745, 0.0012), 0.0042, { color: '#ffffff', high: 0.002 })),
            // On the cloth, not over its edge, before her bare chest.
            charm(onBody(1.189, 0, 0.0045), 'snowflake', { ...palette, pale: '#ffffff' }, 1.5),
          ),
          SOLID,
        ],
      ],
      // Her arms as well, from the band on: lifted, they would come through.
      covers: [top.cover, under.skirt(1.01, 0.14), within(under.sleeve(0.376), (at) => toArm(at)[1] - 0.041)],
      chains: [...gown.chains, ...cloak.chains],
    },
    xiezi: { parts: [[pair(heels.surface, charm(onToe(), 'snowflake', { ...palette, pale: '#ffffff' }, 0.8)), SOLID]] },
  }
}
