import { Vector3 } from 'three'
import type { Object3D } from 'three'
import { MathUtil } from '../../core/util/MathUtil'
import { worldPosition } from '../../engine/3d/nodes'

const place = new Vector3()
const before = new Vector3()

const positionOf = (node: Object3D, world: boolean) => (world ? worldPosition(node, place) : place.copy(node.position))

/** A smooth path through nodes of a room, which may move; each stretch between two of them takes the same time. */
export class CatmullRomCurve {
  /** The first and the last node stand here twice. */
  readonly points: readonly Object3D[]

  constructor(nodes: readonly Object3D[]) {
    this.points = [...nodes.slice(0, 1), ...nodes, ...nodes.slice(-1)]
  }

  /** `t` runs from 0 to 1. */
  getPosition(t: number, out: Vector3, world = false): Vector3 {
    const { points } = this
    const segments = points.length - 3
    if (segments <= 0) return points[0] ? out.copy(positionOf(points[0], world)) : out
    const along = MathUtil.clamp01(t) * segments
    const index = Math.min(Math.floor(along), segments - 1)
    const u = along - index
    return out
      .set(0, 0, 0)
      .addScaledVector(positionOf(points[index]!, world), ((2 - u) * u - 1) * u)
      .addScaledVector(positionOf(points[index + 1]!, world), (3 * u - 5) * u * u + 2)
      .addScaledVector(positionOf(points[index + 2]!, world), ((4 - 3 * u) * u + 1) * u)
      .addScaledVector(positionOf(points[index + 3]!, world), (u - 1) * u * u)
      .multiplyScalar(0.5)
  }

  /** Of the straight lines from node to node. */
  getLength(world = false): number {
    let length = 0
    for (let index = 2; index < this.points.length - 1; index++) {
      before.copy(positionOf(this.points[index - 1]!, world))
      length += before.distanceTo(positionOf(this.points[index]!, world))
    }
    return length
  }
}
