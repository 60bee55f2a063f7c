import { type Camera, type Object3D, Vector3 } from 'three'
import type { Point } from '../../engine/2d/Node'
import { worldPosition } from '../../engine/3d/nodes'
import { spaces } from '../../ui/toolkit/spaces'

const place = new Vector3()

/** Where a node of a room is seen on the stage. */
export function screenPoint(node: Object3D, camera: Camera, out: Point = { x: 0, y: 0 }): Point {
  return spaces.worldToScreen(camera, worldPosition(node, place), out)
}
