import { Vector3 } from 'three'
import { Component3D } from '../../engine/3d/Component3D'
import type { DynamicBonePart } from './DynamicBonePart'

/** How large a sphere is beside its configured size, by the digit in its name. */
const SHARES: [digit: string, share: number][] = [
  ['1', 0.5],
  ['2', 0.8],
  ['3', 0.7],
]

/** A sphere at its node that swinging bones are pushed out of. */
export class DynamicBoneCollider extends Component3D {
  /** Metres in the room. */
  radius = 0.1
  /** Its own radius, to go back to after a change for a while. */
  preRadius = 0.1
  readonly part: DynamicBonePart
  /** Where it stands in this frame; kept up to date by the chains. */
  readonly center = new Vector3()

  constructor(part: DynamicBonePart) {
    super()
    this.part = part
  }

  override onStart(): void {
    for (const [digit, share] of SHARES) if (this.owner.name.includes(digit)) this.radius *= share
    this.preRadius = this.radius
  }

  SetScale(factor: number): void {
    this.radius = this.preRadius * factor
  }

  /** The node's matrix must be up to date. */
  locate(): void {
    this.center.setFromMatrixPosition(this.owner.matrixWorld)
  }
}
