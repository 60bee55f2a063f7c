import type { Texture } from 'three'
import { add3, clamp, cross3, grid, join, map, mirror, mix, mixWeights, smooth, unit } from '../../doll'
import type { Surface, Vec3, Weights } from '../../doll'
import { createCanvas, Path2D, textureOf } from '../../model'
import type { SKRSContext2D } from '../../model'
import { opposite, tail } from './bones'
import type { Chain } from './bones'
import { cape } from './coat'
import type { CapeOptions } from './coat'
import { alpha, dim, rgb } from './color'
import type { Color } from './color'
import { bow, bowEnd, lump, spot } from './spot'
import type { BowOptions, Spot } from './spot'

/** The socket between her shoulder blades, where all that is worn on the back hangs. */
export const BACK = 'Guadian_beibu'
const RIGID: Weights = { Bip001_Spine1: 1 }
/** What sits at the back of her waist. */
export const WAIST: Weights = { Bip001_Spine: 0.7, Bip001_Pelvis: 0.3 }

/** On her back, seen from behind: x to her right. What is taller than her shoulders needs a `tip` away from her hair. */
export const onBack = (y = 1.15, gap = 0.07, weights: Weights = RIGID, tip = 0): Spot =>
  spot([0, y, -gap], [0, -tip, -1], weights)

/** A picture that fades out: saved like others, its veil would show steps. */
export function fading(picture: Texture) {
  picture.userData.fades = true
  return picture
}

export interface Swinging {
  surface: Surface
  chains: Chain[]
}

interface RibbonOptions {
  color: Color
  long: number
  width: number
  /** Where it begins, beside the middle of its bow. */
  aside: number
  spread: number
  away: number
}

/** One end of a great bow: it stands off like a pony's tail before it falls, just clear of the widest skirt. */
function ribbon(name: string, from: Vec3, { color, long, width, aside, spread, away }: RibbonOptions): Swinging {
  const line = (t: number): Vec3 => {
    const down = long * t ** 1.4
    return [
      from[0] + aside + spread * Math.sign(aside) * t,
      from[1] - down,
      // All skirts have their hips at the same height, however long the ribbon is.
      from[2] - away * (1 - Math.exp(-down / 0.075) + 0.5 * down) - 0.02 * Math.sin(t * 5),
    ]
  }
  // Skirts go with her hips: hung on her back, it would sink into them whenever she leans.
  const { chain, weigh } = tail(name, 'Bip001_Hips', [0, 0.35, 0.7, 1].map(line))
  const notched = (0.35 * width) / long
  const surface = bowEnd({
    color,
    lines: 18,
    notched,
    width: (down) => width * mix(0.7, 1.3, down),
    place: (down, across, out) => {
      const along = add3(line(Math.min(1, down + 0.02)), line(Math.max(0, down - 0.02)), -1)
      // Flat where it is cut: in waves, its two corners would be torn threads to who looks from beside her.
      const wave = 0.006 * smooth(notched, 4 * notched, 1 - down) * Math.sin((6 * across) / width + down * 7)
      return add3(add3(line(down), unit(cross3([1, 0, 0], along)), 0.5 * out + wave), [-across, 0, 0])
    },
    weigh: (down) => (down ? weigh(down) : WAIST),
  })
  return { surface, chains: [chain] }
}

export interface BackBowOptions extends BowOptions {
  color: Color
  y?: number
  gap?: number
  /** Length of its ribbons, and how far their ends stand off. */
  long?: number
  away?: number
}

/** A great bow at the back of her waist, its tails swinging. */
export function backBow(name: string, options: BackBowOptions): Swinging {
  const { y = 1.02, gap = 0.063, size = 0.13, long = 0.45, away = 0.16, color } = options
  const ribbons = [1, -1].map((side) =>
    // Their upper ends stay behind the knot.
    ribbon(`${name}_${side > 0 ? 'a' : 'b'}`, [0, y - 0.12 * size, -gap - 0.005], {
      color,
      long,
      width: size * 0.42,
      aside: side * size * 0.14,
      spread: size * 0.75,
      away,
    }),
  )
  return {
    // Its knot lies on the belt, its loops on the skirt, which begins there.
    surface: join(
      bow(onBack(y, gap, WAIST, -0.35), { ...options, size, tails: 0 }),
      ...ribbons.map((one) => one.surface),
    ),
    chains: ribbons.flatMap((one) => one.chains),
  }
}

