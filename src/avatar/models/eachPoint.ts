import { Vector3 } from 'three'
import type { BufferGeometry, Mesh } from 'three'

/** Triangles as a model was made. */
export interface Surface {
  position: BufferGeometry['attributes'][string]
  index: ArrayLike<number>
}

export const surfaceOf = ({ geometry }: Mesh): Surface => ({
  position: geometry.attributes.position!,
  index: geometry.index!.array,
})

const [a, b, c] = [new Vector3(), new Vector3(), new Vector3()]

/**
 * Goes over a surface in steps of some metres, wherever a triangle has a corner that is near and a part between two
 * heights.
 */
export function eachPoint(
  { position, index }: Surface,
  step: number,
  near: (x: number, y: number, z: number) => boolean,
  visit: (x: number, y: number, z: number) => void,
  [low, high]: [number, number] = [-Infinity, Infinity],
): void {
  const isNear = new Uint8Array(position.count)
  for (let i = 0; i < isNear.length; i++) {
    a.fromBufferAttribute(position, i)
    if (!near(a.x, a.y, a.z)) continue
    isNear[i] = 1
    visit(a.x, a.y, a.z)
  }
  for (let i = 0; i < index.length; i += 3) {
    if (!isNear[index[i]!] && !isNear[index[i + 1]!] && !isNear[index[i + 2]!]) continue
    a.fromBufferAttribute(position, index[i]!)
    b.fromBufferAttribute(position, index[i + 1]!)
    c.fromBufferAttribute(position, index[i + 2]!)
    if ((a.y < low && b.y < low && c.y < low) || (a.y > high && b.y > high && c.y > high)) continue
    b.sub(a)
    c.sub(a)
    const steps = Math.ceil(Math.max(b.length(), c.length()) / step)
    // Its corners are noted already.
    for (let u = 0; u < steps; u++)
      for (let v = u ? 0 : 1; v <= steps - u && v < steps; v++) {
        const p = u / steps
        const q = v / steps
        visit(a.x + b.x * p + c.x * q, a.y + b.y * p + c.y * q, a.z + b.z * p + c.z * q)
      }
  }
}
