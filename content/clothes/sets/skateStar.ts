import { add3, grid, join, lerp3, map, mix, mixWeights, score, smooth, toArm, unit } from '../../doll'
import type { Cut, Surface, Vec3 } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  KNEE_HIGH, above, aroundArm, aroundSeam, aroundTrunk, ball, bangle, below, blend, button, charm, Cloth, coat, cuffLining, fabric, heelCap,
  hood, laces, lump, onBack, onBody, outermost, pair, paler, piping, plate, rgb, ribbonOn, rod, seam, hoodedNeck, shell, shift, shoe, Skirt, SOCK,
  socks, SOLID, toe, toWrist, under, within,
} from '../kit'
import type { Color, Garment, Spot } from '../kit'

export const theme: Theme = {
  id: 'zqk_015',
  name: 'Skate Star',
  chinese: '滑板明星',
  mood: 'loud colours, quick wheels, big hoodie',
  parts: { number: 6, backNumber: 6, quality: 2, styles: ['lively', 'cool'] },
  palette: {
    main: '#ffd23f',
    second: '#8e5cf0',
    accent: '#ff4f8b',
    pale: '#fffbe2',
    deep: '#5a2fb0',
    metal: '#d8dcf0',
  },
  motif: 'bolt',
  silhouette: 'hoodie',
  length: 'short',
  hair: 'buns',
  hairColor: 'lilac',
  headwear: 'cap',
  pieces: ['toufa', 'toushi', 'ershi', 'yifu', 'xiezi', 'wazi', 'shoushi', 'beibu'],
}

