import { add3, dot3, grid, join, map, mix, mixWeights, smooth, tidy, unit } from '../../doll'
import type { Vec3 } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  bangle, below, belt, blend, bodice, bow, button, charm, dim, fabric, featherWings, heartNeck, LIGHT, lump, MOTIFS, onBack,
  onSeam, pair, pearls, piping, random, rgb, roundShaft, seam, shift, shifted, shoe, Skirt, SLEEVES, sleeves, snug, SOLID, tail, under, WAIST,
  puffCuffs, puffTops,
} from '../kit'
import type { Color, Garment, Seam, Swinging } from '../kit'

export const theme: Theme = {
  id: 'vmr_ip011',
  name: 'Rainbow Unicorn',
  chinese: '彩虹独角兽',
  mood: 'pastel mane, one bright horn, sugar clouds',
  parts: { number: 34, backNumber: 19, quality: 5, styles: ['sweet', 'dreamy'] },
  palette: {
    main: '#ffffff',
    second: '#ffb8e0',
    accent: '#8fd8ff',
    pale: '#fff6ff',
    deep: '#b080e0',
    metal: '#ffe08a',
  },
  motif: 'rainbow',
  silhouette: 'tutu',
  length: 'short',
  hair: 'pony',
  hairColor: 'lilac',
  headwear: 'rainbow',
  pieces: ['toufa', 'toushi', 'ershi', 'yifu', 'xiezi', 'shoushi', 'beibu'],
}

