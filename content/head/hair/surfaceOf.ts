import { DEEPEST, SURFACE_COLUMNS, SURFACE_ROWS } from '../../../src/avatar/models/hairSurface'
import type { HairSurface } from '../../../src/avatar/models/hairSurface'
import { toSocket } from '../shape'
import { blend, clamp, dot, sub } from '../vector'
import type { Point3 } from '../vector'
import type { HairBuilder } from './HairBuilder'
import { MIDDLE, RADIANS, directionOf, hairToSocket, over } from './skull'

/** Things that are pinned on are made for hair that stands this far off the head, mm. */
export const HAIR = 24

const middle = toSocket(MIDDLE)
/** How finely hair is looked at, degrees, how far around a place it counts, and how much more what stands higher, mm. */
const FINE = 5
const AROUND = 0.12
const CRESTS = 4

/** The outermost points, mm from the middle, by their rounded directions. */
class Shell {
  readonly #far = new Map<number, number>()

  add(point: Point3) {
    const [x, y, z] = sub(point, middle)
    const far = Math.hypot(x, y, z)
    const column = Math.floor(Math.atan2(x, z) / RADIANS / FINE)
    const row = Math.floor(Math.asin(y / far) / RADIANS / FINE)
    const key = row * 100 + column
    this.#far.set(key, Math.max(this.#far.get(key) ?? 0, far * 1000))
  }

  *[Symbol.iterator](): Generator<[key: number, way: Point3, far: number]> {
    for (const [key, far] of this.#far) {
      const row = Math.round(key / 100)
      yield [key, directionOf([(key - row * 100 + 0.5) * FINE, (row + 0.5) * FINE]), far]
    }
  }

  at = (key: number) => this.#far.get(key)
}

let mark: Shell | undefined
/** Down to the height of her eyes: below it hair hangs free. */
function markOfHeadwear(): Shell {
  if (mark) return mark
  mark = new Shell()
  for (let azimuth = -180; azimuth < 180; azimuth += 1.5)
    for (let elevation = 0; elevation <= 90; elevation += 1.5) mark.add(hairToSocket(over(azimuth, elevation, HAIR)))
  return mark
}

/** Where the surface of a hair lies; what is tied or stands on it does not count. */
export function surfaceOf(hair: HairBuilder): HairSurface {
  const shell = new Shell()
  const { position } = hair.geometry().attributes
  const index = hair.geometry().index!
  const corner = (i: number): Point3 => {
    const at = index.getX(i)
    return [position!.getX(at), position!.getY(at), position!.getZ(at)]
  }
  for (let i = hair.topEnd; i < hair.shadeStart; i += 3) {
    if (hair.tails.some(({ start, end }) => i >= start && i < end)) continue
    const [a, b, c] = [corner(i), corner(i + 1), corner(i + 2)]
    for (let u = 0; u <= 3; u++) for (let v = 0; v <= 3; v++) shell.add(blend(a, blend(b, c, v / 3), u / 3))
  }
  const heights = [...shell].flatMap(([key, way, far]) => {
    const made = markOfHeadwear().at(key)
    return made ? [[way, far - made] as const] : []
  })
  const bytes = Array.from({ length: SURFACE_COLUMNS * SURFACE_ROWS }, (_, i) => {
    const azimuth = (((i % SURFACE_COLUMNS) + 0.5) / SURFACE_COLUMNS - 0.5) * 360
    const elevation = ((Math.floor(i / SURFACE_COLUMNS) + 0.5) / SURFACE_ROWS) * 90
    const at = directionOf([azimuth, elevation])
    let [sum, all] = [0, 0]
    for (const [way, height] of heights) {
      // Rows are closer together above her.
      const share = Math.exp(-((Math.acos(clamp(dot(at, way), -1, 1)) / AROUND) ** 2)) * Math.hypot(way[0], way[2])
      sum += share * Math.exp(height / CRESTS)
      all += share
    }
    return Math.round(CRESTS * Math.log(sum / all)) - DEEPEST
  })
  return { middle: middle.map((v) => +v.toFixed(4)) as Point3, heights: Buffer.from(bytes).toString('base64') }
}