/** A hoodie two sizes too big, a pleated skirt peeping out, chunky shoes and a skateboard on the back. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, accent, pale, deep, metal } = palette
  // Below a lifted arm the cloth folds over itself: without one even shade there, dark shards would look out of its folds.
  // In front of her shoulder it has its own: leaning outwards there, it would be in facets to who looks from her other side.
  const cut: ReturnType<typeof coat> = {
    ...coat({ wide: 0.012, arms: 0.008, waist: 0.013, overSkirt: true }),
    shade: (at, normal) =>
      unit(lerp3(normal, aroundSeam(at, normal), mix(0.5, 1, smooth(0.8, 0.4, Math.abs(normal[2]))))),
  }
  // Low on the arm, as wide cloth has it: in the armpit the seam would crumple when she lifts her arm. Straight across, or
  // the hoodie's yellow would reach into the sleeve as a tongue.
  const hole: Cut = (at) => {
    const [out, down] = toArm(at)
    return Math.max(cut.hole(...at), 0.07 - 0.5 * out - down)
  }
  const wrap = aroundTrunk(0.86, 1.31, 0.62)
  const neck = hoodedNeck()
  // From beside her one looks some way in below the hood: her skin would end there in a corner.
  const deepIn: Cut = (at) => neck(at) - 0.014
  const body = shell({ loose: cut, keep: [neck, above(0.868), hole], wrap })
  const armWrap = aroundArm(-0.04, 0.4, 0.24)
  const arms = shell({ loose: cut, keep: [(at) => -hole(at), toWrist], wrap: armWrap })
  const front = new Cloth(wrap.area, { round: false, px: 1300 })
    .ground(paler(main, 0.15), main, main)
    .folds(4, main, 0.14, 0.3)
  // Round openings for her hands: with straight edges her pocket would be a crooked house whenever she sways her hips.
  const opening = (inwards: number) =>
    Array.from({ length: 9 }, (_, i) => {
      const t = i / 8
      return [mix(0.1, 0.205, t) - 0.1 * t * (1 - t) - inwards, mix(0.695, 0.83, t) + 0.06 * t * (1 - t)]
    })
  front
    .shape(
      [[-0.1, 0.695], ...opening(0), [0.205, 0.868], [0.199, 0.884], [0.184, 0.892], [-0.1, 0.892]],
      blend(main, '#ff9f1a', 0.22),
      { edge: blend(main, '#e07a00', 0.55) },
    )
    .shape([...opening(0), ...opening(0.02).reverse()], second)
    .ribs(0.925, second)
    .line(0.955, 0.008, pale)
  const sleeves = new Cloth(armWrap.area, { round: false })
    .ground(second)
    // Across, and clear of her elbow, which would crush them.
    .band(0.335, 0.465, '#ffffff')
    .band(0.365, 0.435, accent)
    .line(0.885, 0.006, '#ffffff')
    .ribs(0.905, accent)

  const skirt = new Skirt({
    name: 'skate',
    top: 0.9,
    rows: '0 .002 0, .12 .0055 .02, .28 .0165 .052, 1 .078 .228',
    gap: 0.0085,
    folds: 20,
    pleat: 0.84,
    depth: 0.0075,
    woven: true,
    columns: 120,
    lines: 7,
    repeat: 5,
    jitter: 0,
    from: 0.3,
  })
  // Under the hoodie it goes with that, or a lifted thigh would push it through the hem.
  const hidden = map(skirt.surface, ({ at, weights }) => ({
    weights: mixWeights(cut.weigh!(at), weights, smooth(0.88, 0.79, at[1])),
  }))
  const plaid = skirt.cloth(1300).ground(second, deep).plaid(deep, main, accent, 0.05).line(0.95, 0.006, main)
  const patch = badge(body, [1.13, 1], 0.056, pale, second)
  const onPatch = outermost([patch], 0.1)
  // As thin as a print, and bent with the cloth: flat, it would stand before her chest as a splinter to who looks from beside her.
  const bolt = map(
    [-0.025, -0.0125, 0, 0.0125, 0.025].reduce(
      (flat, up) => score(flat, ([, y]) => y - up),
      charm({ weights: {}, put: ([x, y, z]) => [x, y, 0.3 * z] }, 'bolt', { ...palette, main: accent }, 3.4),
    ),
    ({ at: [x, y, high] }) => {
      const { far, weights } = onPatch([x, 1.13 + y, 0], [0, 0, 1])!
      return { at: [x, 1.13 + y, far + 0.0004 + high], weights }
    },
  )
  const strings = [1, -1].flatMap((side) => {
    const places = [1.284, 1.265, 1.245, 1.222, 1.2, 1.182].map((y) => onBody(y, side * 0.42, 0.0016, cut.field))
    const line = places.map(({ put, weights }) => {
      const at = put([0, 0, 0])
      return { at, normal: add3(put([0, 0, 1]), at, -1), weights }
    })
    const end = places.at(-1)!
    return [
      piping(seam(line, 0.01, { closed: false, ease: 1 }), 0.0024, '#ffffff'),
      // With weights of its own, or it would be laid on the cloth by itself, beside its string.
      ball(end.put([0, -0.0025, 0.001]), 0.0046, { ...end.weights }, accent, 10),
    ]
  })

  const sneaker = shoe({
    top: 'ankle',
    gap: 0.0075,
    edgeGap: 0.0052,
    heel: 'flat',
    thick: 0.016,
    grow: 0.0115,
    sole: '#ffffff',
    tread: accent,
    rim: second,
    rimSize: 0.004,
    color: main,
    panels: [
      [above(0.074), accent],
      [heelCap(-0.02), accent],
      [toe(0.06), '#ffffff'],
    ],
  })
  const striped = new Cloth(SOCK().area)
    .ground('#ffffff')
    .line(0.05, 0.012, second)
    .line(0.09, 0.012, accent)
    .line(0.13, 0.012, main)
  const band = bangle(0.36, 0.0015)

  const board = onBack(1.086, 0.0935, undefined, 0.12)
  const wheels = [1, -1].flatMap((end) =>
    [1, -1].map((side) =>
      plate(
        { ...board, put: ([x, y, z]) => board.put([side * (0.04 + z), end * 0.105 + y, 0.024 - side * x]) },
        '0 .009, .012 .009, .0165 .005, .0165 -.005, .012 -.009, 0 -.009',
        main,
        16,
      ),
    ),
  )
  const axles = [1, -1].map((end) => rod(board, `-.04 ${end * 0.105} .02, .04 ${end * 0.105} .02`, 0.005, metal))
  // A small backpack holds the board however she bends: strapped to nothing, it would float behind her shoulders. It reaches
  // from her back right into the board, which leans away from her.
  const into: Spot = {
    ...board,
    put: ([x, y, z]) => {
      const [aside, high, far] = board.put([x, y + 0.04, 0.003])
      return [aside, high, mix(-0.046, far, (z + 1) / 2)]
    },
  }
  const pack = lump(into, {
    size: [0.034, 0.085, 1],
    edge: 0.4,
    // In the hue of the sleeves, it would be the rest of an arm that she holds before her.
    color: blend(accent, deep, 0.25),
  })
  const straps = [0.0385, -0.0385].map((y) => girdle(board, y, 0.0045, deep))
  const sticker = (x: number, y: number, size: number, color: Color, shape: 'star' | 'heart' | 'flower') =>
    button(shift(board, [x, y, 0.0075], x * 900), { size, shape, color, dome: 0.1, corners: 40 })
  return {
    yifu: {
      parts: [
        [body, fabric(front, main)],
        [arms, fabric(sleeves, second)],
        [hidden, fabric(plaid, second)],
        [
          join(
            // Without a violet lining: beside her neck a scrap of that would look over the roll.
            hood({ color: main }),
            cuffLining(arms, accent),
            ...strings,
            patch,
            bolt,
          ),
          SOLID,
        ],
      ],
      covers: [
        within(deepIn, above(0.875), (at) => 0.2 - Math.abs(at[0])),
        under.sleeve(0.385),
        under.skirt(0.98, 0.7),
      ],
      chains: skirt.chains,
    },
    xiezi: { parts: [[pair(sneaker.surface, ...laces('#ffffff', sneaker.surface)), SOLID]], covers: [below(0.095)] },
    wazi: { parts: [[socks({ sag: 0.002 }), fabric(striped, pale)]], covers: [below(KNEE_HIGH)] },
    shoushi: {
      parts: [
        [
          pair(
            ribbonOn(band, 0.012, { color: accent, high: 0.004 }),
            ribbonOn(band, 0.0035, { color: '#ffffff', high: 0.0056 }),
          ),
          SOLID,
        ],
      ],
    },
    beibu: {
      icon: { yaw: -30, pitch: 10, most: 1.8 },
      parts: [
        [
          join(
            pack,
            deck(board, [0.052, 0.154], accent, deep),
            ...straps,
            ...axles,
            ...wheels,
            sticker(0, 0, 0.033, main, 'star'),
            sticker(0.012, -0.066, 0.021, '#ffffff', 'heart'),
            sticker(-0.012, 0.065, 0.021, second, 'flower'),
            sticker(0.017, 0.132, 0.013, pale, 'star'),
          ),
          SOLID,
        ],
      ],
    },
  }
}

/** Shares of its breadth, from its middle to its edge. */
const BADGE = [0, 0.4, 0.82, 0.82, 1]

