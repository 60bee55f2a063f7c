import { type Object3D, Vector3 } from 'three'
import { getAngles, setAngles, setWorldPosition, worldPosition } from '../../engine/3d/nodes'

interface Access {
  get(node: Object3D, out: Vector3): Vector3
  set(node: Object3D, x: number, y: number, z: number): void
}

const place = new Vector3()

/** The vectors of a 3D node by name; angles are degrees, and "position" lies in the world. */
export const vec3Props = {
  localScale: { get: (node, out) => out.copy(node.scale), set: (node, x, y, z) => node.scale.set(x, y, z) },
  localPosition: { get: (node, out) => out.copy(node.position), set: (node, x, y, z) => node.position.set(x, y, z) },
  localRotationEuler: { get: getAngles, set: setAngles },
  position: { get: worldPosition, set: (node, x, y, z) => setWorldPosition(node, place.set(x, y, z)) },
} satisfies Record<string, Access>
export type Vec3Prop = keyof typeof vec3Props