/** A bow at her waist in which something is stuck; its ends stand off a little, since skirts begin there, and lie round her hips. */
export function waistBow(y: number, gap: number, options: BowOptions, weights = WAIST): Surface {
  const on = onBack(y, gap, weights)
  const put = ([x, y, z]: Vec3) => on.put([x, y, z + (0.9 - 14 * Math.abs(x)) * Math.max(0, -0.035 - y)])
  return bow({ ...on, put }, options)
}

/** A cape whose hem swings in three places. */
export function swingingCape(name: string, options: Omit<CapeOptions, 'weigh'>): Swinging {
  const { long, wide = 0.26, away = 0.2, over } = options
  const tails = [-1, 0, 1].map((side, i) =>
    tail(
      `beibu_${name}_${i}`,
      BACK,
      [0.1, 0.5, 1].map((t): Vec3 => [
        side * mix(0.1, wide * 0.85, t),
        1.28 - long * t,
        -0.07 - away * t * (side ? 0.4 : 1),
      ]),
    ),
  )
  const surface = cape({
    ...options,
    weigh: (across, down) => {
      const place = across * 2
      const i = Math.min(1, Math.floor(place))
      const at = smooth(0.1, 1, down)
      const free = mixWeights(tails[i]!.weigh(at), tails[i + 1]!.weigh(at), smooth(0, 1, place - i))
      // Over a skirt it goes with that: hung on her back only, it would lie on one half when she swings her hips.
      return over ? mixWeights(free, { Bip001_Hips: 1 }, 0.8 * smooth(over, over + 0.2, down)) : free
    },
  })
  return { surface, chains: tails.map(({ chain }) => chain) }
}

export interface WingOptions {
  /** Outlines in centimetres from the root, x outwards and y down, the lowest first. */
  lobes: string[]
  /** Paints within the lobes, in the same centimetres; called once for each. */
  paint: (g: SKRSContext2D, lobe: number) => void
  /** Right, up and down from the root, in cm. */
  reach?: [out: number, up: number, down: number]
  edge?: string
  /** How far the tips are swept back. */
  swept?: number
  root?: Vec3
  px?: number
}

/**
 * What wings grow out of reaches deep into her back, which bends away from them when she leans. From aslant one sees it
 * beside what is pinned on it: it has the colour of that, as its body, or of the wings.
 */
export const wingRoot = (color: Color, y = 1.17) =>
  lump(spot([0, y, -0.034], [0, 0, -1], RIGID), { size: [0.011, 0.013, 0.034], color })

/** A colour that only appears some way from a wing's root, for its edges and veins. */
export function rooted(g: SKRSContext2D, color: string) {
  const fade = g.createRadialGradient(0, 0, 4, 0, 0, 17)
  fade.addColorStop(0, alpha(color, 0))
  fade.addColorStop(1, alpha(color, 1))
  return fade
}

/** A pair of thin wings, cut out by their picture. */
export function wings(name: string, options: WingOptions) {
  const {
    lobes,
    paint,
    reach = [50, 52, 46],
    edge = '#ffffff',
    swept = 0.42,
    // On her skin, right under what is pinned there: deeper, they would end beside it when one looks from aslant.
    root = [0.006, 1.17, -0.058],
    px = 9,
  } = options
  const [out, up, down] = reach
  const curve = (x: number) => root[2] - x * swept + x * x * 0.35
  // Above their roots they lean back: upright, they would stand in a bob.
  const lean = (y: number) => 0.3 * Math.max(0, y) * smooth(0, 0.1, y)
  const place = (x: number, y: number): Vec3 => [root[0] + x, root[1] + y, curve(x) - lean(y)]
  const joints = (lift: number): Vec3[] => [0, 0.5, 1].map((t) => place((out / 100) * t * 0.85, lift * t))
  const [high, low] = [
    tail(`beibu_${name}_l_a`, BACK, joints(up / 130)),
    tail(`beibu_${name}_l_b`, BACK, joints(-down / 130)),
  ]
  const surface = grid(10, 16, (u, v) => {
    const [x, y] = [(u * out) / 100, mix(up, -down, v) / 100]
    const share = Math.min(1, Math.hypot(x, y) / (out / 100))
    const rise = smooth(-0.1, 0.08, y)
    return {
      at: place(x, y),
      normal: unit([0.3, 0, -1]),
      weights: mixWeights(low.weigh(share), high.weigh(share), rise),
      uv: [u, 1 - v],
    }
  })
  const canvas = createCanvas(out * px, (up + down) * px)
  // At their roots the edges of all lobes meet: drawn out to there, they were a white lump in her hair.
  for (const [i, path] of lobes.entries()) {
    const lobe = new Path2D(path)
    const painted = createCanvas(canvas.width, canvas.height)
    const g = painted.getContext('2d')
    g.lineCap = g.lineJoin = 'round'
    g.scale(px, px)
    g.translate(0, up)
    g.save()
    paint(g, i)
    g.restore()
    // Within the lobe: beyond its outline, wings one doesn't see through would have a notch where it fades.
    g.strokeStyle = rooted(g, edge)
    g.lineWidth = 2
    g.stroke(lobe)
    // Cut out at once: painted within it, each layer would harden its edge until that had a saw's teeth.
    g.globalCompositeOperation = 'destination-in'
    g.fillStyle = '#000000'
    g.fill(lobe)
    canvas.getContext('2d').drawImage(painted, 0, 0)
  }
  const left = [high.chain, low.chain]
  return {
    surface: join(surface, mirror(surface)),
    chains: [...left, ...left.map(opposite)],
    // By night, one would see steps in a clear film.
    map: fading(textureOf(canvas)),
  }
}

