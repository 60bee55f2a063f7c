import { Mesh, type SkinnedMesh } from 'three'
import type { Material, Object3D } from 'three'
import { Logger } from '../../core/Logger'
import { BonedMesh } from '../../engine/3d/BonedMesh'
import type { RoundKind } from '../../engine/3d/rounding'
import { childByName, findChild, findSkinnedMesh, materialsOf, setMaterials } from '../../engine/3d/nodes'
import { BoneBinder } from '../bones/BoneBinder'
import type { CartoonMaterial } from '../materials/CartoonMaterial'
import { mgr3DConfig } from '../config/mgr3DConfig'
import { settleOnHair, sitsOnHair } from './hairSurface'
import type { HairSurface } from './hairSurface'
import { pressHair } from './hatRoom'
import type { HairTail, HatRoom } from './hatRoom'
import { Model } from './Model'
import { ReshapedMesh } from './ReshapedMesh'
import { meshesOf } from './meshesOf'
import type { PaintMaterial } from '../materials/PaintMaterial'

const SKELETON = 'Bip001'
const FACE_MESH = 'ty_lian00'
/** The one shaded part of the face; the others are layers of makeup. */
const SKIN_INDEX = 8
/** By the names of materials; all else is cloth. */
const ROUND: Record<string, RoundKind> = { hair: 'hair', skin: 'skin' }
/** Layers of makeup that lie flat on her skin. */
const PAINTED_SKIN = /_(blush|pattern|brow|lips|lash)$/
/** In profile pale lips would be a scratch; jewels, which lie among the lashes, stay bright. */
const BRIGHTNESS: Record<string, number> = { face_lips: -1, face_lash: 1 }

/** The look of a toon or a painted model: who asks for it knows which of the two it has set up. */
export type SharedMaterial = Omit<CartoonMaterial, keyof PaintMaterial> & PaintMaterial

/** A model with the game's own looks, which can be worn: then its meshes move with the bones of the wearer. */
export class CartoonModel extends Model {
  private static bodyChecked = false

  /** One for each part of its meshes, since the set-up. */
  sharedMaterials: Material[] = []
  /** The mesh that can be painted on. */
  skinnedMeshSprite: SkinnedMesh | null = null
  boneBinder: BoneBinder | undefined
  private _bInit = false
  private swings = false

  get sharedMaterial(): SharedMaterial | undefined {
    return this._bInit ? (this.sharedMaterials[0] as unknown as SharedMaterial | undefined) : undefined
  }

  get renderer(): Mesh | null {
    return (this.node?.children.find((child) => child instanceof Mesh) as Mesh | undefined) ?? null
  }

  /** Toon look; with `bind` also on the skeleton of the body that wears it. */
  initPart(bind = false, body?: CartoonModel): void {
    if (!this.callable) {
      this.safeCall('initPart', bind, body)
      return
    }
    this.initBone(bind, body)
    this.initCartoon()
  }

  /** Toon materials, the first time, and what swings. */
  initCartoon(): void {
    if (!this._bInit) {
      this._bInit = true
      this.skinnedMeshSprite = findSkinnedMesh(this.resNode!)
      this.sharedMaterials = mgr3DConfig.setCartonShader(this.resNode!, this.modelId)
      for (const mesh of meshesOf(this.resNode!))
        if (mesh instanceof BonedMesh) mesh.roundAs = ROUND[materialsOf(mesh)[0]!.name] ?? 'cloth'
    }
    // Each time anew: what swings is pushed by the body that wears it now.
    if (!this.swings) this.swings = mgr3DConfig.useDynamicBone(this.resNode!, this.modelId)
  }

  /** The doll's own body. */
  initBody(): void {
    if (!CartoonModel.bodyChecked && this.callable) {
      CartoonModel.bodyChecked = true
      reportTwins(this.resNode!.children[0], new Set())
    }
    this.initPart(true)
  }

