import type { BufferGeometry } from 'three'
import { ball, bend, blend, clamp, join, paint, project, put, surface } from '../kit'
import type { Point, Tone } from '../kit'
import { petal } from './plants'

interface DrapeOptions {
  height: number
  /** Left and right border from the top (0) to the hem (1). */
  edge: (down: number) => [left: number, right: number]
  folds?: number
  depth?: number
  light: Tone
  shade: Tone
  columns?: number
  rows?: number
}

/** Hanging cloth. Its folds keep their number, so they get tighter where it is gathered. */
export function drape(options: DrapeOptions): BufferGeometry {
  const { height, edge, folds = 7, depth = 0.05, light, shade, columns = 42, rows = 13 } = options
  const fold = (u: number, v: number) => Math.sin(u * folds * 2 * Math.PI + Math.sin(v * 3 + u * 9) * 0.3)
  const cloth = surface(columns, rows, (u, v) => {
    const down = 1 - v
    const [left, right] = edge(down)
    const loose = 0.6 + 0.4 * Math.min(1, Math.abs(right - left) / 0.3)
    return [left + (right - left) * u, -down * height, fold(u, v) * depth * (0.55 + 0.45 * down) * loose]
  })
  return paint(cloth, (_x, _y, _z, u, v) => blend(shade, light, 0.5 + 0.5 * fold(u, v)))
}

interface SkirtOptions {
  light?: Tone
  shade?: Tone
  folds?: number
  flare?: number
  rows?: number
}

/** A ruffle round an ellipse, down to the floor: it hides the legs of tables, stools and beds. */
export function skirt(rx: number, rz: number, height: number, options: SkirtOptions = {}): BufferGeometry {
  const { light = '#FFC9DD', shade = '#F193B8', folds = 26, flare = 0.12, rows = 5 } = options
  const fold = (u: number) => Math.sin(u * folds * 2 * Math.PI)
  const cloth = surface(folds * 5, rows, (u, v) => {
    const angle = u * 2 * Math.PI
    const down = 1 - v
    const wide = 1 + flare * down * down + fold(u) * 0.035 * (0.3 + down)
    const bottom = 0.006 + Math.abs(fold(u * 0.5)) * 0.012
    return [Math.sin(angle) * rx * wide, bottom + (height - bottom) * v, Math.cos(angle) * rz * wide]
  })
  // A white hem so near the floor lay in its shadow and looked dirty.
  return paint(cloth, (_x, _y, _z, u, v) => blend(shade, light, v < 0.1 ? 1 : 0.5 + 0.5 * fold(u)))
}

export function bow(size: number, light: Tone = '#F9669D', dark: Tone = '#DB3B7C', sides = 12): BufferGeometry {
  const loop = (side: number) =>
    put(
      paint(
        bend(ball([0.5, 0.3, 0.16], light, sides), (x, y, z) => [x + 0.5, y * (0.35 + 0.9 * clamp(x + 0.5)), z]),
        (x) => blend(dark, light, clamp(x * 1.6)),
      ),
      { scale: [size * side, size, size] },
    )
  const tail = (side: number) =>
    put(petal(size * 0.95, size * 0.4, { from: dark, to: light, curl: 0.2, tip: 0.5 }), {
      turn: [0, 0, Math.PI + side * 0.45],
    })
  return join(loop(1), loop(-1), tail(1), tail(-1), ball([0.13 * size, 0.15 * size, 0.14 * size], dark, 8))
}

/**
 * Lace along a line, as one scallop from place to place: it hangs from `points` to `hem`. Wants a tile with holes.
 */
export function lace(points: Point[], hem: Point[]): BufferGeometry {
  const scallops = points.slice(1).map((right, i) =>
    surface(1, 1, (u, v) => {
      const [near, far] = v ? [points[i], right] : [hem[i], hem[i + 1]]
      return u ? far : near
    }),
  )
  return join(scallops)
}

const RUG_SIDES = 64

/** A round carpet. Its picture lies on it as seen from above. */
export function roundRug(radius: number, at: Point): BufferGeometry {
  const disc = surface(RUG_SIDES, 3, (u, v) => onRim(radius * (1 - v), u, at))
  return project(disc, 'above')
}

const onRim = (radius: number, u: number, [x, y, z]: Point): Point => {
  const a = u * 2 * Math.PI
  return [x + Math.cos(a) * radius, y, z - Math.sin(a) * radius]
}

/** The border of a round carpet: lace towards the viewer, and a plain band behind, where holes would be mere dashes. */
export function rugBorder(radius: number, width: number, at: Point): { lace: BufferGeometry; band: BufferGeometry } {
  const line = (from: number, to: number, far: number, down: number) =>
    Array.from({ length: (to - from) * RUG_SIDES + 1 }, (_, i) =>
      onRim(radius + far, from + i / RUG_SIDES, [at[0], at[1] - down, at[2]]),
    )
  // The upper edge lies under the carpet.
  const ring = (from: number, to: number, out: number) =>
    lace(line(from, to, -0.013, 0.002), line(from, to, out, 0.008))
  return { lace: ring(0.4375, 1.0625, width), band: paint(ring(0.0625, 0.4375, width * 0.6), '#FFF9FD') }
}
