import { Quaternion, Vector3 } from 'three'
import type { Object3D } from 'three'
import { addComponent, Component3D, getComponent } from '../../engine/3d/Component3D'
import { findChild } from '../../engine/3d/nodes'

/** Radians by which her legs turn as they are moved, and how much more a thigh does at most, and a shin that is kicked back. */
const FREE = 0.12
const MORE = { thigh: 0.3, shin: 0.12 }
/** Her gown may sink so far when she bends her knees, metres: its hem hangs as high above the floor. */
const SINKS = 0.01

/** Her bones are made without a turn, standing. */
const standing = new Quaternion()
const [turned, tilt] = [new Quaternion(), new Quaternion()]
const [knee, ankle, ahead] = [new Vector3(), new Vector3(), new Vector3()]
const ASIDE = new Vector3(1, 0, 0)

/** From the thigh down. */
type Leg = [thigh: Object3D, calf: Object3D, foot: Object3D, knee: Object3D, toe: Object3D]

/** How far below her hips the ankle is; `turned` tells how the calf is turned then. */
function ankleDepth([thigh, calf, foot]: Leg): number {
  knee.copy(calf.position).applyQuaternion(thigh.quaternion)
  ankle.copy(foot.position).applyQuaternion(turned.multiplyQuaternions(thigh.quaternion, calf.quaternion))
  return -knee.y - ankle.y
}

/** The same if her foot stood flat where its toes are; `ahead` tells where these lie from the ankle. */
function toeDepth(leg: Leg): number {
  const [, , foot, , toe] = leg
  const depth = ankleDepth(leg)
  ahead.copy(toe.position).applyQuaternion(turned.multiply(foot.quaternion))
  return toe.position.y + depth - ahead.y
}

/** A heel that is lifted less high lets her toes down, which would sink into the floor: so far they are raised again. */
function levelFoot([, , foot, , toe]: Leg, sunk: number): void {
  if (sunk <= 0) return
  const forward = Math.atan2(Math.sign(ahead.z) * Math.hypot(ahead.x, ahead.z), -ahead.y)
  const angle = Math.acos(Math.min(1, (-ahead.y - sunk) / ahead.length())) - forward
  foot.quaternion.multiply(tilt.setFromAxisAngle(ASIDE, -angle))
  const bent = standing.angleTo(toe.quaternion)
  if (bent > 0) toe.quaternion.slerp(standing, Math.min(1, angle / bent))
}

/** The share by which a leg is held back that is turned by an angle. */
function heldBack(angle: number, more: number): number {
  const beyond = angle - FREE
  return beyond > 0 ? 1 - (FREE + more * (1 - Math.exp(-beyond / more))) / angle : 0
}

/**
 * In a gown that reaches the floor her steps are small: her knees would push corners into its cloth, and a foot that is
 * kicked back would come out through it.
 */
export class SmallSteps extends Component3D {
  private gowned = false
  private pelvis: Object3D
  private legs: Leg[]
  /** Her thighs as they were left: a movement that has ended doesn't set them again. */
  private left = [new Quaternion(0, 0, 0, 0), new Quaternion(0, 0, 0, 0)]

  static of(body: Object3D): SmallSteps {
    return getComponent(body, SmallSteps) ?? addComponent(body, new SmallSteps(body))
  }

  constructor(body: Object3D) {
    super()
    this.pelvis = findChild(body, 'Bip001_Pelvis')!
    this.legs = ['L', 'R'].map(
      (side) =>
        ['Thigh', 'Calf', 'Foot', 'Knee', 'Toe'].map((name) => findChild(body, `Bip001_${side}_${name}`)!) as Leg,
    )
  }

  wear(gown: boolean): void {
    this.gowned = gown
    if (!gown) this.pelvis.position.y = 0
  }

  /** After the animator, which has been on the body for longer. */
  override onAnimate(): void {
    if (!this.gowned || this.legs.every(([thigh], side) => thigh.quaternion.equals(this.left[side]!))) return
    const before = this.reach()
    const floor = Math.max(before, ...this.legs.map(toeDepth))
    for (let side = 0; side < this.legs.length; side++) {
      const leg = this.legs[side]!
      ankleDepth(leg)
      const kicked = Math.atan2(-ankle.z, -ankle.y)
      const still = Math.max(heldBack(standing.angleTo(leg[0].quaternion), MORE.thigh), heldBack(kicked, MORE.shin))
      for (let joint = 0; still && joint < leg.length; joint++) leg[joint]!.quaternion.slerp(standing, still)
      this.left[side]!.copy(leg[0].quaternion)
    }
    // On straighter legs she stands higher.
    const higher = (this.pelvis.position.y = Math.max(0, this.reach() - before - SINKS))
    for (const leg of this.legs) levelFoot(leg, toeDepth(leg) - higher - floor)
  }

  /** How far below her hips the lower foot is. */
  private reach(): number {
    return Math.max(0, ...this.legs.map(ankleDepth))
  }
}
