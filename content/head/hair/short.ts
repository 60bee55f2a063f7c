import { add, clamp, cross, dot, mix, scatter, smooth, sub, unit } from '../vector'
import type { HairBuilder } from './HairBuilder'
import { addFan, partOf, skinOf } from './fan'
import { RADIANS, directionOf, flow, hairline, outward, over } from './skull'

export interface LayerOptions {
  /** How far the tips stand off the head, mm. */
  spread?: number
  /** Turns the tips sideways, degrees. */
  twist?: number
}

/**
 * Layers from the nape up: where each grows and ends at the back, where it begins beside the face, its height, and its locks.
 * One broad lock over her ear would look like a flap of skin.
 */
const LAYERS: [from: number, to: number, face: number, off: number, locks: number][] = [
  [52, -79, 64, 4, 25],
  [88, -12, 30, 9, 26],
]

/** Where the lower one parts into its points (in locks): single beside her ears, broad at the nape. */
const FEATHERS = [0, 1, 2, 3, 5, 7, 9, 11, 14, 16, 18, 20, 22, 23, 24, 25]
/** The upper one: of single broad locks it would be an artichoke. */
const TOP_FEATHERS = [0, 1, 3, 5, 6, 8, 10, 12, 14, 16, 18, 20, 21, 23, 25, 26]

/** Short hair in layers, the upper ones over the lower ones. */
export function addLayers(hair: HairBuilder, { spread = 3, twist = 16 }: LayerOptions) {
  LAYERS.forEach(([from, to, face, off, locks], layer) => {
    const skin = skinOf((across) => {
      const azimuth = mix(face, 360 - face, across)
      // Cut short before her ears and above them, and long right behind: half an ear under hair would look like a scar.
      const away = 180 - Math.abs(180 - (azimuth + twist * 0.6))
      const behind = smooth(95, 114, away)
      // Down to the hairline: lower, it would hang free, as a thorn under her jaw.
      const tip = mix(Math.max(to, -30 + 22 * layer), Math.max(to, hairline(away) + 2), behind)
      return flow(
        [azimuth - twist * 0.4, from],
        [azimuth + twist * 0.6, tip],
        // The upper tips lie down on the lower layer: from in front they would stand off as thorns.
        // At her nape the skin lies lower than the skull, and they would hang free.
        [off - 4, off, layer ? off - 1 : off, layer ? 6.5 : off + spread * 0.5 - 10 * smooth(116, 148, away)],
        9,
      )
    })
    /** Whether a lock ends at her nape, where long points would be fangs, and darker ones: pale hair would melt into her neck. */
    const atNape = (lock: number) => (layer ? 0 : smooth(3, 5, Math.min(lock, locks - 1 - lock)))
    const parts = layer ? TOP_FEATHERS : FEATHERS
    addFan(hair, skin, {
      locks,
      columns: layer ? 2 : 3,
      steps: 27,
      relief: layer ? [2, 3, 3.5, 3] : [2, 3, 3.5, 2.4, 0.3],
      taper: layer ? 0.36 : 0.3,
      late: (lock) => (layer ? 2 : mix(2.6, 3.4, atNape(lock))),
      parts,
      endOf: (lock) => 1 - (layer ? 0.16 : 0.06) * scatter(partOf(parts, lock), layer),
      shade: (lock, down) =>
        (0.96 + 0.06 * scatter(lock, layer)) * mix(1, 0.88, atNape(lock) * smooth(0.5, 0.95, down)),
      outward,
    })
  })
}

/** Puffs of wool: how many there would be all round her head, and their radius there, mm. */
const PUFFS = 54
const PUFF = 35
/** How far from the middle of her head the wool is, mm. */
const FLEECE = 112

/** Woolly hair: one fleece of soft puffs, round at its edge. */
export function addWool(hair: HairBuilder) {
  const puffs = Array.from({ length: PUFFS }, (_, i) => {
    const up = Math.asin(1 - (2 * (i + 0.5)) / PUFFS) / RADIANS
    return { way: directionOf([i * 137.5 + 16 * scatter(i), up]), radius: PUFF * (0.86 + 0.3 * scatter(i, 5)) }
  })
  /** In front it ends over the fringe, then over her ears and above the nape. */
  const edge = (azimuth: number) => {
    const away = Math.abs(azimuth)
    return mix(54, -20, smooth(20, 84, away)) - 36 * smooth(92, 140, away)
  }
  const height = (azimuth: number, elevation: number) => {
    const way = directionOf([azimuth, elevation])
    const high = puffs.map(({ way: middle, radius }) => {
      const apart = FLEECE * Math.acos(clamp(dot(way, middle), -1, 1))
      return Math.sqrt(Math.max(0, radius ** 2 - apart ** 2))
    })
    return Math.max(...high)
  }
  const [columns, rows] = [96, 40]
  const place = (azimuth: number, down: number) => {
    const low = edge(azimuth > 180 ? azimuth - 360 : azimuth)
    const elevation = mix(90, low, down)
    const rim = Math.sqrt(1 - clamp(1 - ((elevation - low) * 1.95) / 26) ** 2)
    return over(azimuth, elevation, mix(2, 6 + height(azimuth, elevation), rim))
  }
  hair.sheet(columns, rows, (column, row) => {
    const [azimuth, down] = [180 + (column / columns) * 360, row / rows]
    const around = sub(place(azimuth + 1, Math.max(down, 0.01)), place(azimuth - 1, Math.max(down, 0.01)))
    const below = sub(place(azimuth, Math.min(1, down + 0.006)), place(azimuth, Math.max(0, down - 0.006)))
    const point = place(azimuth, down)
    const low = edge(azimuth > 180 ? azimuth - 360 : azimuth)
    const out = down > 0.01 ? unit(cross(below, around)) : outward(point)
    const deep = smooth(PUFF * 0.8, 10, height(azimuth, mix(90, low, down)))
    return {
      point,
      normal: unit(add(out, outward(point), 0.5)),
      across: 0.5,
      // Lighter above, darker below and in between.
      down: 0.5 - 0.13 * out[1] + 0.06 * deep,
      shade: mix(1, 0.8, deep),
      swing: [],
    }
  })
}
