import { Quaternion } from 'three'
import type { Object3D } from 'three'
import { addComponent, Component3D, getComponent } from '../../engine/3d/Component3D'
import { findChild } from '../../engine/3d/nodes'

/** Radians by which a thigh turns as it is moved, and how much more at most. */
const FREE = 0.12
const MORE = 0.3

/** Her bones are made without a turn, standing. */
const standing = new Quaternion()

/** From the thigh down. */
interface Leg {
  bones: Object3D[]
  /** The thigh as it was left: a movement that has ended doesn't set it again. */
  left: Quaternion
}

/** In a gown that reaches the floor her steps are small: her knees would push corners into its cloth. */
export class SmallSteps extends Component3D {
  gowned = false
  private legs: Leg[]

  static of(body: Object3D): SmallSteps {
    return getComponent(body, SmallSteps) ?? addComponent(body, new SmallSteps(body))
  }

  constructor(body: Object3D) {
    super()
    this.legs = ['L', 'R'].map((side) => ({
      bones: ['Thigh', 'Calf', 'Knee', 'Foot'].map((name) => findChild(body, `Bip001_${side}_${name}`)!),
      left: new Quaternion(0, 0, 0, 0),
    }))
  }

  /** After the animator, which has been on the body for longer. */
  override onAnimate(): void {
    for (let index = 0; this.gowned && index < this.legs.length; index++) {
      const { bones, left } = this.legs[index]!
      const thigh = bones[0]!.quaternion
      if (thigh.equals(left)) continue
      const angle = standing.angleTo(thigh)
      const beyond = angle - FREE
      const still = beyond > 0 ? 1 - (FREE + MORE * (1 - Math.exp(-beyond / MORE))) / angle : 0
      for (let joint = 0; still && joint < bones.length; joint++) bones[joint]!.quaternion.slerp(standing, still)
      left.copy(thigh)
    }
  }
}
