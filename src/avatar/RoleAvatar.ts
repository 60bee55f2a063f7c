import type { Texture } from 'three'
import { GameGlobal } from '../core/GameGlobal'
import { Logger } from '../core/Logger'
import { mgrRes } from '../core/mgrRes'
import { mgrSound } from '../core/mgrSound'
import { ResLoader } from '../core/ResLoader'
import { db } from '../data/db'
import { mgrPart } from '../data/mgrPart'
import { mgrRole } from '../data/mgrRole'
import { NodeEvent } from '../engine/2d/NodeEvent'
import { childByName, isMesh } from '../engine/3d/nodes'
import { timer } from '../engine/frame'
import { mgrPanel } from '../ui/mgrPanel'
import { above } from './above'
import { AnimName } from './AnimName'
import { CartoonModel } from './CartoonModel'
import { MirrorShow } from './MirrorShow'
import { MovingDoll } from './MovingDoll'
import { PartView } from './PartView'
import { SkinCover } from './SkinCover'

/** Items by part type; an empty one names a type to take off. */
export type PartsMap = Record<string, string | null | undefined>
export type Parts = string[] | PartsMap

export interface WornPart {
  partId: string
  views: PartView[]
}

const HEAD_SOCKET = 'Guadian_toufa'
const ARM_SOCKET = 'Guadian_zuobi1'

/** The player's doll: body, face and all that she wears, out of the pools and back again. */
export class RoleAvatar extends MovingDoll {
  /** By part type. */
  viewMap = new Map<number, WornPart>()
  fingernails = new Map<string, CartoonModel>()
  xiubiao_xiuzi: CartoonModel | undefined
  xiubiao_wuxiu: CartoonModel | undefined
  huDie: CartoonModel | undefined

  private mirrorShow: MirrorShow | undefined
  private loader: ResLoader | undefined
  private _bShowXiuBiao = false

