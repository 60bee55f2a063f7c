import { add3, clamp, gradient, grid, join, map, mirror, mix, mixWeights, smooth, trunk, unit } from '../../doll'
import type { Point, Surface, Vec3, Weights } from '../../doll'
import { dim } from './color'
import { crossing } from './crossing'
import { seam } from './edge'
import type { Seam } from './edge'
import type { Skirt } from './Skirt'

/** How far from a seam cloth is looked for, outwards and inwards. */
const REACH = 0.022

interface Hit {
  /** Metres along the way to the outermost cloth. */
  far: number
  weights: Weights
}

/** Where ways out of her body leave the cloth for good. */
export function outermost(over: Surface[], reach = REACH): (from: Vec3, way: Vec3) => Hit | undefined {
  const corners = over.flatMap(({ points, triangles }) =>
    triangles.map((triangle) => triangle.map((i) => points[i]!) as [Point, Point, Point]),
  )
  return (from, way) => {
    let best: Hit | undefined
    for (const [a, b, c] of corners) {
      if (Math.abs(a.at[0] - from[0]) > 0.12 || Math.abs(a.at[1] - from[1]) > 0.12) continue
      const met = crossing(a.at, b.at, c.at, from, way)
      if (!met || Math.abs(met.far) > reach || (best && met.far < best.far)) continue
      const { far, u, v } = met
      const weights =
        u + v < 1e-6 ? a.weights : mixWeights(a.weights, mixWeights(b.weights, c.weights, v / (u + v)), u + v)
      best = { far, weights }
    }
    return best
  }
}

/** How high cloth lies over a place on her skin and right beside it. */
export function heightOver(over: Surface[], beside = 0.006): (at: Vec3, normal: Vec3) => number {
  const hit = outermost(over)
  return (at, normal) => {
    const [x, y, z] = normal
    const ways = [
      [0, 0, 0],
      ...[-beside, beside].flatMap((by) => [
        [by * y, -by * x, 0],
        [0, -by * z, by * y],
      ]),
    ] as Vec3[]
    return Math.max(0, ...ways.map((way) => hit(add3(at, way), normal)?.far ?? 0))
  }
}

export interface LaidOptions {
  /** What is sewn on reaches this far to both sides. */
  wide?: number
  /** Metres over the cloth. */
  out?: number
}

/** An open seam laid on cloth, which it then goes with in every movement. */
export function laidOn(on: Seam, over: Surface[], { wide = 0.01, out = 0.0004 }: LaidOptions = {}): Seam {
  const hit = outermost(over)
  const { knots } = on
  const places = knots.map(({ at, normal, side, weights }) => {
    const hits = [-1, -0.5, 0, 0.5, 1].map((share) => hit(add3(at, side, share * wide), normal))
    const found = hits.filter((one) => one !== undefined)
    return {
      // Off the cloth, on her skin, it stays where it is.
      far: found.length ? Math.max(...found.map(({ far }) => far)) : undefined,
      weights: (hits[2] ?? found[0])?.weights ?? weights,
    }
  })
  const known = places.map(({ far }, i) => {
    if (far !== undefined) return far
    const near = places.map((one, j) => [Math.abs(j - i), one.far] as const).filter((one) => one[1] !== undefined)
    return near.sort((a, b) => a[0] - b[0])[0]?.[1] ?? 0
  })
  const at = (list: number[], i: number) => list[Math.min(list.length - 1, Math.max(0, i))]!
  // It spans hollows, and climbs on a pocket's edge or on another strap in time.
  const crests = known.map((_, i) => Math.max(...[-1, 0, 1].map((by) => at(known, i + by))))
  const eased = crests.map((far, i) => mix(far, (at(crests, i - 1) + at(crests, i + 1)) / 2, 0.5))
  const points = knots.map(({ at: place, normal }, i) => ({
    // On the crest of her shoulder it would cut a corner, and cloth would come through.
    at: add3(place, normal, Math.max(eased[i]!, known[i]!) + out + 0.0018 * smooth(0.3, 0.8, normal[1])),
    normal,
    weights: places[i]!.weights,
  }))
  return seam(points, on.long / (knots.length - 1), { closed: on.closed, ease: 1 })
}

