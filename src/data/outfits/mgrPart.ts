import type { Photo } from '../../engine/3d/Photo'
import { packPhoto, unpackPhoto } from '../../engine/3d/packPhoto'
import { ResType } from '../../engine/loader/ResType'
import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import { MgrBase } from '../../core/MgrBase'
import { mgrRes } from '../../core/loading/mgrRes'
import type { ResLoader } from '../../core/loading/ResLoader'
import { ItemType, isOutfitPart } from '../ids/ItemType'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { DataManagerHub } from '../progress/DataManagerHub'
import { db } from '../config/db'
import { GameGoalAction } from '../ids/GameGoalAction'
import type { ItemChangeEvent } from '../progress/ItemManager'
import { mgrSuit } from './mgrSuit'
import { ownFace } from '../role/ownFace'
import { calcOutfitScore, calcPartScore, isMatchTag } from './partScore'
import type { Outfit, PartScoreResult, PartsMap, TagCondition } from './partScore'
import type { RoomType } from '../ids/RoomType'
import { screens } from '../screens'
import type { StyleTarget } from '../tables/contests'

const WEAR_KEY = 'KEY_PART_WEAR'
const SELECT_KEY = 'KEY_PART_SELECT'
const DEFAULT_KEY = 'KEY_PART_DEFAULT'
const PHOTO_FILE = 'FILE_ROLE_PHOTO'
const PAINT_FILE = 'res/cfg/paintData.txt'

/** Columns of cells; a cell that is not 0 can be painted. */
export type PaintGrid = number[][]

/** The doll's outfit: what she wears, what it needs to be shown, and how it is judged. */
export class mgrPart extends MgrBase {
  /** Size in which the doll's photo is shown. */
  static readonly photoWidth = 98
  static readonly photoHeight = 96

  static partsWear: PartsMap = {}
  /** Outfit of the last judged wish. */
  static partsLevel: PartsMap = {}
  static partScoreResult: PartScoreResult | undefined
  private static rolePhoto: Photo | undefined
  private static paintFile: Uint8Array | null = null
  /** Read from the file only when somebody paints: so many lists take a while. */
  private static paintData: Record<string, PaintGrid> | undefined

  static override onload(): void {
    const worn = FileRecord.getData<PartsMap>(WEAR_KEY)
    if (worn) this.partsWear = worn
    else this.setWearPart(this.defaultParts)
    mgrRes.loadRes<Uint8Array>(PAINT_FILE, ResType.BUFFER, (bytes) => (this.paintFile = bytes))
    this.registerMsg({
      ITEM_CHANGE: (event: ItemChangeEvent) => this.onItemChange(event),
      // What was kept while she was away is undecided again.
      SYS_SHOW: () => FileRecord.getData(WEAR_KEY) !== this.partsWear && this.setWearPart(this.partsWear),
    })
  }

  // ---- outfits

  /** A whole outfit, or one part that takes the place of its type. */
  static setWearPart(parts: PartsMap | string): void {
    if (typeof parts === 'string') this.partsWear[typeOf(parts)] = parts
    else this.partsWear = parts
    FileRecord.setData(WEAR_KEY, this.partsWear)
  }

  /** What she wears at the next start if the phone ends the hidden page. In memory nothing changes. */
  static keepWhileHidden(parts: PartsMap): void {
    FileRecord.setData(WEAR_KEY, parts)
    // The record may have been written just before.
    FileRecord.save()
  }

  /** The outfit chosen with the doll. */
  static getSelectParts(): PartsMap | undefined {
    return FileRecord.getData(SELECT_KEY)
  }

  /** Makes an outfit that of a new doll: worn, owned, and worn again wherever another outfit lacks something. */
  static setSelectParts(parts: PartsMap): void {
    const defaults: PartsMap = {}
    for (const [type, id] of Object.entries(tableDefaults())) defaults[type] = parts[type] ?? id
    for (const id of Object.values(parts)) {
      if (!DataManagerHub.mItem.isOwned(id)) DataManagerHub.mItem.addItem(id, 1)
    }
    FileRecord.setData(DEFAULT_KEY, defaults)
    const outfit = this.checkDefaultParts(parts)
    FileRecord.setData(SELECT_KEY, outfit)
    this.setWearPart({ ...outfit })
  }

  /** A fresh copy, by part type. */
  static get defaultParts(): PartsMap {
    return { ...(FileRecord.getData<PartsMap>(DEFAULT_KEY) ?? tableDefaults()) }
  }

  /** The outfit in its own form, with the default parts of all types that it lacks. */
  static checkDefaultParts(outfit: PartsMap): PartsMap
  static checkDefaultParts(outfit: string[]): string[]
  static checkDefaultParts(outfit: Outfit): Outfit {
    const missing = this.defaultParts
    const complete: PartsMap = {}
    for (const id of Object.values(outfit)) {
      complete[typeOf(id)] = id
      delete missing[typeOf(id)]
    }
    const added = Object.entries(missing).filter(([, id]) => id)
    if (Array.isArray(outfit)) return [...outfit, ...added.map(([, id]) => id)]
    return Object.assign(complete, Object.fromEntries(added))
  }

