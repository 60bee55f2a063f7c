import { Object3D } from 'three'
import type { Bone, SkinnedMesh } from 'three'
import { Logger } from '../../core/Logger'
import { getComponent } from '../../engine/3d/Component3D'
import { startEffects } from '../../engine/3d/effects/effectNodes'
import { ParticleSystem } from '../../engine/3d/effects/ParticleSystem'
import { childByName, destroyNode } from '../../engine/3d/nodes'
import { mgr3DConfig } from '../config/mgr3DConfig'

interface Rebound {
  mesh: SkinnedMesh
  bones: Bone[]
}

/** How many worn parts use a node that a part has brought into a body's skeleton. */
const users = new WeakMap<Object3D, number>()

/**
 * Lets the meshes of a worn part move with the body's bones. Bones that the body lacks, such as those of a skirt, are
 * added to it for as long as a part needs them.
 */
export class BoneBinder {
  static particleSystemSeriverNumber = 0

  bBind = false
  /** Nodes of the body's skeleton that are there for this part, perhaps also for others. */
  newBuildBones: Object3D[] = []
  boneMap = new Map<string, Object3D>()
  dyModel: Object3D | undefined
  modelId: string | undefined

  private rebound: Rebound[] = []
  private partSkeleton: Object3D | undefined
  private partRoot: Object3D | null = null

  rebindBone(bodySkeleton: Object3D, partSkeleton: Object3D, meshes: readonly SkinnedMesh[]): void {
    if (this.bBind) return
    this.bBind = true
    this.boneMap.set(partSkeleton.name, bodySkeleton)
    this.walk(bodySkeleton, partSkeleton)
    for (const mesh of meshes) this.takeBodyBones(mesh)
    // Nothing moves with the part's own bones any more, so nobody has to keep them up to date.
    if (this.rebound.length < meshes.length) return
    this.partRoot = partSkeleton.parent
    this.partSkeleton = partSkeleton
    partSkeleton.removeFromParent()
  }

  private walk(body: Object3D, part: Object3D): void {
    for (const child of part.children) {
      if (!child.name) continue
      const particles = getComponent(child, ParticleSystem)
      const node = childByName(body, child.name) ?? this.build(body, child, particles)
      const share = users.get(node)
      if (share !== undefined) {
        users.set(node, share + 1)
        this.newBuildBones.push(node)
      }
      if (this.boneMap.has(child.name)) Logger.warn('骨骼重名.', child.name)
      else this.boneMap.set(child.name, node)
      if (!particles) this.walk(node, child)
    }
  }

  private build(body: Object3D, child: Object3D, particles: ParticleSystem | null): Object3D {
    let node: Object3D
    if (particles) {
      particles.stop()
      node = new Object3D()
      node.name = `_auto_create_particle${++BoneBinder.particleSystemSeriverNumber}`
      node.userData = child.userData
      for (const below of child.children) if (below.userData.effect) node.add(below.clone())
      startEffects(node)
    } else {
      node = new Object3D()
      node.name = child.name
    }
    node.position.copy(child.position)
    node.quaternion.copy(child.quaternion)
    body.add(node)
    users.set(node, 0)
    return node
  }

  private takeBodyBones(mesh: SkinnedMesh): void {
    const own = mesh.skeleton.bones
    const found = own.map((bone) => this.boneMap.get(bone.name))
    own.forEach((bone, index) => {
      if (!found[index]) Logger.error('找不到骨骼:', bone.name)
    })
    if (found.includes(undefined)) {
      Logger.error('骨骼数不一致.')
      return
    }
    mesh.skeleton.bones = found as Bone[]
    this.rebound.push({ mesh, bones: own })
  }

  unbindBone(): void {
    if (!this.bBind) return
    this.bBind = false
    if (this.partSkeleton) this.partRoot?.add(this.partSkeleton)
    this.partSkeleton = undefined
    for (const { mesh, bones } of this.rebound.reverse()) mesh.skeleton.bones = bones
    this.rebound = []
    for (const node of this.newBuildBones.reverse()) {
      const left = users.get(node)! - 1
      users.set(node, left)
      if (left <= 0) destroyNode(node)
    }
    this.newBuildBones = []
    this.boneMap.clear()
  }

  useDyBone(bodyRoot: Object3D, modelId: string): void {
    this.dyModel = bodyRoot
    this.modelId = modelId
    mgr3DConfig.useDynamicBone(bodyRoot, modelId)
  }

  unuseDyBone(): void {
    if (this.dyModel && this.modelId) mgr3DConfig.unuseDynamicBone(this.dyModel, this.modelId)
    this.dyModel = undefined
    this.modelId = undefined
  }

  hasDyBone(): boolean {
    return this.dyModel !== undefined
  }
}
