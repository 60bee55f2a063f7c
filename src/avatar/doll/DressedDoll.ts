import type { Object3D } from 'three'
import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import { mgrRes } from '../../core/loading/mgrRes'
import { ResLoader } from '../../core/loading/ResLoader'
import { db } from '../../data/config/db'
import { mgrPart } from '../../data/outfits/mgrPart'
import { ownFace } from '../../data/role/ownFace'
import { BonedMesh } from '../../engine/3d/BonedMesh'
import { childByName } from '../../engine/3d/nodes'
import { timer } from '../../engine/frame'
import { mgrPanel } from '../../ui/panels/mgrPanel'
import { PanelWait } from '../../ui/loading/PanelWait'
import { above } from '../above'
import { HandsOnWaist } from '../bones/HandsOnWaist'
import { SmallSteps } from '../bones/SmallSteps'
import { UnderLoad } from '../bones/UnderLoad'
import type { HairRoom } from '../bones/UnderLoad'
import { AnimName } from '../models/AnimName'
import { coverAlike, keepHairOver, keepInSight, layOnHair, roomForHair, roomOverCape } from '../models/backPiece'
import { hidesCuffs, layOnSleeves } from '../models/bracelet'
import { FarEarring } from '../models/FarEarring'
import { FoldingWings } from '../models/FoldingWings'
import { fitHeadband } from '../models/headband'
import type { CartoonModel } from '../models/CartoonModel'
import type { HairSurface } from '../models/hairSurface'
import type { HatRoom } from '../models/hatRoom'
import { layOnDress } from '../models/necklace'
import { layOverDress, untieBow } from '../models/overDress'
import { hangVeil, layVeilOverBack } from '../models/veil'
import { MovingDoll } from './MovingDoll'
import { OwnLook } from './OwnLook'
import { PartView } from './PartView'
import { SkinCover } from './SkinCover'
import { wardrobe } from './wardrobe'

/** Part types whose models lie on others or below them. */
const PartType = { HEADWEAR: 9, JEWELS: 10, SHOES: 11, DRESS: 12, BACK: 13 } as const

const setOf = ({ modelId }: CartoonModel) => modelId.slice(0, modelId.lastIndexOf('_'))

/** Items by part type; an empty one names a type to take off. */
export type PartsMap = Record<string, string | null | undefined>
export type Parts = string[] | PartsMap

export interface WornPart {
  partId: string
  views: PartView[]
}

/** A doll that puts on and takes off parts: each item of the wardrobe shows as one or more views on her. */
export abstract class DressedDoll extends MovingDoll {
  /** By part type. */
  viewMap = new Map<number, WornPart>()
  /** Whose natural face she has: that of the doll under contract, unless told otherwise. */
  contract = ownFace.contract
  protected ownLook = new OwnLook()
  protected loader: ResLoader | undefined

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

  /** Becomes somebody else, with that doll's natural face; she stays who she is when the files cannot be had. */
  changeInto(parts: Parts, contract: number | null, done?: (ok: boolean) => void): void {
    this.contract = contract
    const change = (items: string[]) => {
      this.clearAll()
      this.createViews(items)
      done?.(true)
    }
    this.loadParts(parts, change, () => done?.(false))
  }

  setPart(itemId: string, autoAnim = false): void {
    this.setParts([itemId], autoAnim)
  }

  /** Loads the files of the parts behind the wait overlay; the newest request wins. */
  protected loadParts(parts: Parts, done: (items: string[], removed: number[]) => void, failed?: () => void): void {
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
    wardrobe.want(this.viewsOf(items))
    mgrPart.addPartResList(items, loader, false, this.contract)
    let ended = false
    const endWait = () => GameGlobal.sendMsg('RES_LOAD_END')
    if (!this.isLoaded(items)) {
      // The overlay may open only after the files have come; then it must close again.
      mgrPanel.openPanelWithSingleton(PanelWait, undefined, () => timer.frameOnce(1, loader, () => ended && endWait()))
    }
    loader.setLoadingCallback((ok) => {
      ended = true
      endWait()
      if (this.destroyed) return
      if (!ok) return failed?.()
      above.fashionShow.setLoadedParts(items)
      done(items, removed)
    })
    loader.loadAll()
  }

  private viewsOf(items: readonly string[]): string[] {
    const skin = ownFace.skinView(this.contract)
    return [...items.flatMap((id) => ownFace.viewsOf(id, this.contract)), ...(skin ? [skin] : [])]
  }

  private isLoaded(items: readonly string[]): boolean {
    const paths = this.viewsOf(items).map((id) => db.get_model_db(id)?.resPath)
    return paths.every((path) => !path || mgrRes.tryLoadRes(path) !== undefined)
  }

  protected createViews(items: string[]): void {
    this.ownLook.show(this)
    for (const id of items) {
      const type = db.get_item_db(id)?.gid
      if (type === undefined) continue
      if (this.viewMap.get(type)?.partId === id) continue
      this.takeOff(type)
      const worn: WornPart = { partId: id, views: [] }
      this.viewMap.set(type, worn)
      for (const viewId of ownFace.viewsOf(id, this.contract)) {
        const view = GameGlobal.pool.get(PartView)
        worn.views.push(view)
        view.create(type, viewId, this)
      }
    }
    this.coverSkin()
  }

  private modelsOf(type: number): CartoonModel[] {
    return (this.viewMap.get(type)?.views ?? []).flatMap(({ model }) => (model?.callable ? [model] : []))
  }

