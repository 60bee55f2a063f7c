import { add3, cross3, dot3 } from '../../doll'
import type { Vec3 } from '../../doll'

/** Where a line goes through a triangle: how far along it, and the shares of the second and third corner there. */
export function crossing(a: Vec3, b: Vec3, c: Vec3, from: Vec3, way: Vec3) {
  const [ab, ac, toFrom] = [add3(b, a, -1), add3(c, a, -1), add3(from, a, -1)]
  const across = cross3(way, ac)
  const det = dot3(ab, across)
  if (Math.abs(det) < 1e-12) return undefined
  const u = dot3(toFrom, across) / det
  const turned = cross3(toFrom, ab)
  const v = dot3(way, turned) / det
  return u < 0 || v < 0 || u + v > 1 ? undefined : { far: dot3(ac, turned) / det, u, v }
}
