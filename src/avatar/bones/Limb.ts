import { Vector3 } from 'three'
import type { Object3D, Quaternion } from 'three'

/**
 * An arm's joints, and the radius of its sleeve up to the next one, metres: some are puffed at the shoulder. `sideways`
 * tells how much of the way out leads to the side on which the hair hangs: a forearm may pass on either.
 */
const JOINTS = [
  { name: 'UpperArm', radius: 0.054, sideways: 6 },
  { name: 'Forearm', radius: 0.035, sideways: 0 },
  { name: 'Hand', radius: 0, sideways: 0 },
]

/** How wide a sleeve is at the joint of an arm that hangs, as a share, and of one that she lifts: it bunches up there. */
const HANGING = 0.55
const LIFTED = 1.45
/** How thick a lock is against an arm, metres. */
const LOCK = 0.022
/** How far before or behind the root of its chains hair passes arms on that side only, metres. */
const CLEAR = 0.04

const nearest = new Vector3()
const side = new Vector3()

/** A stretch of an arm from joint to joint, which pushes hair away. */
export class Limb {
  readonly end: Object3D
  private readonly start: Object3D
  private readonly radius: number
  private readonly sideways: number
  private atJoint = 1
  private readonly from = new Vector3()
  private readonly along = new Vector3()

  constructor(start: Object3D, end: Object3D, radius: number, sideways: number) {
    this.start = start
    this.end = end
    this.radius = radius
    this.sideways = sideways
  }

  static armsBelow(root: Object3D): Limb[] {
    return ['L', 'R'].flatMap((side) => {
      const joints = JOINTS.map(({ name }) => root.getObjectByName(`Bip001_${side}_${name}`))
      return JOINTS.flatMap(({ radius, sideways }, i) => {
        const [start, end] = [joints[i], joints[i + 1]]
        return start && end ? [new Limb(start, end, radius, sideways)] : []
      })
    })
  }

  /** The joints' matrices must be up to date. */
  locate(): void {
    this.from.setFromMatrixPosition(this.start.matrixWorld)
    this.along.setFromMatrixPosition(this.end.matrixWorld).sub(this.from)
    const lifted = 1 + this.along.y / (this.along.length() || 1)
    this.atJoint = HANGING + (LIFTED - HANGING) * Math.min(1, lifted)
  }

  /** Moves a point that is `radius` thick out of the arm of a doll of a size, the deeper the more to one `side`. */
  push(point: Vector3, radius: number, size: number, side: Vector3): void {
    const { from, along } = this
    const share = Math.min(1, Math.max(0, nearest.subVectors(point, from).dot(along) / (along.lengthSq() || 1)))
    nearest.copy(from).addScaledVector(along, share)
    const distance = (radius + this.radius * Math.max(this.atJoint, Math.min(1, this.atJoint + 2 * share))) * size
    const depth = distance - point.distanceTo(nearest)
    if (depth > 0)
      point
        .sub(nearest)
        .addScaledVector(side, this.sideways * depth)
        .setLength(distance)
        .add(nearest)
  }
}

/** Moves a point of her hair that hangs `ahead` metres before the root of its chains out of her arms. */
export function passArms(
  limbs: readonly Limb[],
  point: Vector3,
  ahead: number,
  { size, turn }: { size: number; turn: Quaternion },
): void {
  side.set(0, 0, Math.min(1, Math.max(-1, ahead / CLEAR))).applyQuaternion(turn)
  for (let index = 0; index < limbs.length; index++) limbs[index]!.push(point, LOCK, size, side)
}
