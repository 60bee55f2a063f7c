import type { Texture } from 'three'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrRes } from '../../core/loading/mgrRes'
import { db } from '../../data/config/db'
import type { ModelRow } from '../../data/tables/dressUp'
import { CartoonModel } from '../models/CartoonModel'
import type { SharedMaterial } from '../models/CartoonModel'
import { PaintMaterial } from '../materials/PaintMaterial'
import type { DressedDoll } from './DressedDoll'
import { wardrobe } from './wardrobe'

/** From this part type on, parts are there to be painted on and faded. */
const FIRST_PAINTED_TYPE = 14

/** One piece of a worn item on a doll: a model on her body, or a picture on a part of her face or of another piece. */
export class PartView {
  partType = 0
  viewId: string | undefined
  viewDb: ModelRow | undefined
  avatar: DressedDoll | undefined
  model: CartoonModel | undefined
  /** Of a picture: where it is shown, and on whom. */
  material: SharedMaterial | undefined
  depModel: CartoonModel | undefined
  isClear = false
  /** What the material showed before. */
  private before: Texture | null = null

  create(partType: number, viewId: string, avatar: DressedDoll): void {
    this.partType = partType
    this.viewId = viewId
    this.viewDb = db.get_model_db(viewId)
    this.avatar = avatar
    this.isClear = false
    if (!this.viewDb) return
    wardrobe.wear(viewId)
    if (this.viewDb.type === 0) this.showModel(viewId, this.viewDb, avatar)
    else this.showPicture(viewId, this.viewDb, avatar)
  }

  private showModel(viewId: string, row: ModelRow, avatar: DressedDoll): void {
    const model = GameGlobal.poolManager.get(CartoonModel, viewId)
    if (!model) return
    this.model = model
    const type = db.get_part_type_db(this.partType)
    const nodeName = row.attachNode || type?.attachNode
    if (nodeName) {
      avatar.baseBody!.addToChild(nodeName, model)
      if (this.partType >= FIRST_PAINTED_TYPE) model.initPaint()
      else model.initPart()
    } else {
      model.setParent(avatar)
      model.initPart(type?.bBoneTransform, avatar.baseBody)
      model.initAnimator()
    }
  }

  private showPicture(viewId: string, row: ModelRow, avatar: DressedDoll): void {
    const isFace = row.modelId === db.MODEL_DB_ID.face
    const model = isFace ? avatar.baseFace : avatar.getView(row.modelId!)?.model
    if (!model) {
      console.error('找不到依赖的模型', viewId, row.modelId)
      return
    }
    this.depModel = model
    const material = model.sharedMaterials[row.matIndex ?? 0] as SharedMaterial | undefined
    this.material = material
    if (material) this.before = material.albedoTexture
    mgrRes.loadTexture2D<Texture>(row.resPath, (texture) => {
      // She keeps what she wore when a picture cannot be had.
      if (this.isClear || this.material !== material || !material || !texture) return
      material.albedoTexture = texture
    })
  }

  clear(): void {
    this.clearMaterialMask()
    // Faces and models are used again by others, who must not find this picture on them.
    if (this.material) this.material.albedoTexture = this.before
    this.before = null
    if (this.model) GameGlobal.poolManager.put(this.model)
    if (this.viewDb) wardrobe.takeOff(this.viewId!)
    this.viewId = undefined
    this.viewDb = undefined
    this.avatar = undefined
    this.model = undefined
    this.material = undefined
    this.depModel = undefined
    this.isClear = true
  }

  /** Ends whatever painting or fading goes on. */
  clearMaterialMask(): void {
    // A picture on a piece of clothing lies on a toon material, which nobody paints.
    if (!(this.material instanceof PaintMaterial)) return
    this.material.newTexture = null
    this.material.transition = 0
    this.material.setToNormal()
  }
}
