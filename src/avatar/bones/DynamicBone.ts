import { Matrix4, Vector3 } from 'three'
import type { Object3D } from 'three'
import { Component3D, addComponent, getComponent, getComponentsIn } from '../../engine/3d/Component3D'
import { place, placeWithParents } from '../../engine/3d/place'
import { DynamicBoneCollider } from './DynamicBoneCollider'
import { DynamicBoneNode, Stand } from './DynamicBoneNode'
import { DynamicBonePart } from './DynamicBonePart'
import { Limb } from './Limb'
import { OverFeet } from './OverFeet'
import { OverLegs } from './OverLegs'
import { UnderLoad } from './UnderLoad'

const COLLIDER_REPXS_DRESS = 'PZD_'
const COLLIDER_REPXS_HAIR = 'PZH_'
const BONE_REPXS_DRESS =
  /qb_|pd_|qunbai_|mianshi_|toushi_|tfhudiejie_|ershi_|beibu_|jiansui_|cb_|Bone_beishi_|shouchi_|weiba_|beibu01_|beibu02|Bnone_|pb_|piaodai_|yifu|qp|yw_|shoushi_/
const BONE_REPXS_HAIR = /tf_|toufa_/

/** Nodes from a hair's root up to the one whose subtree holds the spheres for hair. */
const HAIR_LEVELS = 7

/** Spheres between the legs: each lies in the middle of the two with another digit. */
const BETWEEN_LEGS = [
  { from: '1', to: '4' },
  { from: '2', to: '5' },
  { from: '3', to: '6' },
]

const middle = new Vector3()
const inverse = new Matrix4()
const plainParent = new Stand()
const parse = (value: number | string) => (typeof value === 'number' ? value : parseFloat(value))

/** Lets the bones below its node swing: the tips of hair, ribbons and skirts. */
export class DynamicBone extends Component3D {
  part: DynamicBonePart = DynamicBonePart.DOWN
  bones: DynamicBoneNode[] = []
  /** By part. */
  allColliders: DynamicBoneCollider[][] = []
  displacementFactor = 0.3
  isRefresh = false
  /** Worn parts that have asked for it. */
  users = 1
  /** Runs last in the start, when there is something to tune. */
  onStarted: ((bone: DynamicBone) => void) | undefined

  /** Where the node above each bone stands; null when no bone of this chain is there. */
  private parentStands: (Stand | null)[] = []
  /** Besides the owner and those above it, the nodes that carry bones and spheres, parents before children. */
  private carriers: Object3D[] = []
  /** Her arms and her trunk, which push hair. */
  private limbs: Limb[] = []
  private load: UnderLoad | undefined
  private overLegs: OverLegs | undefined
  private overFeet: OverFeet | undefined
  private betweenLegs: Record<'outer' | 'inner', DynamicBoneCollider[]>[] = []
  /** She has only just come: her bones begin at rest. */
  private settling = true

  constructor(onStarted?: (bone: DynamicBone) => void) {
    super()
    this.onStarted = onStarted
  }

  override onAwake(): void {
    const { owner } = this
    let search: Object3D | null = owner
    if (owner.name.includes('toufa')) {
      this.part = DynamicBonePart.UP
      for (let level = 0; level < HAIR_LEVELS && search; level++) search = search.parent
    }
    const mark = this.part === DynamicBonePart.UP ? COLLIDER_REPXS_HAIR : COLLIDER_REPXS_DRESS
    if (search) {
      eachBelow(search, (node) => {
        if (!node.name.includes(mark) || getComponent(node, DynamicBoneCollider)) return
        addComponent(node, new DynamicBoneCollider(this.part))
      })
    }
    this.addBones()
    const colliders = search ? getComponentsIn(search, DynamicBoneCollider) : []
    for (const collider of colliders) (this.allColliders[collider.part] ??= []).push(collider)
    if (this.part === DynamicBonePart.UP) {
      if (search) this.limbs = Limb.allBelow(search)
      if (search) this.load = UnderLoad.below(search)
      return
    }
    const dress = colliders.filter((collider) => collider.owner.name.includes(COLLIDER_REPXS_DRESS))
    const named = (digit: string) => dress.filter((collider) => collider.owner.name.includes(digit))
    this.betweenLegs = BETWEEN_LEGS.map(({ from, to }) => ({ outer: named(from), inner: named(to) }))
  }

  private addBones(): void {
    eachBelow(this.owner, (node) => {
      if (!BONE_REPXS_DRESS.test(node.name) && !BONE_REPXS_HAIR.test(node.name)) return
      if (getComponent(node, DynamicBoneNode)) return
      addComponent(node, new DynamicBoneNode(this.part))
    })
  }

  /** Takes in the bones that another worn part has brought. */
  extend(): void {
    this.addBones()
    this.Refresh()
  }

  override onStart(): void {
    this.collect()
    this.onStarted?.(this)
  }

  override onDisable(): void {
    // Back on the screen she may stand elsewhere.
    this.settling = true
  }