/** A flat trim laid on cloth point by point: it follows every curve of that, and goes with it. */
export function trimOn(trim: Surface, over: Surface[], out = 0.0018): Surface {
  const hit = outermost(over)
  return map(trim, ({ at }) => {
    const way = gradient(trunk, at)
    const cloth = hit(at, way)
    return cloth ? { at: add3(at, way, cloth.far + out), weights: cloth.weights } : {}
  })
}

/** The free edge of an apron: down one side, round below and up the other. */
function apronRim(apron: Skirt, step = 0.0075): Seam {
  const [from, to] = apron.options.between!
  const points = Array.from({ length: 81 }, (_, i) => {
    const t = (i / 80) * 3 - 1
    const down = t < 0 ? 1 + t : t > 1 ? 2 - t : 1
    const { at, weights } = apron.at(mix(to - 0.005, from + 0.005, clamp(t, 0, 1)), Math.max(0.03, down), 0.0006)
    return { at, normal: [at[0], 0.02, at[2]] as Vec3, weights }
  })
  return seam(points, step, { closed: false })
}

/**
 * The frill along the free edge of a skirt's apron: it comes out from under that and falls to the skirt. On a level with
 * it, it would stand off, and beside her the skirt would show between the two in red and white teeth.
 */
export function apronFrill(apron: Skirt, skirt: Surface, { width = 0.0135, wave = 0.004, out = 0.0025 } = {}): Surface {
  const { knots } = apronRim(apron)
  const hit = outermost([skirt], 0.03)
  const steps = knots.length - 1
  const waves = Math.floor(steps / 5) * 2 * Math.PI
  return grid(steps, 3, (u, v) => {
    const { at: edge, side, weights } = knots[Math.round(u * steps)]!
    const up = Math.sin(u * waves)
    const narrow = Math.min(1, Math.sin(Math.PI * u) * 2.5)
    const at = add3(edge, side, mix(0.002, -width * narrow * (1 + 0.12 * up), v))
    const way = unit([at[0], 0, at[2]])
    const cloth = hit(at, way)
    const fall = smooth(0, 0.7, v)
    // Only where it runs down: at a corner it would stand out beside her.
    const off = mix(0.0025, out, narrow * smooth(0.8, 0.4, Math.abs(side[1])))
    const far = mix(-0.003, (cloth?.far ?? 0) + off, fall) + 0.5 * wave * v * narrow * (1 + up)
    return {
      at: add3(at, way, far),
      weights: cloth ? mixWeights(weights, cloth.weights, fall) : weights,
      color: dim([1, 1, 1], 0.55 * (1 - up) * (0.35 + 0.65 * v)),
    }
  })
}

/** A frill beside an apron lies on the folds of the skirt and goes with them: they would cut it into shreds. */
export function overFolds(trim: Surface, skirt: Surface, out = 0.0045): Surface {
  const hit = outermost([skirt], 0.03)
  return map(trim, ({ at, weights }) => {
    const way = unit([at[0], 0, at[2]])
    const cloth = hit(at, way)
    if (!cloth) return {}
    return { at: add3(at, way, Math.max(0, cloth.far + out)), weights: mixWeights(weights, cloth.weights, 0.5) }
  })
}

/** Straps over both shoulders, each laid on the cloth; where they cross, the right one lies on the left one. */
export function strapsOn(on: Seam, over: Surface[], sew: (on: Seam) => Surface, options?: LaidOptions): Surface {
  const left = sew(laidOn(on, over, options))
  return join(left, mirror(sew(laidOn(on, [...over, mirror(left)], options))))
}
