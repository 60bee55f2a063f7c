import { Quaternion, Vector3 } from 'three'
import type { Object3D } from 'three'
import { childByName } from '../../engine/3d/nodes'
import type { DynamicBoneNode } from './DynamicBoneNode'

/** Bones by which a skirt is held at her waist, and which her legs turn. */
const LED = /^qunbai_.*_led$/

/** A thigh's radius with the cloth on it, and its length, metres. */
const THICK = 0.08
const LONG = 0.44
/** How much longer cloth is than the way between the two bones of a chain. */
const HEM = 1.2
/** Radians within which a thigh begins to push. */
const SOFT = 0.12
/** Metres by which cloth that begins on her hips is pushed off them at most. */
const OFF = 0.05

/** A part of a skirt as it hangs at rest, from its place at her waist. */
class Panel {
  readonly at: Vector3
  readonly away: number
  /** How much wider its hem is, and how far below. */
  readonly out: number
  readonly low: number
  /** Radians by which it stands off. */
  readonly slope: number

  constructor({ position, children }: Object3D) {
    this.at = position.clone()
    this.away = Math.hypot(position.x, position.z)
    const below = children[0]!.position
    this.out = Math.hypot(below.x, below.z) * HEM
    this.low = -below.y * HEM
    this.slope = Math.atan2(this.out, this.low)
  }
}

/** As the bones were when they came: later they are turned. */
const panels = new WeakMap<Object3D, Panel>()

const leg = new Vector3()
const axis = new Vector3()
const moved = new Vector3()
const turn = new Quaternion()

/** One of her thighs, and what it does to her skirt. */
class Thigh {
  /** Where it pushes. */
  private x = 0
  private z = 1
  /** Radians by which it turns the cloth that lies on it, and metres by which it pushes it off her hips. */
  private turned = 0
  private off = 0
  private readonly node: Object3D

  constructor(node: Object3D) {
    this.node = node
  }

  /** Less and less round her from where it pushes: so the hem stays round. */
  private share({ at, away }: Panel): number {
    return 0.5 + (0.5 * (this.x * at.x + this.z * at.z)) / away
  }

  measure(skirt: readonly Panel[]): void {
    const { position, quaternion } = this.node
    leg.set(0, -1, 0).applyQuaternion(quaternion)
    const aside = Math.hypot(leg.x, leg.z)
    let [sum, turned, off] = [0, 0, 0]
    for (let index = 0; index < skirt.length; index++) {
      const panel = skirt[index]!
      const above = panel.at.y - position.y
      // Where the hem lies on it.
      const hem = (panel.away + panel.out) * aside - (panel.low - above) * leg.y
      const down = Math.min(LONG, Math.max(0.1, hem))
      const [x, z] = [position.x + leg.x * down, position.z + leg.z * down]
      const far = Math.hypot(x, z)
      this.x = x / far
      this.z = z / far
      const pushed = Math.min(OFF, Math.max(0, (THICK - above * aside) / Math.max(0.3, -leg.y) - panel.away))
      const out = far - leg.y * THICK - panel.away - pushed
      const beyond = Math.atan2(out, above - leg.y * down - aside * THICK) - panel.slope + SOFT
      // The cloth that lies on it tells how far it has to go.
      const weight = this.share(panel) ** 8
      sum += weight
      off += weight * pushed
      if (beyond > 0) turned += weight * (beyond < 2 * SOFT ? beyond ** 2 / (4 * SOFT) : beyond - SOFT)
    }
    this.turned = turned / sum
    this.off = off / sum
  }

  /** Moves a part of the skirt and adds to the axis about which it turns; tells by how much. */
  push(panel: Panel): number {
    const share = this.share(panel)
    const turned = this.turned * share
    moved.x += this.x * this.off * share
    moved.z += this.z * this.off * share
    axis.x -= this.z * turned
    axis.z += this.x * turned
    return turned
  }
}

/**
 * Lays a skirt over her thighs: all of it turns at her waist as far as a lifted leg pushes it, most where that is. Carried
 * by the legs themselves it would have a corner over each knee.
 */
export class OverLegs {
  private readonly bones: readonly DynamicBoneNode[]
  private readonly skirt: readonly Panel[]
  private readonly thighs: readonly Thigh[]

  /** For the chains below her hips, if any is led. A dress that nobody wears has no legs. */
  static of(hips: Object3D, bones: readonly DynamicBoneNode[]): OverLegs | undefined {
    const led = bones.filter(({ owner }) => LED.test(owner.name))
    const thighs = ['L', 'R'].flatMap((side) => childByName(hips, `Bip001_${side}_Thigh`) ?? [])
    return led.length && thighs.length === 2 ? new OverLegs(thighs, led) : undefined
  }

  private constructor(thighs: readonly Object3D[], bones: readonly DynamicBoneNode[]) {
    this.bones = bones
    this.skirt = bones.map(({ owner }) => {
      const panel = panels.get(owner) ?? new Panel(owner)
      panels.set(owner, panel)
      return panel
    })
    this.thighs = thighs.map((node) => new Thigh(node))
  }

  /** Once a frame, when her legs are posed and before the skirt swings. */
  lead(): void {
    const [left, right] = this.thighs as [Thigh, Thigh]
    left.measure(this.skirt)
    right.measure(this.skirt)
    for (let index = 0; index < this.bones.length; index++) {
      const panel = this.skirt[index]!
      moved.copy(panel.at)
      axis.set(0, 0, 0)
      // Nearly as far as the one that pushes more: by that one alone, it would snap whenever the other takes over.
      const most = Math.sqrt(Math.hypot(left.push(panel) ** 2, right.push(panel) ** 2))
      // Pushed two ways, it stays between them.
      const both = axis.length()
      turn.setFromAxisAngle(both ? axis.divideScalar(both) : axis, Math.min(most, both))
      this.bones[index]!.restAt(moved, turn)
    }
  }
}
