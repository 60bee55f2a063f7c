import { Vector3 } from 'three'
import type { Object3D, Quaternion } from 'three'

/**
 * An arm's joints, and the radius of its sleeve up to the next one, metres: some are puffed at the shoulder. `sideways`
 * tells how much of the way out leads to the side on which the hair hangs: a forearm may pass on either.
 */
const JOINTS = [
  { name: 'UpperArm', radius: 0.057, sideways: 6 },
  { name: 'Forearm', radius: 0.035, sideways: 0 },
  { name: 'Hand', radius: 0, sideways: 0 },
]

/** How much of the way out of a lifted arm leads to her neck: there hair slips off her shoulder on to her chest. */
const INWARD = 0.3
/** The same out of one that stands up: there hair lies between the sleeve and her neck. */
const LIFTED = 0.2
/** How much thinner a hanging upper arm is for hair before her: that lies on her chest, inside the sleeve. */
const INSIDE_SLEEVE = 0.8
/** How much thinner one that stands up is: both tails would be pushed together under her chin. */
const LIFTED_THINNER = 0.35
/** How thick a lock is against an arm, metres. */
const LOCK = 0.025
/** How much farther hair behind her keeps from an upper arm, metres: that mass reaches forwards past its chains. */
const MASS = 0.02
/** Radius of her shoulders from neck to arm, metres: they rise with her arms, and hair lies over them. */
const SHOULDER = 0.03
/** How far arms push hair before her at most, metres: it rather goes through a sleeve than is drawn like a rope. */
const FARTHEST = 0.06
/** How far before or behind the root of its chains hair passes arms on that side only, metres. */
const CLEAR = 0.04

const nearest = new Vector3()
const side = new Vector3()
const own = new Vector3()

/** A stretch of her body from joint to joint, which pushes hair away. */
export class Limb {
  readonly end: Object3D
  protected readonly from = new Vector3()
  protected readonly along = new Vector3()
  protected readonly radius: number
  private readonly start: Object3D
  private readonly sideways: number
  private inward = 0
  private readonly toNeck = new Vector3()
  private forwards = 0
  private hanging = 0
  private lifted = 0

  constructor(start: Object3D, end: Object3D, radius: number, sideways = 0) {
    this.start = start
    this.end = end
    this.radius = radius
    this.sideways = sideways
  }

  /** Her arms, her shoulders and her trunk. */
  static allBelow(root: Object3D): Limb[] {
    const arms = ['L', 'R'].flatMap((side) => {
      const joints = JOINTS.map(({ name }) => root.getObjectByName(`Bip001_${side}_${name}`))
      return JOINTS.flatMap(({ radius, sideways }, i) => {
        const [start, end] = [joints[i], joints[i + 1]]
        return start && end ? [new Limb(start, end, radius, sideways)] : []
      })
    })
    const hands = ['L', 'R'].flatMap((side) => {
      const [wrist, fingers] = ['Hand', 'Finger21'].map((name) => root.getObjectByName(`Bip001_${side}_${name}`))
      return wrist && fingers ? [new Hand(wrist, fingers, HAND)] : []
    })
    const shoulders = ['L', 'R'].flatMap((side) => {
      const [start, end] = ['Clavicle', 'UpperArm'].map((name) => root.getObjectByName(`Bip001_${side}_${name}`))
      return start && end ? [new Limb(start, end, SHOULDER)] : []
    })
    const [waist, neck] = ['Bip001_Spine', 'Bip001_Neck'].map((name) => root.getObjectByName(name))
    return [...arms, ...hands, ...shoulders, ...(waist && neck ? [new Trunk(waist, neck, TRUNK)] : [])]
  }

  /** The joints' matrices must be up to date. */
  locate(): void {
    this.from.setFromMatrixPosition(this.start.matrixWorld)
    this.along.setFromMatrixPosition(this.end.matrixWorld).sub(this.from)
    const length = this.along.length() || 1
    const up = this.along.y / length
    const lifted = (this.lifted = this.sideways && Math.max(0, up))
    this.forwards = this.sideways * (1 - lifted)
    this.hanging = this.sideways && Math.min(1, Math.max(0, -2 * up))
    this.inward = (INWARD * this.sideways * Math.min(1, 1 + up)) / length
    const { toNeck, from, along } = this
    if (!lifted || !this.sideways) return void toNeck.set(0, 0, 0)
    toNeck.setFromMatrixPosition(this.start.parent!.matrixWorld).sub(from)
    toNeck.addScaledVector(along, -toNeck.dot(along) / length ** 2).setLength(LIFTED * this.sideways * lifted)
  }