/** Every layer of her tutu has its own colour; a mane for a tail, clouds round the wrists, golden hooves. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { second, accent, pale, metal } = palette
  const rainbow = ['#ff9cc0', '#ffc08f', '#fff09a', '#a8ecb4', '#9fdcff', '#cbb2ff']
  const top = bodice(heartNeck(1.196, 0.022, 1.185), { gap: snug })
  const cloud = top
    .cloth()
    .ground('#ffffff', pale, '#ffffff')
    .glitter(90, { even: true, colors: ['#ffd0ea', '#fff0b0', '#cfeaff'] })
  cloud.stamp(0, 0.52, 0.034, (g) => MOTIFS.rainbow(g, palette))

  const base = new Skirt({
    name: 'unicorn',
    top: 1.005,
    rows: '0 0 0, .2 .06 .05, 1 .17 .3',
    folds: 22,
    depth: 0.014,
    columns: 110,
    lines: 7,
    repeat: 11,
    shade: 0.4,
    from: 0.1,
    // A lifted thigh would look out of its deep valleys.
    taut: (angle, share) => 0.4 * smooth(0.8, 1, share) * smooth(-0.2, 0.5, Math.cos(angle)),
  })
  const layers = rainbow.map((color, i) => {
    const k = i / 5
    const skirt = i
      ? new Skirt({
          on: base,
          top: 1.005 + i * 0.0012,
          rows: `0 ${i * 0.0006} 0, .2 ${0.06 + k * 0.03} ${0.05 - k * 0.02}, 1 ${0.158 + k * 0.03} ${0.3 - k * 0.17}`,
          folds: 22,
          depth: 0.013,
          columns: 110,
          repeat: 11,
          shade: 0.4,
          from: 0.1,
          gap: 0.005 + i * 0.0016,
          color,
        })
      : base
    const { points, triangles } = i
      ? skirt.surface
      : map(skirt.surface, ({ color: tint }) => ({ color: tint!.map((x, j) => x * rgb(color)[j]!) as Vec3 }))
    // Nobody sees what the next layer covers.
    const covered = i < 5 ? 0.77 + 0.034 * i + 0.035 : 2
    return tidy({ points, triangles: triangles.filter((corners) => corners.some((at) => points[at]!.at[1] < covered)) })
  })
  // The layers' colours darken whatever is painted on it: glitter would look like dirt.
  const tulle = base.cloth().ground('#f4ecff', '#ffffff')
  const puff = sleeves({ rows: SLEEVES.ballon, gathers: 12, lines: 7, repeat: 2 })
  const r = random(11)
  const fleece = blend('#ffffff', second, 0.12)
  const fluff = (on: Seam, size: number) =>
    on.knots
      .filter((_, i) => i % 2 === 0)
      .map((knot) =>
        // Shaded between its lumps: all white, it would be a hole in the picture wherever light falls on it.
        map(
          lump(onSeam({ ...knot, at: add3(knot.at, knot.normal, size * 0.4) }), {
            size: [size * (0.9 + r() * 0.4), size, size * 0.8],
            sides: 9,
          }),
          ({ at }) => ({
            color: dim(rgb(fleece), 0.9 * smooth(size * 1.1, size * 0.1, dot3(add3(at, knot.at, -1), knot.normal))),
          }),
        ),
      )

  // It rises from her heel to the toes: level all round, the gold would be a slipper.
  const hoof = ([, y, z]: Vec3) => 0.031 + 0.026 * smooth(-0.045, 0.05, z) - y
  const hooves = shoe({
    top: 'boot',
    high: 0.17,
    gap: 0.0065,
    edgeGap: 0.003,
    heel: 'flat',
    thick: 0.012,
    grow: 0.007,
    color: '#ffffff',
    panels: [
      [(at) => hoof(at) + 0.005, second],
      [hoof, metal],
    ],
    sole: '#ffffff',
    tread: second,
    rim: null,
  })
  const mane = rainbowTail(rainbow)
  const wings = featherWings('unicorn', {
    size: 0.56,
    broad: 1.55,
    // So broad, they would cut through each other when the wing bends.
    fanned: 0.019,
    pinned: metal,
    // As many short ones as long ones, each behind its own: from in front, white would show between the colours.
    rows: [
      [9, 0.21],
      [9, 0.41],
    ],
    color: (row, v) =>
      rgb(row ? blend('#ffffff', rainbow[Math.min(5, Math.floor(v * 6))]!, v ? 0.75 : 0.3) : '#ffffff'),
  })
  return {
    yifu: {
      parts: [
        [top.surface, fabric(cloud, pale)],
        [join(...layers), fabric(tulle, '#ffffff', { shadowIntensity: 0.5 })],
        [puff.surface, fabric(puff.cloth().ground(second, '#ffffff', accent).sheen(), pale)],
        [
          join(
            piping(shifted(top.rim, 0.0008, 0.0003), 0.003, metal),
            puffCuffs(SLEEVES.ballon, metal, 0.008),
            puffTops(SLEEVES.ballon, metal),
            belt(1.0185, [top.surface], {
              snug: true,
              color: metal,
              edge: '#ffffff',
              wide: 0.006,
              front: (at) =>
                join(
                  // Above the tulle, which would cut off its loops.
                  bow(shift(at, [0, 0.007, 0]), { size: 0.05, color: second, tails: 0, tilt: 0.24, fat: 0.85 }),
                  // Right on the knot: from beside her, it would lie on the farther loop.
                  button(shift(at, [0, 0.009, 0.0105]), { shape: 'star', size: 0.012, color: metal }),
                ),
            }),
            pearls(shifted(top.rim, -0.0085, -0.0012), 0.0042, rainbow),
          ),
          SOLID,
        ],
      ],
      covers: [top.cover, under.skirt(1.005, 0.82)],
      chains: base.chains,
    },
    xiezi: {
      parts: [
        [
          pair(
            hooves.surface,
            // Close to her leg: larger lumps would hover round it as a ring.
            ...fluff(shifted(seam(hooves.edge.knots.slice(1), 0.0068), 0, -0.0035), 0.0092),
            roundShaft(hooves.surface, 0.12, 0, (on) => button(on, { shape: 'heart', size: 0.012, color: second })),
          ),
          SOLID,
        ],
      ],
      covers: [below(0.13)],
    },
    shoushi: {
      parts: [[pair(...fluff(bangle(0.366, 0.002), 0.0105), piping(bangle(0.35, 0.002), 0.0026, metal)), SOLID]],
    },
    beibu: {
      parts: [
        [
          join(
            mane.surface,
            // A cloud, out of which it comes: round puffs of all sizes, a cloud from beside her as well.
            ...[
              [-0.037, -0.001, -0.006, 0.023],
              [0.038, -0.003, -0.006, 0.022],
              [-0.019, 0.012, 0.006, 0.024],
              [0.021, 0.011, 0.005, 0.025],
              [-0.034, -0.003, 0.021, 0.02],
              [0.033, -0.001, 0.023, 0.021],
              [0.001, 0.009, 0.028, 0.026],
            ].map(([x, y, z, size], i) =>
              lump(shift(onBack(1.026, 0.066, WAIST), [x!, y!, z!]), {
                size: [size!, size! * 0.94, size!],
                color: i % 2 ? '#ffffff' : '#fbf3ff',
                sides: 12,
              }),
            ),
          ),
          SOLID,
        ],
        // A mesh of its own: long hair lifts them, while the tail stays at her waist.
        [wings.surface, LIGHT],
        [wings.knot, LIGHT.clone()],
        [charm(onBack(1.175, 0.073), 'star', palette, 2.1), LIGHT.clone()],
      ],
      chains: [...mane.chains, ...wings.chains],
    },
  }
}

/** A horse's tail in stripes, round on top: out of its cloud in an arch, then down just clear of the widest skirt. */
function rainbowTail(colors: Color[]): Swinging {
  const [long, away] = [0.6, 0.25]
  const middle = (t: number): Vec3 => {
    const down = long * t ** 1.4
    return [0, 1.028 - down, -0.09 - away * (1 - Math.exp(-down / 0.045) + 0.5 * down) - 0.02 * Math.sin(t * 5)]
  }
  // Its sides draw together below: from the front, where one sees but its outermost lock, that had a cut-off corner.
  const half = (t: number) => mix(0.04, 0.15, t ** 0.8) * (1 - 0.25 * smooth(0.5, 1, t))
  const tails = [-1, 0, 1].map((side, i) =>
    tail(
      `beibu_mane_${i}`,
      'Bip001_Hips',
      [0, 0.35, 0.7, 1].map((t) => add3(middle(t), [side * half(t) * 0.8, 0, 0])),
    ),
  )
  const tints = colors.map((color) => rgb(color))
  // One surface, so that nothing shows between its stripes; where two of them meet, each has points of its own.
  const columns = colors.length * 5 - 1
  const surface = grid(columns, 22, (place, v) => {
    const column = Math.round(place * columns)
    const i = Math.floor(column / 5)
    const own = (column % 5) / 4
    // Closest where it bends.
    const t = v ** 1.4
    const across = ((i + own) / colors.length) * 2 - 1
    const before = middle(Math.max(0, t - 0.01))
    const [, y, z] = unit(add3(middle(t + 0.01), before, -1))
    // Each stripe is a lock, and all of them lie over each other's edges like a horse's rump.
    const lock = 1 - (2 * own - 1) ** 2
    const high = 0.009 * lock - mix(0.022, 0.05, t) * across ** 2
    const tip =
      (0.065 * (1 - Math.abs(2 * own - 1) ** 1.3) - 0.1 * across ** 2 + 0.012 * Math.sin(i * 2)) * smooth(0.7, 1, t)
    const k = Math.min(1, Math.max(0, Math.floor(across + 1)))
    const swinging = mixWeights(tails[k]!.weigh(t), tails[k + 1]!.weigh(t), smooth(0, 1, across + 1 - k))
    return {
      at: add3(add3(middle(t), [across * half(t), -tip, 0]), [0, -z, y], high),
      weights: mixWeights(WAIST, swinging, smooth(0, 0.14, t)),
      uv: [own, 0.995 - v * 0.99],
      color: dim(tints[i]!, 0.4 * (1 - lock) + 0.3 * (1 - v) ** 3),
    }
  })
  return { surface, chains: tails.map(({ chain }) => chain) }
}