/** A badge on the hoodie, in front or behind (-1). Painted on it, white would have the brown shadows of yellow cloth. */
function badge(cloth: Surface, [high, side]: [number, number], size: number, color: Color, rim: Color): Surface {
  const hit = outermost([cloth], 0.1)
  return grid(
    96,
    BADGE.length - 1,
    (u, v) => {
      const ring = Math.round(v * (BADGE.length - 1))
      const angle = (1 - u) * Math.PI * 2
      const r = BADGE[ring]! * size
      const from: Vec3 = [side * Math.sin(angle) * r, high + Math.cos(angle) * r, 0]
      const { far, weights } = hit(from, [0, 0, side])!
      return { at: add3(from, [0, 0, side], far + 0.0012), weights, color: rgb(ring < 3 ? color : rim) }
    },
    { round: true },
  )
}

/**
 * How far a skateboard's rings lie from its middle line and from the middles of its round ends, as shares, and how high.
 * Its front is made of strips across it: in large triangles it would be drawn over what sticks on it.
 */
const RINGS = [
  [0, 0.94, 0.0075],
  [0.94, 0.94, 0.0075],
  [1, 1, 0.004],
  [1, 1, -0.004],
  [0, 1, -0.007],
] as const

/** A skateboard: round at both ends, its rim in another colour. */
function deck(on: Spot, [wide, high]: [number, number], color: Color, rim: Color): Surface {
  const straight = high - wide
  const quarter = (wide * Math.PI) / 2
  const around = 4 * (quarter + straight)
  return grid(
    72,
    RINGS.length - 1,
    (u, v) => {
      const ring = Math.round(v * (RINGS.length - 1))
      const [across, along, z] = RINGS[ring]!
      // Along its outline from the top, in four alike quarters.
      const way = (u % 1) * around
      const part = Math.floor(u * 4) % 4
      const toTop = part % 2 ? (part + 1) * (around / 4) - way : way - part * (around / 4)
      const angle = Math.min(toTop, quarter) / wide
      const x = Math.sin(angle) * wide * across
      const y = Math.cos(angle) * wide * along + straight - Math.max(0, toTop - quarter)
      return {
        at: on.put([part < 2 ? -x : x, part % 3 ? -y : y, z]),
        weights: on.weights,
        color: rgb(ring < 2 ? color : rim),
      }
    },
    { round: true },
  )
}

/** Half of a strap's way round a skateboard, from its middle into the backpack before it. */
const GIRDLE = [
  [0, 0.009],
  [0.0515, 0.009],
  [0.0535, 0.005],
  [0.0535, -0.006],
  [0.03, -0.016],
] as const

/** A strap by which the backpack holds a skateboard. */
function girdle(on: Spot, high: number, half: number, color: Color): Surface {
  const way = [...GIRDLE.map(([x, z]) => [-x, z] as const).reverse(), ...GIRDLE.slice(1)]
  return grid(way.length - 1, 1, (u, v) => {
    const [x, z] = way[Math.round(u * (way.length - 1))]!
    return { at: on.put([x, high + half * (1 - 2 * v), z]), weights: on.weights, color: rgb(color) }
  })
}
