import { GameGlobal } from '../../core/GameGlobal'
import { mgrSound } from '../../core/mgrSound'
import { ResLoader } from '../../core/loading/ResLoader'
import { db } from '../../data/config/db'
import { mgrPart } from '../../data/outfits/mgrPart'
import { mgrRole } from '../../data/role/mgrRole'
import { ownFace } from '../../data/role/ownFace'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { SoundId } from '../../data/ids/SoundId'
import { AnimName } from '../models/AnimName'
import { Armband } from './Armband'
import { CartoonModel } from '../models/CartoonModel'
import { DressedDoll } from './DressedDoll'
import type { Parts } from './DressedDoll'
import { Fingernails } from './Fingernails'
import { layShadow } from './GroundShadow'
import { MirrorShow } from './MirrorShow'

const HEAD_SOCKET = 'Guadian_toufa'

/** The player's doll: body, face and all that she wears, out of the pools and back again. */
export class RoleAvatar extends DressedDoll {
  huDie: CartoonModel | undefined
  private armband = new Armband()
  private fingernails = new Fingernails()
  private mirrorShow: MirrorShow | undefined
  private _bShowXiuBiao = false

  /**
   * Without parts she wears what the player has chosen; types that are missing take their default part. Another doll
   * than the one under contract comes with her own face.
   */
  constructor(parts: Parts = mgrPart.partsWear, done?: () => void, contract = ownFace.contract) {
    super()
    this.contract = contract
    const outfit: Parts = mgrPart.checkDefaultParts(parts as any)
    const base = new ResLoader('RoleAvatar')
    this.loader = base
    mgrPart.addPartResList(outfit as any, base, true, contract)
    base.setLoadingCallback((ok) => {
      if (!ok || this.destroyed) return
      this.loadParts(outfit, (items) => this.build(items, done))
    })
    base.loadAll()
  }

  private build(items: string[], done?: () => void): void {
    const { poolManager } = GameGlobal
    const body = (this.baseBody = poolManager.get(CartoonModel, db.MODEL_DB_ID.body)!)
    const face = (this.baseFace = poolManager.get(CartoonModel, db.MODEL_DB_ID.face)!)
    for (const model of [body, face]) model.initAnimator()
    body.initBody()
    body.setParent(this)
    layShadow(body)
    face.initFace()
    body.addToChild(HEAD_SOCKET, face)
    body.getAnimator()!.playOnWake = false
    face.getAnimator()!.playOnWake = false
    this.listenToClips()
    this.createViews(items)
    this.isInit = true
    if (this._animationId) this.playAnimation(this._animationId, this._loop)
    if (this._bShowXiuBiao) this.tryShowXiuBiao()
    this.refreshFingernails()
    done?.()
    this.event(NodeEvent.LOADED)
  }

  /** At once when all her files were there. */
  whenBuilt(run: () => void): void {
    if (this.isInit) run()
    else this.once(NodeEvent.LOADED, this, run)
  }

  /** Shows the armband of her class-room role; `refresh` takes a new one. */
  tryShowXiuBiao(refresh = false): void {
    if (!this.isInit) {
      this._bShowXiuBiao = true
      return
    }
    if (refresh) this.armband.giveBack()
    this.armband.show(this.baseBody!)
  }
  hideXiuBiao(): void {
    this.armband.hide()
  }

  /** Paints her nails as the player has designed them. */
  refreshFingernails(): void {
    const design = this.isInit ? mgrRole.getUsedManicureStageData() : undefined
    if (design) this.fingernails.paint(this.baseBody!, design)
  }

  // ---- small shows

  playShowXiuBiao(): void {
    this.playAnimation(AnimName.MAIN_XIUBIAO, false, AnimName.MAIN_IDLE)
  }
  playWantXiuBiao(): void {
    this.playShowXiuBiao()
  }
  playShowZhiJia(): void {
    this.playAnimation(AnimName.MAIN_MEIJIA_SHOW1, false, AnimName.MAIN_IDLE)
    mgrSound.playTalk(SoundId.SHOWS_NAILS)
  }
  playWantZhiJia(): void {
    this.playAnimation(AnimName.MAIN_MEIJIA_SHOW2, false, AnimName.MAIN_IDLE)
    mgrSound.playTalk(SoundId.WANTS_NAILS)
  }

  playJingZi(): void {
    this.mirrorShow ??= new MirrorShow(this)
    this.mirrorShow.play()
  }
  stopJingZi(): void {
    this.mirrorShow?.stop()
  }
  clearJingZi(): void {
    this.mirrorShow?.clear()
    this.mirrorShow = undefined
  }

  playHuDie(): void {
    if (!this.huDie) {
      const butterfly = (this.huDie = GameGlobal.poolManager.get(CartoonModel, db.MODEL_DB_ID.hudie)!)
      butterfly.initPart()
      butterfly.initAnimator()
      butterfly.setParent(this)
      butterfly.setPosition(0, 0, 0)
      // Without a movement it would lie under her shoes.
      butterfly.hide()
      butterfly.on('Enter', this, this.showHuDie)
      butterfly.on('Exit', this, this.stopHuDie)
    }
    this.playAnimation(AnimName.SHOW01, false)
    this.huDie.playAnim(AnimName.HUDIE_SHOW, 0, false)
  }
  private showHuDie(): void {
    this.huDie?.show()
  }
  stopHuDie(): void {
    this.huDie?.hide()
  }
  clearHuDie(): void {
    if (!this.huDie) return
    this.huDie.off('Enter', this, this.showHuDie)
    this.huDie.off('Exit', this, this.stopHuDie)
    GameGlobal.poolManager.put(this.huDie)
    this.huDie = undefined
  }

  /** For the developer tools: shows a model in place of the worn one of its kind. */
  debug_add_model(modelId: string, callback?: (model: CartoonModel | null | undefined) => void): void {
    const row = db.get_model_db(modelId)
    if (!row) return
    const files = new ResLoader('debug_add_model')
    files.addModel(row.resPath)
    files.setLoadingCallback(() => {
      for (const { views } of this.viewMap.values()) {
        const view = views.find((other) => other.viewDb?.editType === row.editType)
        if (!view) continue
        const { partType } = view
        view.clear()
        view.create(partType, modelId, this)
        this.coverSkin()
        callback?.(view.model)
        return
      }
      const items = Object.entries(db.get_item_db_map() ?? {})
      const found = items.find(([, item]) => item.viewList?.includes(modelId))
      if (found) this.setParts([found[0]], false, () => callback?.(this.getModelByModelId(modelId)))
    })
    files.loadAll()
  }

  /** Everything goes back to the pools; only the doll's own node ends. */
  override destroy(): void {
    if (this.destroyed) return
    this.stopAnimation()
    this.loader?.dispose()
    this.clearJingZi()
    this.clearHuDie()
    for (const type of this.viewMap.keys()) this.takeOff(type)
    this.ownLook.clear()
    this.armband.giveBack()
    this.fingernails.giveBack()
    this.stopListening()
    for (const model of [this.baseFace, this.baseBody]) if (model) GameGlobal.poolManager.put(model)
    this.baseFace = this.baseBody = undefined
    this.isInit = false
    super.destroy(false)
  }
}
