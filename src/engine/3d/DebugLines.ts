import { BufferAttribute, BufferGeometry, LineBasicMaterial, LineSegments } from 'three'
import type { Color, Object3D, Vector3 } from 'three'
import { destroyNode } from './nodes'

/** Lines that one object can hold. */
const LIMIT = 65536

const drawn = new WeakMap<Object3D, DebugLines>()

/** Coloured lines in a room, for the developers. */
export class DebugLines {
  readonly object: LineSegments<BufferGeometry, LineBasicMaterial>
  private count = 0

  /** New lines for a node, in place of its old ones; they stand in the room and do not move with the node. */
  static on(node: Object3D): DebugLines {
    const old = drawn.get(node)?.object
    if (old) {
      destroyNode(old)
      old.geometry.dispose()
    }
    const lines = new DebugLines()
    drawn.set(node, lines)
    let root = node
    while (root.parent) root = root.parent
    root.add(lines.object)
    return lines
  }

  private constructor() {
    const geometry = new BufferGeometry()
    for (const name of ['position', 'color']) {
      geometry.setAttribute(name, new BufferAttribute(new Float32Array(LIMIT * 6), 3))
    }
    this.object = new LineSegments(geometry, new LineBasicMaterial({ vertexColors: true, depthTest: false }))
    this.object.frustumCulled = false
  }

  draw(from: Vector3, to: Vector3, color: Color): void {
    if (this.count >= LIMIT) return
    const { geometry } = this.object
    const { position, color: colors } = geometry.attributes as Record<string, BufferAttribute>
    const at = this.count++ * 2
    position!.setXYZ(at, from.x, from.y, from.z)
    position!.setXYZ(at + 1, to.x, to.y, to.z)
    for (const vertex of [at, at + 1]) colors!.setXYZ(vertex, color.r, color.g, color.b)
    geometry.setDrawRange(0, this.count * 2)
  }
}