  /** Without parts she wears what the player has chosen; types that are missing take their default part. */
  constructor(parts: Parts = mgrPart.partsWear, done?: () => void) {
    super()
    const outfit: Parts = mgrPart.checkDefaultParts(parts as any)
    const base = new ResLoader('RoleAvatar')
    this.loader = base
    mgrPart.addPartResList(outfit as any, base, true)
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

  // ---- outfit

  /**
   * Puts parts on when their files are there. `replace` takes off what is not among them; `autoAnim` lets her move as
   * fits the first part that has a clip.
   */
  setParts(parts: Parts, autoAnim = false, done?: (() => void) | null, replace = false): void {
    if (!this.isInit) {
      Logger.error('Avatar尚未加载完成.')
      return
    }
    this.loadParts(parts, (items, removed) => {
      if (replace) this.clearAll(items)
      for (const type of removed) this.takeOff(type)
      this.createViews(items)
      if (autoAnim) this.playChangeClip(items)
      done?.()
    })
  }

  setPart(itemId: string, autoAnim = false): void {
    this.setParts([itemId], autoAnim)
  }

  /** Loads the files of the parts behind the wait overlay; the newest request wins. */
  private loadParts(parts: Parts, done: (items: string[], removed: number[]) => void): void {
    this.loader?.dispose()
    const loader = (this.loader = new ResLoader('RoleAvatar.loadParts'))
    const removed: number[] = []
    let items: string[]
    if (Array.isArray(parts)) items = parts
    else {
      items = []
      for (const [type, item] of Object.entries(parts)) {
        if (item) items.push(item)
        else removed.push(Number(type))
      }
    }
    items.sort(byFirstView)
    mgrPart.addPartResList(items, loader)
    let ended = false
    const endWait = () => GameGlobal.sendMsg('RES_LOAD_END')
    if (!isLoaded(items)) {
      // The overlay may open only after the files have come; then it must close again.
      mgrPanel.openPanelWithSingleton('PanelWait', undefined, () =>
        timer.frameOnce(1, loader, () => ended && endWait()),
      )
    }
    loader.setLoadingCallback((ok) => {
      ended = true
      endWait()
      if (!ok || this.destroyed) return
      above.fashionShow?.setLoadedParts(items)
      done(items, removed)
    })
    loader.loadAll()
  }

  private createViews(items: string[]): void {
    for (const id of items) {
      const item = db.get_item_db(id)
      const type = item?.gid
      if (type === undefined) continue
      if (this.viewMap.get(type)?.partId === id) continue
      this.takeOff(type)
      const worn: WornPart = { partId: id, views: [] }
      this.viewMap.set(type, worn)
      for (const viewId of item!.viewList ?? []) {
        const view = GameGlobal.pool.get(PartView)
        worn.views.push(view)
        view.create(type, viewId, this)
      }
    }
    this.coverSkin()
  }

  private coverSkin(): void {
    const skin = this.baseBody && childByName(this.baseBody.node, 'body')
    if (!skin || !isMesh(skin)) return
    const masks: string[] = []
    for (const { views } of this.viewMap.values()) {
      for (const { model } of views) {
        const hide = model?.callable ? model.node.userData.hide : undefined
        if (hide) masks.push(hide)
      }
    }
    SkinCover.of(skin).apply(masks)
  }

  private playChangeClip(items: string[]): void {
    for (const id of items) {
      const type = db.get_item_db(id)?.gid
      const clip = type === undefined ? undefined : db.get_part_type_db(type)?.changeAnimId
      if (!clip) continue
      this.playAnimation(clip, false, AnimName.MAIN_IDLE)
      return
    }
  }

  removePart(itemId: string): void {
    const type = db.get_item_db(itemId)?.gid
    if (type !== undefined) this.removePartType(type)
  }

  removePartType(type: number): void {
    this.takeOff(type)
    this.coverSkin()
  }

  private takeOff(type: number): void {
    const worn = this.viewMap.get(type)
    if (!worn) return
    this.viewMap.delete(type)
    for (const view of worn.views) {
      Logger.debug('移除部件: ', view.viewId)
      view.clear()
      GameGlobal.pool.put(view)
    }
  }

  /** Takes off all but these; what stays is cleaned of half-painted colour. */
  clearAll(keep: readonly string[] = []): void {
    for (const [type, { partId, views }] of this.viewMap) {
      if (!keep.includes(partId)) this.takeOff(type)
      else for (const view of views) view.clearMaterialMask()
    }
    this.coverSkin()
  }

  getPartByType(type: number): WornPart | undefined {
    return this.viewMap.get(type)
  }

  /** The piece that shows this model or picture. */
  getView(modelId: string): PartView | null {
    for (const type of [...this.viewMap.keys()].sort((a, b) => a - b)) {
      const view = this.viewMap.get(type)!.views.find((other) => other.viewId === modelId)
      if (view) return view
    }
    return null
  }

  getModelByModelId(modelId: string): CartoonModel | null {
    return this.getView(modelId)?.model ?? null
  }

  getWearParts(): Record<string, string> {
    return Object.fromEntries([...this.viewMap].map(([type, { partId }]) => [type, partId]))
  }

  // ---- armband and fingernails

  /** Shows the armband of her class-room role; `refresh` takes a new one. */
  tryShowXiuBiao(refresh = false): void {
    if (!this.isInit) {
      this._bShowXiuBiao = true
      return
    }
    const { bYouXiu, yxModelId, wxModelId } = above.classRoom?.getXiuBiaoModelData() ?? {}
    if (refresh) this.giveBackXiuBiao()
    if (bYouXiu && yxModelId) this.xiubiao_xiuzi ??= this.hang(yxModelId, ARM_SOCKET)
    else if (!bYouXiu && wxModelId) this.xiubiao_wuxiu ??= this.hang(wxModelId, ARM_SOCKET)
    if (this.xiubiao_xiuzi) this.xiubiao_xiuzi.enable = !!bYouXiu
    if (this.xiubiao_wuxiu) this.xiubiao_wuxiu.enable = !bYouXiu
  }

  hideXiuBiao(): void {
    this.xiubiao_xiuzi?.hide()
    this.xiubiao_wuxiu?.hide()
  }

  private giveBackXiuBiao(): void {
    for (const model of [this.xiubiao_xiuzi, this.xiubiao_wuxiu]) if (model) GameGlobal.poolManager.put(model)
    this.xiubiao_xiuzi = this.xiubiao_wuxiu = undefined
  }

  private hang(modelId: string, nodeName: string): CartoonModel | undefined {
    const model = GameGlobal.poolManager.get(CartoonModel, modelId)
    if (!model) return undefined
    this.baseBody!.addToChild(nodeName, model)
    model.initPart()
    return model
  }

  /** Paints her nails as the player has designed them. */
  refreshFingernails(): void {
    const design = this.isInit ? mgrRole.getUsedManicureStageData() : undefined
    if (!design) return
    for (const [id, { modelId }] of Object.entries(db.get_manicure_model_db_map() ?? {})) {
      const model = this.fingernails.get(id) ?? this.hang(modelId, db.get_model_db(modelId)?.attachNode ?? '')
      if (!model) continue
      this.fingernails.set(id, model)
      const path = design.modelMaps?.[modelId]
      if (!path) continue
      model.callIfLoaded(() =>
        mgrRes.loadTexture2D<Texture>(path, (texture) => {
          const material = model.sharedMaterial
          if (texture && material && !this.destroyed) material.albedoTexture = texture
        }),
      )
    }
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
    mgrSound.playTalk('mj_03')
  }
  playWantZhiJia(): void {
    this.playAnimation(AnimName.MAIN_MEIJIA_SHOW2, false, AnimName.MAIN_IDLE)
    mgrSound.playTalk('mj_04')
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
      butterfly.on('Exit', this, this.stopHuDie)
    }
    this.huDie.show()
    this.playAnimation(AnimName.SHOW01, false)
    this.huDie.playAnim(AnimName.HUDIE_SHOW, 0, false)
  }
  stopHuDie(): void {
    this.huDie?.hide()
  }
  clearHuDie(): void {
    if (!this.huDie) return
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

  // ---- end

  /** Everything goes back to the pools; only the doll's own node ends. */
  override destroy(): void {
    if (this.destroyed) return
    this.stopAnimation()
    this.loader?.dispose()
    this.clearJingZi()
    this.clearHuDie()
    for (const type of this.viewMap.keys()) this.takeOff(type)
    this.giveBackXiuBiao()
    for (const model of this.fingernails.values()) GameGlobal.poolManager.put(model)
    this.fingernails.clear()
    this.stopListening()
    for (const model of [this.baseFace, this.baseBody]) if (model) GameGlobal.poolManager.put(model)
    this.baseFace = this.baseBody = undefined
    this.isInit = false
    super.destroy(false)
  }
}

/** Pictures come after the models that they are put on. */
function byFirstView(a: string, b: string): number {
  const first = (id: string) => db.get_item_db(id)?.viewList?.[0] ?? ''
  const [viewA, viewB] = [first(a), first(b)]
  const isPicture = (view: string) => (view && db.get_model_db(view)?.type !== 0 ? 1 : 0)
  return isPicture(viewA) - isPicture(viewB) || (viewA < viewB ? -1 : viewA > viewB ? 1 : 0)
}

function isLoaded(items: readonly string[]): boolean {
  const paths = items.flatMap((id) => db.get_item_db(id)?.viewList ?? []).map((id) => db.get_model_db(id)?.resPath)
  return paths.every((path) => !path || mgrRes.tryLoadRes(path) !== undefined)
}