  /** Leaves out what her clothes hide, and lays her parts on each other. */
  protected coverSkin(): void {
    const models = [...this.viewMap.keys()].flatMap((type) => this.modelsOf(type))
    // What one of the models tells the others of itself.
    const told = (name: string): unknown => models.map(({ renderer }) => renderer?.userData[name]).find(Boolean)
    const hat = told('hairRoom') as HatRoom | undefined
    for (const model of models) model.tuckHair(!!told('holdsFringe'), hat)
    for (const { renderer } of models) if (renderer?.userData.holdsFringe) fitHeadband(renderer, !!told('combed'))
    const hair = told('surface') as HairSurface | undefined
    for (const model of this.modelsOf(PartType.HEADWEAR)) model.settle(hair)
    const hairMesh = models.find(({ renderer }) => renderer?.userData.surface)?.renderer ?? undefined
    for (const { node } of this.modelsOf(PartType.HEADWEAR)) hangVeil(node, hairMesh)
    const longHair = hairMesh?.userData.coversBack ? hairMesh : undefined
    const [dress] = this.modelsOf(PartType.DRESS)
    const nodesOf = (type: number) => this.modelsOf(type).map(({ node }) => node)
    const behind = [...nodesOf(PartType.BACK), ...nodesOf(PartType.DRESS)]
    keepHairOver(behind, hairMesh, nodesOf(PartType.HEADWEAR))
    if (dress) untieBow(dress.node, nodesOf(PartType.BACK))
    const veil = nodesOf(PartType.HEADWEAR).flatMap((node) => childByName(node, 'veil') ?? [])[0]
    const onHead = [...nodesOf(PartType.HEADWEAR), ...(this.baseFace ? [this.baseFace.node] : [])]
    coverAlike(onHead, hairMesh, nodesOf(PartType.BACK))
    if (veil) layVeilOverBack(veil, nodesOf(PartType.BACK))
    let room: HairRoom | undefined
    for (const piece of this.modelsOf(PartType.BACK)) {
      // Pieces of one set are made for each other.
      layOverDress(piece.node, dress && setOf(dress) !== setOf(piece) ? dress.node : undefined)
      layOnHair(piece.node, longHair)
      const own = roomForHair(piece.node, hairMesh)
      keepInSight(piece.node, hairMesh, own)
      FoldingWings.on(piece.node, hairMesh, !!veil)
      room ??= own
    }
    if (this.baseBody) UnderLoad.give(this.baseBody.node, room ?? roomOverCape(behind, hairMesh))
    const skin = this.baseBody && childByName(this.baseBody.node, 'body')
    this.coverFeet(models, skin)
    this.coverNails(models.some(({ node }) => node.userData.gloved))
    if (!(skin instanceof BonedMesh)) return
    const cover = SkinCover.of(skin)
    // Cuffs of her dress's own set are made to look out of its sleeves.
    const unseen = this.modelsOf(PartType.JEWELS).filter(
      (jewels) => dress && setOf(dress) !== setOf(jewels) && hidesCuffs(dress.node, jewels.node),
    )
    cover.apply(models.flatMap((model) => (unseen.includes(model) ? [] : (model.node.userData.hide ?? []))))
    HandsOnWaist.of(this.baseBody!.node).wear(dress?.node)
    const bare = { position: skin.geometry.attributes.position!, index: cover.all }
    for (const jewels of this.modelsOf(PartType.JEWELS)) {
      const { node } = jewels
      layOnDress(node, dress?.node, bare)
      layOnSleeves(node, dress?.node, unseen.includes(jewels))
      FarEarring.on(node)
    }
  }

  /** Under what reaches the floor the legs of boots are left out, and under a gown her feet count as lying behind its cloth. */
  private coverFeet(models: CartoonModel[], skin: Object3D | null | undefined): void {
    const isLong = models.some(({ node }) => node.userData.toFloor)
    // Trousers end above them: pushed back there, a lifted foot came through its shoe.
    const isGown = isLong && !models.some(({ node }) => node.userData.trousers)
    for (const mesh of models.flatMap(({ node }) => node.children)) {
      const { shaftStart, cuffStart } = mesh.userData as { shaftStart?: number; cuffStart?: number }
      if (mesh instanceof BonedMesh && cuffStart !== undefined)
        mesh.drawn = { start: 0, count: (isGown ? shaftStart : isLong ? cuffStart : undefined) ?? Infinity }
    }
    for (const mesh of [skin, ...this.modelsOf(PartType.SHOES).flatMap(({ node }) => node.children)])
      if (mesh instanceof BonedMesh) mesh.underGown = isGown
    if (this.baseBody) SmallSteps.of(this.baseBody.node).wear(isGown)
  }

  /** Her own nails, and the places that painted ones hang from: both are longer than a glove is thick. */
  private coverNails(gloved: boolean): void {
    this.baseBody?.node.traverse((node) => {
      if (node.name.startsWith('nail')) node.visible = !gloved
    })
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

  protected takeOff(type: number): void {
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
}

/** Pictures come after the models that they are put on. */
function byFirstView(a: string, b: string): number {
  const first = (id: string) => db.get_item_db(id)?.viewList?.[0] ?? ''
  const [viewA, viewB] = [first(a), first(b)]
  const isPicture = (view: string) => (view && db.get_model_db(view)?.type !== 0 ? 1 : 0)
  return isPicture(viewA) - isPicture(viewB) || (viewA < viewB ? -1 : viewA > viewB ? 1 : 0)
}