  static removeUnchoosePart(parts: string[]): void {
    for (let index = parts.length - 1; index >= 0; index--) {
      if (db.get_item_db(parts[index]!)?.type !== ItemType.PART) parts.splice(index, 1)
    }
  }

  static removePartNotOwned(parts: PartsMap): void {
    const defaults = this.defaultParts
    for (const [type, id] of Object.entries(parts)) {
      if (DataManagerHub.mItem.isOwned(id)) continue
      if (defaults[type]) parts[type] = defaults[type]
      else delete parts[type]
    }
  }

  /** Adds all files that show an outfit on a doll, and on demand those of the doll herself. */
  static addPartResList(outfit: Outfit, loader: ResLoader, withBody = false, contract = ownFace.contract): void {
    const { body, face } = db.MODEL_DB_ID
    const views = Object.values(outfit).flatMap((id) => ownFace.viewsOf(id, contract))
    const skin = ownFace.skinView(contract)
    if (skin) views.push(skin)
    for (const modelId of withBody ? [body, face, ...views] : views) {
      const model = db.get_model_db(modelId)
      if (model?.type === 0) loader.addModel(model.resPath)
      else if (model) loader.addTexture2D(model.resPath)
    }
  }

  // ---- judging

  static isMatchTag(condition: TagCondition | undefined, a?: number, b?: number): boolean {
    return isMatchTag(condition, a, b)
  }

  static calcPartScore(partId: string, target: StyleTarget): number {
    const score = calcPartScore(partId, target)
    if (GameGlobal.H5_TEST) Logger.log('部件id:', partId, ', 分数:', score)
    return score
  }

  static calcLevelScore(outfit: Outfit, target: StyleTarget): PartScoreResult {
    this.partScoreResult = calcOutfitScore(outfit, target)
    const { totalScore, suc } = this.partScoreResult
    if (GameGlobal.H5_TEST) Logger.log('总分数:', totalScore, ', 结果:', suc)
    return this.partScoreResult
  }

  // ---- painting and photos

  /** Which cells of a texture can be painted; looked up by the file's name without its endings. */
  static getPaintData(url: string | undefined): PaintGrid | undefined {
    const name = url?.slice(url.lastIndexOf('/') + 1).split('.')[0]
    if (name) return (this.paintData ??= this.readPaintData())?.[name]
    Logger.warn("can't find paint data by url:", url)
    return undefined
  }

  /** The last photo of the doll; one of an earlier run is there after `loadRolePhoto`. */
  static get roleTexture(): Photo['picture'] | undefined {
    return this.rolePhoto?.picture
  }

  /** Takes the photo over, in place of the last one; without one none is left. */
  static setRolePhoto(photo?: Photo): void {
    this.rolePhoto?.destroy()
    this.rolePhoto = photo
    FileRecord.setSpareFile(PHOTO_FILE, photo ? packPhoto(photo) : '')
  }

  static async loadRolePhoto(): Promise<void> {
    const text = !this.rolePhoto && FileRecord.getDataFromFile<string>(PHOTO_FILE, false)
    const stored = text ? await unpackPhoto(text) : undefined
    // A new one may have been taken meanwhile.
    this.rolePhoto ??= stored
  }

  // ---- screens

  static openPanelRoom(type: RoomType, outfit?: Outfit, before?: () => void, data?: unknown): void {
    screens.openGameLoading('PanelRoom', { type, parts: outfit ?? this.partsWear, data }, before)
  }

  static openPanelSuitDetal(suitIdOrParts: string | Outfit, bPvpAward = false): void {
    screens.openGameLoading('PanelSuitDetail', { suitIdOrParts, bPvpAward })
  }

  /** Nothing until the file has come. */
  private static readPaintData(): Record<string, PaintGrid> | undefined {
    try {
      return this.paintFile ? JSON.parse(new TextDecoder().decode(this.paintFile)) : undefined
    } catch (error) {
      Logger.error(`mgrPart: "${PAINT_FILE}" is damaged`, error)
    }
    return {}
  }

  private static onItemChange({ itemId, lastCount, itemDb }: ItemChangeEvent): void {
    if (lastCount !== 0 || !isOutfitPart(itemDb)) return
    GameGlobal.sendMsg('GET_NEW_PART', itemId)
    DataManagerHub.mGoal.commit(GameGoalAction.PART_COUNT)
    const suitId = mgrSuit.getSuitId(itemId)
    if (!mgrSuit.hasSuit(suitId)) return
    DataManagerHub.mGoal.commit(GameGoalAction.NEW_SUIT)
    const event = db.get_suit_db(suitId!)?.finishStatistics
    if (event) mgrStatistics.statisCommonEvent(event)
    GameGlobal.sendMsg('SUIT_UPDATE')
  }
}

function typeOf(partId: string): string {
  return String(db.get_item_db(partId)?.gid)
}

function tableDefaults(): PartsMap {
  const rows = Object.entries(db.get_part_type_db_map() ?? {})
  return Object.fromEntries(rows.flatMap(([type, row]) => (row.defaultPartId ? [[type, row.defaultPartId]] : [])))
}