export interface FeatherOptions {
  color: (row: number, tip: number) => Vec3
  /** Of what is pinned on the joint of both wings: from aslant one sees that beside it, as its body. */
  pinned: Color
  /** Rows of feathers from the shortest: how many, and how long the longest is. */
  rows?: [count: number, long: number][]
  root?: Vec3
  size?: number
  /** Few feathers must be broader, or one sees between them. */
  broad?: number
  /** How far in each row the outermost feather lies from the innermost, metres. */
  fanned?: number
}

/**
 * How far a wing of feathers leads back for each metre outwards, and how much farther for each metre below its arm: flat, it
 * would be a bundle of threads when one looks along it.
 */
const [SWEPT, TWISTED, ARM] = [0.7, 1.4, 0.2]
/** How far its rows of feathers lie apart, metres. */
const LAYER = 0.008
/**
 * The arm's outline, up and out, and its shade. Both its lips reach over the feathers, whose roots would make its edge a
 * staircase; between the lips it is as dark as those roots.
 */
const SECTION = [[1.1, 0, 0.25], [0.8, 0.62, 0.25], [0, 1, 0.3], [-1, 0.8, 0.55], [-0.3, 0, 1.1], [-1, -0.8, 0.55], [0, -1, 0.3], [0.8, -0.62, 0.25]] as const // prettier-ignore

