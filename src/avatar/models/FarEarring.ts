import type { Object3D } from 'three'
import { MathUtil } from '../../core/util/MathUtil'
import { addComponent, Component3D, getComponent } from '../../engine/3d/Component3D'
import { findChild } from '../../engine/3d/nodes'

const SIDES = [
  ['ershi_l_1', 1],
  ['ershi_r_1', -1],
] as const

/**
 * Seen from behind, hair hides her farther ear, and what hangs from it would hover beside her neck: it is left out there.
 * Cameras stand before a room, at the end of its z axis.
 */
export class FarEarring extends Component3D {
  static on(earrings: Object3D): void {
    if (findChild(earrings, SIDES[0][0]) && !getComponent(earrings, FarEarring))
      addComponent(earrings, new FarEarring())
  }

  override onLateUpdate(): void {
    const { elements } = this.owner.matrixWorld
    const [aside, ahead] = [elements[2]!, elements[10]!]
    for (const [name, side] of SIDES) {
      const far = MathUtil.clamp01((-side * aside - 0.15) / 0.2) * MathUtil.clamp01((-ahead - 0.05) / 0.2)
      findChild(this.owner, name)?.scale.setScalar(Math.max(0.001, 1 - far))
    }
  }
}
