import { Quaternion, Vector3 } from 'three'
import type { Object3D } from 'three'
import { childByPath } from '../../engine/3d/nodes'
import type { DynamicBoneNode } from './DynamicBoneNode'

/** The bone by which a narrow gown hangs from her hips. */
const HELD = /^qunbai_.*_feet$/

const [between, leg, turn] = [new Vector3(), new Vector3(), new Quaternion()]

/**
 * Keeps a narrow gown over her feet, in one straight line from her hips however she bends her knees. Carried by her
 * calves it would have a corner behind each of these.
 */
export class OverFeet {
  private readonly bones: readonly DynamicBoneNode[]
  /** The ways from them to her feet as she stands. */
  private readonly ways: readonly Vector3[]
  /** From the thigh down. */
  private readonly legs: readonly Object3D[][]

  /** For the bones below her hips, if a gown hangs by one. A dress that nobody wears has no feet. */
  static of(hips: Object3D, bones: readonly DynamicBoneNode[]): OverFeet | undefined {
    const held = bones.filter(({ owner }) => HELD.test(owner.name))
    if (!held.length) return undefined
    const legs = ['L', 'R'].map((side) => {
      const names = ['Thigh', 'Calf', 'Foot'].map((name) => `Bip001_${side}_${name}`)
      return names.flatMap((_, i) => childByPath(hips, names.slice(0, i + 1).join('/')) ?? [])
    })
    return legs.every(({ length }) => length === 3) ? new OverFeet(legs, held) : undefined
  }

  private constructor(legs: readonly Object3D[][], bones: readonly DynamicBoneNode[]) {
    this.legs = legs
    this.bones = bones
    // Her bones are made without a turn.
    const feet = legs.flat().reduce((sum, { position }) => sum.addScaledVector(position, 0.5), new Vector3())
    this.ways = bones.map(({ owner }) => feet.clone().sub(owner.position).normalize())
  }

  /** Once a frame, when her legs are posed. */
  lead(): void {
    between.set(0, 0, 0)
    for (let side = 0; side < this.legs.length; side++) {
      const [thigh, calf, foot] = this.legs[side] as [Object3D, Object3D, Object3D]
      leg.copy(foot.position).applyQuaternion(calf.quaternion).add(calf.position).applyQuaternion(thigh.quaternion)
      between.addScaledVector(leg.add(thigh.position), 0.5)
    }
    for (let index = 0; index < this.bones.length; index++) {
      const bone = this.bones[index]!
      const { position } = bone.owner
      leg.subVectors(between, position).normalize()
      bone.restAt(position, turn.setFromUnitVectors(this.ways[index]!, leg))
    }
  }
}
