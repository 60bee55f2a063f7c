import { Mesh, PlaneGeometry } from 'three'
import type { Material } from 'three'

/** A flat picture that faces +z, towards a camera that it hangs on; pictures stand upright on it. */
export function makePlane(width: number, height: number, material: Material, columns = 1, rows = 1): Mesh {
  const geometry = new PlaneGeometry(width, height, columns, rows)
  const places = geometry.attributes.uv!
  for (let index = 0; index < places.count; index++) places.setY(index, 1 - places.getY(index))
  return new Mesh(geometry, material)
}