/** A pair of bird's wings made of single feathers. Their knot needs a material, and so a mesh, of its own: under long hair it sinks into her back. */
export function featherWings(name: string, options: FeatherOptions): Swinging & { knot: Surface } {
  const { color, pinned, rows = [[6, 0.17], [7, 0.27], [9, 0.4]], root = [0.014, 1.18, -0.048], size = 1, broad = 1.35, fanned = 0.012 } = options // prettier-ignore
  // All of a wing lies in one plane and bends as one, or its feathers would cut through each other.
  const inPlane = (x: number, y: number, layer = 0): Vec3 => [
    x,
    y,
    root[2] - (SWEPT + TWISTED * (ARM * size - y + root[1])) * (x - root[0]) + 0.1 * (y - root[1]) - layer,
  ]
  // The arm of the wing rises outwards, then bends down.
  const bone = (t: number): Vec3 =>
    inPlane(root[0] + size * 0.36 * t, root[1] + size * (0.2 * Math.sin(t * 2.2) + 0.05 * t))
  const { chain, weigh } = tail(`beibu_${name}_l`, BACK, [0, 0.5, 1].map(bone))
  const weightsAt = (x: number) => weigh(1 - clamp(1 - (x - root[0]) / (0.76 * size)) ** 1.8)
  const angleAt = (t: number) => mix(-1.1, 0.28, t ** 1.1)
  const lengthAt = (t: number, long: number) => size * long * mix(0.4, 1, Math.sin(t * 2.4) ** 0.8)
  // From its highest place on, the arm runs into the outermost feather: it would end in mid-air like a bone.
  const top = bone(0.72)
  const [count, long] = rows.at(-1)!
  const outermost = 1 - 0.5 / count
  const [angle, run] = [angleAt(outermost), 0.6 * lengthAt(outermost, long)]
  const end = add3(bone(outermost), [Math.cos(angle), Math.sin(angle) - 0.03, 0], run)
  const reach = 1.3
  const arm = (t: number): Vec3 => {
    const s = (t - 0.72) / (reach - 0.72)
    if (s < 0) return bone(t)
    return inPlane(mix(top[0], end[0], s), mix(top[1], end[1], s) - (end[1] - top[1]) * s * (1 - s))
  }
  // The shortest feathers lie behind all others, and in each row the outer ones behind the inner ones.
  const layerOf = (row: number, t: number) => LAYER * (rows.length - row) + fanned * t
  // Its arm is rounded, and the roots of all feathers lie under it. Both arms meet behind her back.
  const inner = root[0] / (0.36 * size)
  const ridge = grid(
    SECTION.length,
    18,
    (corner, v) => {
      const [high, thick, shade] = SECTION[Math.round(corner * SECTION.length) % SECTION.length]!
      const t = v * (reach + inner) - inner
      const along = add3(arm(t + 0.02), arm(t - 0.02), -1)
      const long = Math.hypot(along[0], along[1])
      // Its end goes into the joint of both wings.
      const ends = size * (v ? mix(0.67, 1, smooth(0, 0.3, v)) * (1 - 0.96 * v ** 4) : 0.36)
      // Thicker than all rows of feathers together, or their roots would show as dashes.
      const up = high * ends * mix(0.02, 0.015, v)
      // Up to its tip, which only becomes slimmer: thinner as well, it would stop amid the outer feathers like a broken stick.
      const out = thick * Math.max(ends, v && 1 - v ** 16) * (0.012 + 0.003 * rows.length)
      const [x, y] = add3(arm(t), [(-along[1] / long) * up, (along[0] / long) * up, 0])
      const middle = (layerOf(0, clamp(t)) + layerOf(rows.length - 1, clamp(t))) / 2
      return {
        at: inPlane(x, y, middle - out),
        weights: weightsAt(x),
        color: dim(color(0, 0), shade),
      }
    },
    { round: true },
  )
  const feathers = rows.flatMap(([count, long], row) =>
    Array.from({ length: count }, (_, i) => {
      const t = (i + 0.5) / count
      const from = bone(t)
      const angle = angleAt(t)
      const length = lengthAt(t, long)
      const way: Vec3 = [Math.cos(angle), Math.sin(angle), 0]
      const side: Vec3 = [-Math.sin(angle), Math.cos(angle), 0]
      const wide = broad * size * mix(0.035, 0.036, t)
      return grid(2, 9, (u, line) => {
        // Lines of points up to its middle let it bend with its neighbours: straight there, they would cut through each other.
        // The others lie on its tip, where it turns by the same angle from each to the next.
        const root = Math.min(1, line * 3)
        const bend = (Math.PI / 2) * Math.max(0, (line * 9 - 3) / 6)
        const v = 0.5 * (root + Math.sin(bend))
        // Those that lie along the wing's arm hang from it, or it would have a saw's edge; their roots are hidden by it.
        const along = smooth(-1, 0.2, angle)
        const shape = mix(mix(0.6, 0.06, along ** 2), Math.cos(bend) ** 1.4, Math.sin((root * Math.PI) / 2))
        // Their tips lie below its edge, or that would end in a square corner.
        const hangs = 0.9 * along * mix(shape, 1, 0.5 * smooth(0, 1, bend))
        const across = ((u - 0.5) * 2 * shape - hangs) * wide
        const [x, y] = add3(add3(from, way, length * v), side, across - 0.05 * length * v * v)
        return {
          at: inPlane(x, y, layerOf(row, t)),
          weights: weightsAt(x),
          // Shade between the feathers and at their roots: all white, they would be one glaring patch. Less at their tips, which
          // stand free: seen from their edges they would be brown thorns.
          color: dim(color(row, v), 0.5 * smooth(0.6, 0, v) + 0.8 * mix(1, 0.3, v ** 2) * Math.abs(u - 0.5)),
        }
      })
    }),
  )
  const surface = join(ridge, ...feathers)
  // Both arms end in it: their blunt ends would stick into each other whenever a wing swings.
  // It reaches deep into her back, which bends away from them when she leans, but is no taller than what is pinned on it.
  const deep = 0.035
  // What is pinned on it is broad above and pointed below: so it lies a little above the middle of both arms.
  const middle = spot(add3(bone(-inner), [0, 0.004 * size, deep - layerOf(0, 0)]), [0, 0, -1], RIGID)
  const knot = map(lump(middle, { size: [0.0135 * size, 0.011 * size, 0.022 * size + deep] }), () => ({
    color: rgb(pinned),
  }))
  return { surface: join(surface, mirror(surface)), knot, chains: [chain, opposite(chain)] }
}
