import type { BufferGeometry } from 'three'
import { COLUMNS, FREE, ROWS } from '../../../src/avatar/models/hatRoom'
import type { HatRoom } from '../../../src/avatar/models/hatRoom'
import { MIDDLE } from '../hair/skull'
import { lowered, ring, toSocket } from '../shape'
import { blend, clamp, dot, sub } from '../vector'
import type { Point3 } from '../vector'

/** Hair keeps this far from the inside of the hat, mm. */
const AIR = 3
/** So far below its rim, as an angle, hair swells in a round, and soon hangs free. */
const RIM = 0.06
const FLARE = 0.34
const FREE_BELOW = 0.35
/** Surfaces are looked at in points this close together, metres. */
const STEP = 0.004

/** A hat is looked at this much more finely than its room is told: a steep side lies far from its cell's middle. */
const FINE = 3

const middle = toSocket(MIDDLE)
const cells = (columns: number, rows: number) =>
  Array.from({ length: columns * rows }, (_, i): Point3 => {
    const azimuth = (((i % columns) + 0.5) / columns - 0.5) * Math.PI * 2
    const elevation = ((Math.floor(i / columns) + 0.5) / rows - 0.5) * Math.PI
    const wide = Math.cos(elevation)
    return [Math.sin(azimuth) * wide, Math.sin(elevation), Math.cos(azimuth) * wide]
  })
const CELLS = cells(COLUMNS, ROWS)
const FINE_CELLS = cells(COLUMNS * FINE, ROWS * FINE)

/** The direction in which a point lies, and how far away, mm. */
function look(point: Point3, fine = 1): [cell: number, far: number] {
  const [columns, rows] = [COLUMNS * fine, ROWS * fine]
  const [x, y, z] = sub(point, middle)
  const far = Math.hypot(x, y, z)
  const column = Math.floor((Math.atan2(x, z) / Math.PI / 2 + 0.5) * columns) % columns
  const row = Math.min(rows - 1, Math.floor((Math.asin(y / far) / Math.PI + 0.5) * rows))
  return [row * columns + column, far * 1000]
}

let skull: Uint8Array | undefined
function skullRoom(): Uint8Array {
  if (skull) return skull
  skull = new Uint8Array(COLUMNS * ROWS)
  for (let t = 0; t <= 1; t += 0.01) {
    for (let angle = -180; angle < 180; angle += 3) {
      const [x, y, z] = ring(t, (angle * Math.PI) / 180)
      const [cell, far] = look(toSocket([x, lowered(y), z]))
      skull[cell] = Math.max(skull[cell]!, far)
    }
  }
  return skull
}

/**
 * What a hat leaves for hair; `geometry` is the hat in metres from the head socket. What lies below `lowest` is pinned
 * on the hair, which stays where it is there.
 */
export function roomOf(geometry: BufferGeometry, lowest = -Infinity): HatRoom {
  const nearest = new Float32Array(FINE_CELLS.length).fill(Infinity)
  const { position } = geometry.attributes
  const corner = (i: number): Point3 => {
    const at = geometry.index!.getX(i)
    return [position!.getX(at), position!.getY(at), position!.getZ(at)]
  }
  for (let i = 0; i < geometry.index!.count; i += 3) {
    const [a, b, c] = [corner(i), corner(i + 1), corner(i + 2)]
    if (Math.min(a[1], b[1], c[1]) < lowest) continue
    const steps = Math.ceil(Math.max(...[sub(a, b), sub(b, c), sub(c, a)].map((edge) => Math.hypot(...edge))) / STEP)
    for (let u = 0; u <= steps; u++) {
      for (let v = 0; v <= steps; v++) {
        const [cell, far] = look(blend(a, blend(b, c, v / steps), u / steps), FINE)
        nearest[cell] = Math.min(nearest[cell]!, far)
      }
    }
  }
  const limits = CELLS.map((way) => {
    let limit = FREE
    nearest.forEach((far, i) => {
      if (far >= limit) return
      const apart = Math.acos(clamp(dot(way, FINE_CELLS[i]!), -1, 1))
      const swollen = FLARE * Math.sqrt(Math.max(0, apart - RIM)) + 4 * Math.max(0, apart - FREE_BELOW) ** 2
      limit = Math.min(limit, far * (1 + swollen) - AIR)
    })
    return limit
  })
  const text = (bytes: Uint8Array) => Buffer.from(bytes).toString('base64')
  return { middle, skull: text(skullRoom()), hat: text(Uint8Array.from(limits)) }
}
