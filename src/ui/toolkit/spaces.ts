import { type Camera, type Object3D, type OrthographicCamera, Ray, Vector3 } from 'three'
import type { Node, Point } from '../../engine/2d/Node'
import { stage } from '../../engine/2d/Stage'
import { viewportPointToRay, viewportToOrthographic, worldToViewport } from '../../engine/3d/cameras'
import { temporaries } from './temporaries'
import type { Vec3Prop } from './vec3Props'
import { vec3Props } from './vec3Props'

/** Points between the spaces of nodes, the stage, the canvas and cameras. "Global" is the stage. */
export const spaces = {
  /** Changes a point of the first node's space into one of the second's. */
  local2local<P extends Point>(fromNode: Node, toNode: Node, point: P = { x: 0, y: 0 } as P): P {
    return toNode.globalToLocal(fromNode.localToGlobal(point))
  },

  /** Where the node stands on the stage, or in the space of an ancestor. */
  getSelfGlobalPos<P extends Point>(node: Node, out: P = { x: 0, y: 0 } as P, ancestor: Node | null = null): P {
    if (!node.parent) return out
    out.x = node.x
    out.y = node.y
    return node.parent.localToGlobal(out, ancestor)
  },

  /** The place in the camera's scene, at z = 0, that appears at a point of the stage. */
  global2camera(point: Readonly<Point>, orthoCamera: OrthographicCamera, out = new Vector3()): Vector3 {
    return viewportToOrthographic(orthoCamera, point.x * stage.clientScaleX, point.y * stage.clientScaleY, out)
  },

  node2camera(node: Node, orthoCamera: OrthographicCamera, out = new Vector3()): Vector3 {
    return spaces.global2camera(spaces.getSelfGlobalPos(node, temporaries.point_temp), orthoCamera, out)
  },

  /** Where a place of a 3D scene appears on the stage. */
  worldToScreen<P extends Point>(camera: Camera, worldPos: Vector3, out: P): P {
    const place = worldToViewport(camera, worldPos, temporaries.vec3_temp)
    out.x = place.x / stage.clientScaleX
    out.y = place.y / stage.clientScaleY
    return out
  },

  /** From the stage to device pixels of the canvas. */
  convertScreenToCanvas<P extends Point>(point: Readonly<Point>, out: P = { x: 0, y: 0 } as P): P {
    out.x = point.x * stage.clientScaleX
    out.y = point.y * stage.clientScaleY
    return out
  },

  /** The line of sight through a point of the stage. */
  screenToRay(point: Readonly<Point>, camera: Camera, ray = new Ray()): Ray {
    return viewportPointToRay(camera, point.x * stage.clientScaleX, point.y * stage.clientScaleY, ray)
  },

  calcRecursiveScale(node: Node): number {
    let scale = 1
    for (let next: Node | null = node; next; next = next.parent) scale *= next.scaleX
    return scale
  },

  setTransformVec3Prop(transform: Object3D, propName: Vec3Prop, x: number, y: number, z: number): void {
    vec3Props[propName].set(transform, x, y, z)
  },
}