  private collect(): void {
    this.bones = getComponentsIn(this.owner, DynamicBoneNode).filter((bone) => bone.owner !== this.owner)
    for (const bone of this.bones) {
      bone.colliders = this.allColliders[bone.part] ?? []
      bone.limbs = this.limbs
      bone.load = this.load
      bone.gravity.set(0, bone.part === DynamicBonePart.UP ? 0 : -0.01, 0)
    }
    this.overLegs = OverLegs.of(this.owner, this.bones)
    this.overFeet = OverFeet.of(this.owner, this.bones)
    const own = new Set(this.bones)
    this.parentStands = this.bones.map(({ parentBone }) =>
      parentBone && own.has(parentBone) ? parentBone.stand : null,
    )
    this.findCarriers()
  }

  private findCarriers(): void {
    const known = new Set<Object3D>()
    for (let node: Object3D | null = this.owner; node; node = node.parent) known.add(node)
    this.carriers = []
    const add = (node: Object3D | null) => {
      if (!node || known.has(node)) return
      add(node.parent)
      known.add(node)
      this.carriers.push(node)
    }
    for (const collider of this.allColliders[this.part] ?? []) add(collider.owner)
    for (const { end } of this.limbs) add(end)
    if (this.load) add(this.load.socket)
    this.bones.forEach((bone, index) => this.parentStands[index] || add(bone.owner.parent))
  }

  override onLateUpdate(): void {
    // First, or a new skirt would hang through her thighs for a frame.
    if (this.isRefresh) {
      this.isRefresh = false
      this.collect()
      this.onStarted?.(this)
    }
    const { owner, carriers, allColliders } = this
    placeWithParents(owner)
    for (let index = 0; index < carriers.length; index++) place(carriers[index]!)
    const colliders = allColliders[this.part]
    for (let index = 0; colliders && index < colliders.length; index++) colliders[index]!.locate()
    for (let index = 0; index < this.limbs.length; index++) this.limbs[index]!.locate()
    this.load?.locate()
    this.fillBetweenLegs()
    this.overLegs?.lead()
    this.overFeet?.lead()
    if (this.settling) this.move('rest')
    this.settling = false
    this.move('follow')
  }

  private move(how: 'rest' | 'follow'): void {
    const { bones, parentStands } = this
    let measured: Object3D | null = null
    for (let index = 0; index < bones.length; index++) {
      const bone = bones[index]!
      if (bone.destroyed) continue
      const { parent } = bone.owner
      // The first bone of a chain hangs on a plain node. Many chains share one: it is measured once.
      if (!parentStands[index] && parent !== measured) plainParent.take((measured = parent!))
      bone[how](parentStands[index] ?? plainParent)
    }
  }

  private fillBetweenLegs(): void {
    let held: Object3D | null = null
    for (let pair = 0; pair < this.betweenLegs.length; pair++) {
      const { outer, inner } = this.betweenLegs[pair]!
      middle.set(0, 0, 0)
      for (let index = 0; index < outer.length; index++) middle.add(outer[index]!.center)
      middle.multiplyScalar(0.5)
      for (let index = 0; index < inner.length; index++) {
        const { owner, center } = inner[index]!
        const { parent } = owner
        if (parent !== held) inverse.copy((held = parent!).matrixWorld).invert()
        center.copy(middle)
        owner.position.copy(middle).applyMatrix4(inverse)
      }
    }
  }

  /** Collects the bones again in the next frame. */
  Refresh(): void {
    this.isRefresh = true
  }

  setDisplacementFactor(value: number | string): void {
    this.displacementFactor = parse(value)
    for (const bone of this.bones) bone.displacementFactor = this.displacementFactor
  }
  setMaxDisplacement(value: number | string): void {
    for (const bone of this.bones) bone.maxDisplacement = parse(value)
  }
  setGravity(gravity?: { x: number; y: number; z: number }): void {
    if (gravity) for (const bone of this.bones) bone.gravity.copy(gravity)
  }

  setCollider1Size(value: number | string): void {
    this.resize('1', parse(value))
  }
  setCollider2Size(value: number | string): void {
    this.resize('2', parse(value))
  }
  setCollider3Size(value: number | string): void {
    this.resize('3', parse(value))
  }
  setCollider4Size(value: number | string): void {
    this.resize('4', parse(value))
  }
  setCollider5Size(value: number | string): void {
    this.resize('5', parse(value))
  }
  setCollider6Size(value: number | string): void {
    this.resize('6', parse(value))
  }
  setColliderHair(value: number | string): void {
    this.resize('PZH', parse(value))
  }
  setColliderRidus(value: number): void {
    this.resize('', value)
  }

  private resize(mark: string, radius: number): void {
    for (const colliders of this.allColliders) {
      for (const collider of colliders ?? []) if (collider.owner.name.includes(mark)) collider.radius = radius
    }
  }
}

/** All nodes below one, each before its children. */
function eachBelow(node: Object3D, visit: (node: Object3D) => void): void {
  for (const child of node.children) {
    visit(child)
    eachBelow(child, visit)
  }
}
