import { Quaternion, Vector3 } from 'three'
import type { Object3D } from 'three'
import { Component3D, getComponent } from '../../engine/3d/Component3D'
import { ignoreAngles } from '../../engine/3d/instantiate'
import type { DynamicBoneCollider } from './DynamicBoneCollider'
import { DynamicBonePart } from './DynamicBonePart'
import { aheadInLock, passBody } from './Limb'
import type { Limb } from './Limb'
import type { UnderLoad } from './UnderLoad'

/** Share of the way back to its own turn that a bone goes in a frame. */
const TURN_SHARE = 0.6 / 0.9

/** How far hair swings at most, as a share of a bone's length: short locks beside her face would be drawn over it. */
const SWING = 0.25

/** Earrings are stiff: they turn about the ear, and no farther than this share of a bone's length. */
const STIFF = /^ershi_/
const STIFF_SWING = 0.4

/** Share of the way out of an arm that a bone goes in a frame. */
const PASS_SHARE = 0.3

/** Locks that hang farther behind the root of their chains meet what she wears on her back; those beside her face don't, metres. */
const BEHIND = -0.03

/** The bones seen under each node. Where a chain forks it cannot swing. */
const siblings = new WeakMap<Object3D, Set<DynamicBoneNode>>()

function siblingsUnder(parent: Object3D): Set<DynamicBoneNode> {
  let known = siblings.get(parent)
  if (!known) siblings.set(parent, (known = new Set()))
  return known
}

const target = new Vector3()
const along = new Vector3()
const hanging = new Vector3()
const worldTurn = new Quaternion()
const back = new Quaternion()
const scale = new Vector3()

/** Where a node stands in the room. Models grow evenly, so one number tells how large it is. */
export class Stand {
  readonly place = new Vector3()
  readonly turn = new Quaternion()
  size = 1

  /** By the node's matrix. */
  take({ matrixWorld }: Object3D): this {
    matrixWorld.decompose(this.place, this.turn, scale)
    // Of a node without any size the library says that it has its full one.
    this.size = matrixWorld.determinantAffine() ? scale.x : 0
    return this
  }
}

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
  limbs: readonly Limb[] = []
  load: UnderLoad | undefined
  parentBone: DynamicBoneNode | null = null
  /** Where it stands, from which it swings on in the next frame. */
  readonly stand = new Stand()
  /** Holds its rest pose for good. */
  bIgnoredBone = false

  /** It has not been on the screen: it begins at rest. */
  private isNew = true
  /** How far it hangs before the root of its chains, metres. */
  private ahead = 0
  private isStiff = false
  /** On which side it passes her arms. */
  private passes = 0
  /** How far arms push it from its place. */
  private readonly aside = new Vector3()
  private originLocalRotation = new Quaternion()
  private originLocalPosition = new Vector3()
  /** The bones seen under its parent. */
  private siblings: Set<DynamicBoneNode> | undefined

  constructor(part: DynamicBonePart) {
    super()
    this.part = part
  }

  override onAwake(): void {
    const { owner } = this
    ignoreAngles(owner)
    this.isStiff = STIFF.test(owner.name)
    this.originLocalRotation.copy(owner.quaternion)
    this.originLocalPosition.copy(owner.position)
    owner.updateWorldMatrix(true, false)
    this.stand.take(owner)
    if (!owner.parent) return
    this.parentBone = getComponent(owner.parent, DynamicBoneNode)
    this.ahead = owner.position.z + (this.parentBone?.ahead ?? 0)
    this.passes = aheadInLock(owner, this.ahead)
    this.boneLength = target.setFromMatrixPosition(owner.parent.matrixWorld).distanceTo(this.stand.place)
  }

  override onDestroy(): void {
    this.siblings?.delete(this)
    this.toRest()
  }

  /** From now on it rests elsewhere, with all that hangs on it. */
  restAt(place: Vector3, turn: Quaternion): void {
    this.originLocalPosition.copy(place)
    this.originLocalRotation.copy(turn)
  }

  private toRest(): void {
    this.owner.position.copy(this.originLocalPosition)
    this.owner.quaternion.copy(this.originLocalRotation)
  }

  /** Stands as it was made, below a parent that stands `above`. */
  rest(above: Stand): void {
    const { stand } = this
    this.toRest()
    this.aside.set(0, 0, 0)
    stand.size = above.size * this.owner.scale.x
    stand.turn.multiplyQuaternions(above.turn, this.originLocalRotation)
    this.findRest(above, stand.place)
  }

  private findRest({ place, turn, size }: Stand, out: Vector3): void {
    out.copy(this.originLocalPosition).multiplyScalar(size).applyQuaternion(turn).add(place)
  }

  /** Once a frame, parents before children. */
  follow(above: Stand): void {
    if (this.bIgnoredBone || this.isFork() || !this.parentBone || !above.size) {
      this.rest(above)
      return
    }
    if (this.isNew) this.rest(above)
    this.isNew = false
    const { owner, stand } = this
    const last = stand.place.sub(this.aside)
    stand.size = above.size * owner.scale.x
    stand.turn.slerp(worldTurn.multiplyQuaternions(above.turn, this.originLocalRotation), TURN_SHARE)
    this.findRest(above, target)
    // Measured anew, since a doll grows as she steps out of her box.
    this.boneLength = above.place.distanceTo(target)
    // The other lengths are those of a grown doll; while she is small, so are they, or her skirt would be blown up.
    const { size } = above
    const isHair = this.part === DynamicBonePart.UP
    const share = isHair ? SWING : this.isStiff ? STIFF_SWING : Infinity
    const lag = Math.min(this.maxDisplacement * size, this.boneLength * share)
    if (this.isStiff) hanging.subVectors(target, above.place).normalize()
    target.addScaledVector(this.gravity, size)
    last.lerp(target, this.displacementFactor)
    if (last.distanceTo(target) > lag) placeAt(last, target, lag)
    if (isHair) {
      // It keeps its length, or a lock would crumple when she drops.
      along.subVectors(target, above.place).normalize()
      last.addScaledVector(along, along.dot(target) - along.dot(last))
    }
    if (this.isStiff) {
      placeAt(last, above.place, this.boneLength)
      along.subVectors(last, above.place).normalize()
      stand.turn.copy(worldTurn).premultiply(back.setFromUnitVectors(hanging, along))
    } else if (last.distanceTo(above.place) > this.boneLength) placeAt(last, above.place, this.boneLength)
    for (let index = 0; index < this.colliders.length; index++) {
      const { center, radius } = this.colliders[index]!
      const distance = (this.radius + radius) * size
      if (last.distanceToSquared(center) <= distance * distance) placeAt(last, center, distance)
    }
    if (this.limbs.length || this.load) this.makeWay(above)
    back.copy(above.turn).invert()
    owner.quaternion.multiplyQuaternions(back, stand.turn)
    owner.position.subVectors(last, above.place).divideScalar(size).applyQuaternion(back)
  }

  /** An arm may come through from the other side: then it is passed within a few frames, not at once. */
  private makeWay(above: Stand): void {
    const { stand, aside, limbs } = this
    passBody(limbs, target.copy(stand.place), this.passes, above)
    aside.lerp(target.sub(stand.place), PASS_SHARE)
    stand.place.add(aside)
    if (!this.load || this.passes > BEHIND) return
    target.copy(stand.place)
    this.load.hold(stand)
    aside.add(stand.place).sub(target)
  }

  /** Where two bones hang under one node, these and all above them come to rest. */
  private isFork(): boolean {
    const parent = this.owner.parent
    if (!parent) return false
    const known = (this.siblings ??= siblingsUnder(parent))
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
