import type { Object3D } from 'three'
import { MathUtil } from '../../core/util/MathUtil'
import { addComponent, Component3D, getComponent } from '../../engine/3d/Component3D'
import { findChild } from '../../engine/3d/nodes'

/**
 * As soon as she turns, her cheek or her hair hides her farther ear, and what hangs from it would hover beside her jaw or
 * her neck: it is left out there. Cameras stand before a room, at the end of its z axis.
 */
export class FarEarring extends Component3D {
  private left: Object3D
  private right: Object3D

  static on(earrings: Object3D): void {
    const [left, right] = ['l', 'r'].map((side) => findChild(earrings, `ershi_${side}_1`))
    if (left && right && !getComponent(earrings, FarEarring)) addComponent(earrings, new FarEarring(left, right))
  }

  constructor(left: Object3D, right: Object3D) {
    super()
    this.left = left
    this.right = right
  }

  override onLateUpdate(): void {
    const { elements } = this.owner.matrixWorld
    // Her hair reaches further round than her cheek.
    const [aside, hidden] = [elements[2]!, elements[10]! < 0 ? 0.15 : 0.3]
    this.left.scale.setScalar(seen(-aside - hidden))
    this.right.scale.setScalar(seen(aside - hidden))
  }
}

/** Soon gone, for a small one would look odd; never quite nothing, or it would lose its turn. */
const seen = (beyond: number) => Math.max(0.001, 1 - MathUtil.clamp01(beyond / 0.05))
