import { Matrix4, Quaternion, Vector3 } from 'three'
import type { Object3D } from 'three'
import { Component3D, getComponent } from '../../engine/3d/Component3D'
import { ignoreAngles } from '../../engine/3d/instantiate'
import type { DynamicBoneCollider } from './DynamicBoneCollider'
import type { DynamicBonePart } from './DynamicBonePart'

/** Share of the way back to its own turn that a bone goes in a frame. */
const TURN_SHARE = 0.6 / 0.9

/** The bones seen under each node. Where a chain forks it cannot swing. */
const siblings = new WeakMap<Object3D, Set<DynamicBoneNode>>()

const target = new Vector3()
const parentPlace = new Vector3()
const worldTurn = new Quaternion()
const parentTurn = new Quaternion()
const size = new Vector3()
const place = new Vector3()
const inverse = new Matrix4()

/** Puts a point on the line from a centre through it, at a distance. */
function placeAt(point: Vector3, center: Vector3, distance: number): void {
  point.sub(center).setLength(distance).add(center)
}

/** One bone of a swinging chain: it follows its place in the pose late, and never leaves its parent. */
export class DynamicBoneNode extends Component3D {
  readonly part: DynamicBonePart
  /** Its own size against the spheres. */
  radius = 0.03
  /** Farthest place from its parent, in the room. */
  boneLength = 0
  displacementFactor = 0.3
  maxDisplacement = 0.1
  readonly gravity = new Vector3()
  colliders: readonly DynamicBoneCollider[] = []
  parentBone: DynamicBoneNode | null = null
  /** Holds its rest pose for good. */
  bIgnoredBone = false

  private originLocalRotation = new Quaternion()
  private originLocalPosition = new Vector3()
  private lastWorldRotation = new Quaternion()
  private lastWorldPosition = new Vector3()

  constructor(part: DynamicBonePart) {
    super()
    this.part = part
  }

  override onAwake(): void {
    const { owner } = this
    ignoreAngles(owner)
    this.originLocalRotation.copy(owner.quaternion)
    this.originLocalPosition.copy(owner.position)
    owner.updateWorldMatrix(true, false)
    this.settle()
    if (!owner.parent) return
    this.parentBone = getComponent(owner.parent, DynamicBoneNode)
    this.boneLength = parentPlace.setFromMatrixPosition(owner.parent.matrixWorld).distanceTo(this.lastWorldPosition)
  }

  override onDestroy(): void {
    if (this.owner.parent) siblings.get(this.owner.parent)?.delete(this)
    this.toRest()
  }

  /** Takes the present place as the one it comes from: without a swing when she has been moved at once. */
  settle(): void {
    this.owner.matrixWorld.decompose(this.lastWorldPosition, this.lastWorldRotation, size)
  }

  toRest(): void {
    this.owner.position.copy(this.originLocalPosition)
    this.owner.quaternion.copy(this.originLocalRotation)
  }

  /** Once a frame, parents before children; the matrices of the parent and of the own rest must be up to date. */
  follow(): void {
    if (this.bIgnoredBone || this.isFork() || !this.parentBone) return

    const { owner } = this
    owner.matrixWorld.multiplyMatrices(owner.parent!.matrixWorld, owner.matrix).decompose(target, worldTurn, size)
    // Measured anew, since a doll grows as she steps out of her box.
    this.boneLength = parentPlace.setFromMatrixPosition(owner.parent!.matrixWorld).distanceTo(target)
    this.lastWorldRotation.slerp(worldTurn, TURN_SHARE)
    target.add(this.gravity)
    const last = this.lastWorldPosition
    last.lerp(target, this.displacementFactor)
    if (last.distanceTo(target) > this.maxDisplacement) placeAt(last, target, this.maxDisplacement)
    const parent = owner.parent!
    parent.matrixWorld.decompose(parentPlace, parentTurn, size)
    if (last.distanceTo(parentPlace) > this.boneLength) placeAt(last, parentPlace, this.boneLength)
    for (let index = 0; index < this.colliders.length; index++) {
      const { center, radius } = this.colliders[index]!
      const distance = this.radius + radius
      if (last.distanceTo(center) <= distance) placeAt(last, center, distance)
    }
    owner.quaternion.copy(parentTurn.invert().multiply(this.lastWorldRotation))
    owner.position.copy(place.copy(last).applyMatrix4(inverse.copy(parent.matrixWorld).invert()))
    owner.updateWorldMatrix(false, false)
  }

  /** Where two bones hang under one node, these and all above them come to rest. */
  private isFork(): boolean {
    const parent = this.owner.parent
    if (!parent) return false
    let known = siblings.get(parent)
    if (!known) siblings.set(parent, (known = new Set()))
    if (known.size < 2) {
      known.add(this)
      return false
    }
    for (const child of parent.children) {
      const bone = getComponent(child, DynamicBoneNode)
      if (bone) bone.bIgnoredBone = true
    }
    for (let node: Object3D | null = parent; node; node = node.parent) {
      const bone = getComponent(node, DynamicBoneNode)
      if (bone?.bIgnoredBone) break
      if (bone) bone.bIgnoredBone = true
    }
    return true
  }
}