  /** Moves a point that is `radius` thick out of the arm of a doll of a size, the deeper the more to one `side`. */
  push(point: Vector3, radius: number, size: number, side: Vector3, before: boolean): void {
    const { from, along } = this
    const behind = !before && this.sideways > 0
    const beside = before ? this.hanging * INSIDE_SLEEVE : 0
    const share = Math.min(1, Math.max(0, nearest.subVectors(point, from).dot(along) / (along.lengthSq() || 1)))
    nearest.copy(from).addScaledVector(along, share)
    const reach = behind
      ? radius + this.radius + MASS
      : (radius + this.radius) * (1 - beside) * (1 - this.lifted * LIFTED_THINNER)
    const distance = reach * size
    const depth = distance - point.distanceTo(nearest)
    if (depth > 0)
      point
        .sub(nearest)
        .addScaledVector(side, (behind ? this.sideways : this.forwards) * depth)
        .addScaledVector(along, -this.inward * depth * side.length())
        .addScaledVector(this.toNeck, behind ? 0 : depth)
        .setLength(distance)
        .add(nearest)
  }
}

/** Half the depth of her trunk in her clothes and half its width, metres, and over which share it narrows to the neck. */
const TRUNK = 0.068
const WIDE = 0.15
const NARROWS = 0.1

/** It is flat: hair hangs before it or behind it. */
class Trunk extends Limb {
  override push(point: Vector3, radius: number, size: number, side: Vector3): void {
    const { from, along } = this
    nearest.subVectors(point, from)
    const share = nearest.dot(along) / (along.lengthSq() || 1)
    if (share < 0 || share > 1) return
    nearest.addScaledVector(along, -share)
    const before = nearest.dot(side)
    const beside = Math.sqrt(Math.max(0, nearest.lengthSq() - before * before)) / (WIDE * size)
    const round = Math.sqrt(Math.max(0, 1 - beside ** 2)) * Math.min(1, (1 - share) / NARROWS)
    const depth = (radius + this.radius) * round * size - before
    if (depth > 0) point.addScaledVector(side, depth)
  }
}

/** How far before the middle of her hand hair lies, metres. */
const HAND = 0.034
/** How deep in it hair still comes out before it, as a share of that; deeper hair leaves it by its back. */
const OVER_HAND = 1.3

/** Hair before her lies over her hand or under it, whichever is nearer: pushed through it, a braid would come out of her wrist. */
class Hand extends Limb {
  override push(point: Vector3, _: number, size: number, side: Vector3, before: boolean): void {
    if (!before) return
    const { from, along } = this
    const reach = this.radius * size
    const share = Math.min(1, Math.max(0, nearest.subVectors(point, from).dot(along) / (along.lengthSq() || 1)))
    nearest.addScaledVector(along, -share)
    const ahead = nearest.dot(side)
    const depth = Math.sqrt(Math.max(0, reach ** 2 - nearest.lengthSq() + ahead ** 2)) - ahead
    if (depth > 0 && depth < 2 * reach)
      point.addScaledVector(side, depth < OVER_HAND * reach ? depth : depth - 2 * reach)
  }
}

/** How far ahead a bone counts for that: no part of a lock that falls forwards over her shoulder passes it behind. */
export function aheadInLock(bone: Object3D, ahead: number): number {
  let end = ahead
  for (let [below] = bone.children; below; [below] = below.children) end += below.position.z
  return end > 0 ? Math.max(0, ahead) : ahead
}

/** Moves a point of her hair that hangs `ahead` metres before the root of its chains out of her arms and her trunk. */
export function passBody(
  limbs: readonly Limb[],
  point: Vector3,
  ahead: number,
  { size, turn }: { size: number; turn: Quaternion },
): void {
  side.set(0, 0, Math.min(1, Math.max(-1, ahead / CLEAR))).applyQuaternion(turn)
  const before = ahead > 0
  own.copy(point)
  for (let index = 0; index < limbs.length; index++) {
    const limb = limbs[index]!
    if (before && limb instanceof Trunk) hold(point, FARTHEST * size)
    limb.push(point, LOCK, size, side, before)
  }
}

/** No farther from its own place than that. */
const hold = (point: Vector3, farthest: number) => point.sub(own).clampLength(0, farthest).add(own)