  /** The doll's face: shaded skin under ten layers of makeup. */
  initFace(): void {
    if (!this.callable) {
      this.safeCall('initFace')
      return
    }
    if (this._bInit) return
    this._bInit = true
    const mesh = childByName(this.node, FACE_MESH) as SkinnedMesh
    this.skinnedMeshSprite = mesh
    this.sharedMaterials = materialsOf(mesh).map((source, index) => {
      if (index === SKIN_INDEX) {
        return mgr3DConfig.createCartoonShader(mgr3DConfig.getMaterial(this.modelId, FACE_MESH, index), source)
      }
      const layer = mgr3DConfig.createPaintShader(source)
      layer.sunlit = true
      layer.onSkin = PAINTED_SKIN.test(source.name)
      layer.brightness = BRIGHTNESS[source.name] ?? 0
      return layer
    })
    setMaterials(mesh, this.sharedMaterials)
  }

  /** Paint look for the whole model: it can be painted on, dissolved and faded. */
  initPaint(): void {
    if (!this.callable) {
      this.safeCall('initPaint')
      return
    }
    if (this._bInit) return
    this._bInit = true
    this.skinnedMeshSprite = findSkinnedMesh(this.resNode!)
    this.sharedMaterials = mgr3DConfig.setDrawShader(this.resNode!)
  }

  private initBone(bind: boolean, body: CartoonModel | undefined): void {
    if (!bind || !body || this.boneBinder) return
    const bodySkeleton = childByName(body.node, SKELETON)
    const partSkeleton = childByName(this.resNode!, SKELETON)
    const meshes = meshesOf(this.resNode!)
    if (!bodySkeleton || !partSkeleton || !meshes.length) return
    this.boneBinder = new BoneBinder()
    this.boneBinder.rebindBone(bodySkeleton, partSkeleton, meshes)
    this.boneBinder.useDyBone(body.node, this.modelId)
  }

  /** Hangs something on the node of that name, wherever it is below this model. */
  addToChild(nodeName: string, child: Model | Object3D): void {
    if (!this.callable) {
      this.safeCall('addToChild', nodeName, child)
      return
    }
    let node = findChild(this.resNode!, nodeName)
    if (!node) {
      Logger.error('找不到子节点：', nodeName)
      node = this.resNode!
    }
    if (child instanceof Model) child.setParent(node)
    else node.add(child)
  }

  /** Of hair: leaves out the locks over her face; under a hat it lies down, without what stands on her crown. */
  tuckHair(fringe: boolean, hat?: HatRoom): void {
    const mesh = this.skinnedMeshSprite
    const { fringeStart, topEnd = 0 } = (mesh?.userData ?? {}) as { fringeStart?: number; topEnd?: number }
    if (!(mesh instanceof BonedMesh) || !fringeStart) return
    const start = hat ? topEnd : 0
    mesh.drawn = { start, count: fringe ? fringeStart - start : Infinity }
    const corners = mesh.geometry.index!.array
    const { tails } = mesh.userData as { tails?: HairTail[] }
    ReshapedMesh.of(mesh).follow(hat, (places, room) => pressHair(places, room, corners, tails, start))
  }

  /** Of headwear: lays it on the hair that she wears. */
  settle(hair?: HairSurface): void {
    if (!sitsOnHair(this.renderer?.userData ?? {})) return
    for (const mesh of this.node?.children ?? [])
      if (mesh instanceof Mesh) ReshapedMesh.of(mesh).follow(hair, settleOnHair)
  }

  override unuse(): void {
    this.tuckHair(false)
    this.settle()
    if (this.boneBinder) {
      this.boneBinder.unbindBone()
      this.boneBinder.unuseDyBone()
      this.boneBinder = undefined
    }
    if (this.swings) mgr3DConfig.unuseDynamicBone(this.resNode!, this.modelId)
    this.swings = false
    super.unuse()
  }

  /** For the editors: takes the toon look from the configuration again. */
  debug_reset_shader(): void {
    if (!this.callable) this.safeCall('debug_reset_shader')
    else this.sharedMaterials = mgr3DConfig.setCartonShader(this.resNode!, this.modelId, false)
  }
}

function reportTwins(node: Object3D | undefined, names: Set<string>): void {
  for (const child of node?.children ?? []) {
    if (names.has(child.name)) Logger.error('骨骼重复!', child.name)
    names.add(child.name)
    reportTwins(child, names)
  }
}
