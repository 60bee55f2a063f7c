import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import { ItemType, OUTFIT_PART } from '../ids/ItemType'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { DataManager } from './DataManager'
import { db } from '../config/db'
import { GoalAction } from '../ids/GoalAction'
import { DataManagerHub } from './DataManagerHub'
import { ItemReason } from '../ids/ItemReason'
import type { ItemRow } from '../tables/items'

const RECORD_KEY = 'items_data'
const EVENT = 'ItemChangeEvent'

/** Payload of "ITEM_CHANGE"; it is used again after the message, so listeners copy what they keep. */
export interface ItemChangeEvent {
  uid: string
  itemId: string
  count: number
  lastCount: number
  /** Positive for a gain, negative for a loss. */
  changeCount: number
  reason?: number
  itemDb: ItemRow
}

export interface ItemCount {
  itemId: string
  count: number
}

/** The player's bag: every currency, part and pack by item id, with its count. */
export class ItemManager extends DataManager {
  uid = ''
  private m_data: Record<string, number> = {}

  onload(): void {
    this.loadData()
    this.registerMsg({ ITEM_ADD: this.onMsgItemAdd })
  }

  override start(): void {
    this.fillBag()
  }

  loadData(): void {
    this.m_data = FileRecord.getData(RECORD_KEY) ?? {}
  }

  saveData(): void {
    FileRecord.setData(RECORD_KEY, this.m_data)
  }

  // ---- counts

  getItemCount(id: string): number {
    DataManagerHub.mAutoIncreaseItem.refresh(id)
    return this.m_data[id] ?? 0
  }

  enoughItem(id: string, n: number): boolean {
    return n <= 0 || this.getItemCount(id) >= n
  }

  isOwned(id: string): boolean {
    return this.enoughItem(id, 1)
  }

  /** She has this part: it is of use once. */
  hasPart(id: string): boolean {
    return isOfType(id, ItemType.PART) && this.isOwned(id)
  }

  getAllItemInBag(): Record<string, number> {
    return this.m_data
  }

  /** Ids in the bag of a type, and if given of a sub-type and of a group. */
  getItemByType(type: number, subType?: number, gid?: number): string[] {
    return Object.keys(this.m_data).filter((id) => this.m_data[id]! > 0 && isOfType(id, type, subType, gid))
  }

  getItemCountByType(type: number, subType?: number, gid?: number): number {
    return this.getItemByType(type, subType, gid).length
  }

  /** The same for all items there are. */
  static getAllItem(type: number, subType?: number, gid?: number): string[] {
    return Object.keys(db.get_item_db_map() ?? {}).filter((id) => isOfType(id, type, subType, gid))
  }

  /** All parts that dolls wear, or those of one type. */
  static getOutfitParts(partType?: number): string[] {
    return this.getAllItem(ItemType.PART, OUTFIT_PART, partType)
  }

  // ---- changes

  addItem(id: string, n: number, reason?: number): void {
    if (n === undefined || n === null) return Logger.error('add item null count')
    if (!isCount(id, n)) return
    const row = n > 0 ? db.get_item_db(id) : undefined
    if (!row) return
    const last = this.getItemCount(id)
    if (last === 0) this.tryActiveUp(id, row)
    if (row.autoSell) {
      this.autoSellItem(row, last === 0 ? n - 1 : n)
      if (last !== 0) return
      n = 1
    }
    const event = this.change(id, row, last, n, reason)
    DataManagerHub.mSwitch.active(row.switch)
    DataManagerHub.mGoal.commit(GoalAction.ITEM_GET, n, id)
    if (reason && row.type === ItemType.CURRENCY) mgrStatistics.statisOnAddItemAmount(Number(id), n, reason)
    this.announce(event)
  }

  /** False when there is not enough; then nothing changes. */
  subItem(id: string, n: number, reason?: number): boolean {
    if (!isCount(id, n)) return false
    if (n <= 0) return true
    if (!id) return false
    const last = this.getItemCount(id)
    const row = last < n ? undefined : db.get_item_db(id)
    if (!row) return false
    const event = this.change(id, row, last, -n, reason)
    DataManagerHub.mGoal.commit(GoalAction.ITEM_USE, n, id)
    if (reason && row.type === ItemType.CURRENCY) mgrStatistics.statisOnSubItemAmount(Number(id), n, reason)
    this.announce(event)
    return true
  }

  /** Sets a count directly: no goal, no switch and no level track takes notice. */
  setItem(id: string, n: number): void {
    if (!isCount(id, n) || n < 0 || !id) return
    const lastCount = this.getItemCount(id)
    if (lastCount === n) return
    this.m_data[id] = n
    this.saveData()
    const changeCount = n - lastCount
    const itemDb = db.get_item_db(id)!
    this.sendMsg('ITEM_CHANGE', { uid: this.uid, itemId: id, count: n, lastCount, changeCount, itemDb })
  }

  sellItem(id: string, n = this.getItemCount(id)): void {
    if (!this.subItem(id, n, ItemReason.SALE)) return
    const row = db.get_item_db(id)
    if (row?.sellItemId) this.addItem(row.sellItemId, (row.sellPrice ?? 0) * n, ItemReason.SALE)
  }

  /** Tells that an item is used; the bag does not change. */
  useItem(id: string, n: number): void {
    if (this.enoughItem(id, n)) this.sendMsg('ITEM_USE', { uid: this.uid, itemId: id, count: n })
  }

  onMsgItemAdd(payload: ItemCount & { reason?: number }): void {
    this.addItem(payload.itemId, payload.count, payload.reason)
    GameGlobal.sendMsg('UI_SHOW_ITEMS', payload)
  }

  // ---- packs

  /** Opens a pack into the bag and lists what came out, in its order. */
  addWrapItemToList(id: string, n: number, reason?: number): ItemCount[] {
    const list = this.unpackItemToList(id, n)
    for (const item of list) this.addItem(item.itemId, item.count, reason)
    return list
  }

  /** The same, summed up by item id. */
  addWrapItem(id: string, n: number, reason?: number): Record<string, number> {
    const map = this.unpackItemToMap(id, n)
    for (const [itemId, count] of Object.entries(map)) {
      if (count > 0) this.addItem(itemId, count, reason)
      else delete map[itemId]
    }
    return map
  }

  /** Opens a pack without adding anything; its lotteries move on all the same. */
  getWrapItem(id: string, n: number): ItemCount[] {
    return this.unpackItemToList(id, n, [], false)
  }

  getWrapItemPreview(id: string, n: number): ItemCount[] {
    return this.unpackItemToList(id, n, [], true)
  }

  /** Packs inside packs open fully. */
  unpackItemToList(id: string, n = 1, list: ItemCount[] = [], preview = false): ItemCount[] {
    const count = n || 1
    const row = db.get_item_db(id)
    if (row?.type !== ItemType.WRAP) {
      list.push({ itemId: id, count })
      return list
    }
    for (let roll = 0; roll < count; roll++) {
      for (const item of DataManagerHub.mDrop.makeDrop(row.wrapId, preview)) {
        this.unpackItemToList(item.itemId, item.count, list, preview)
      }
    }
    return list
  }

  unpackItemToMap(id: string, n = 1, map: Record<string, number> = {}): Record<string, number> {
    for (const item of this.unpackItemToList(id, n)) map[item.itemId] = (map[item.itemId] ?? 0) + item.count
    return map
  }

  private change(id: string, row: ItemRow, last: number, n: number, reason: number | undefined): ItemChangeEvent {
    this.m_data[id] = last + n
    this.saveData()
    const event = GameGlobal.pool.getObject<ItemChangeEvent>(EVENT)
    event.uid = this.uid
    event.itemId = id
    event.count = last + n
    event.lastCount = last
    event.changeCount = n
    event.reason = reason
    event.itemDb = row
    return event
  }

  private announce(event: ItemChangeEvent): void {
    this.sendMsg('ITEM_CHANGE', event)
    GameGlobal.pool.put(event)
  }

  private autoSellItem(row: ItemRow, n: number): void {
    if (row.sellItemId) this.addItem(row.sellItemId, (row.sellPrice ?? 0) * n, ItemReason.AUTO_SALE)
  }

  private tryActiveUp(id: string, row: ItemRow): void {
    if (row.type === ItemType.UPGRADABLE) DataManagerHub.mUp.tryActive(id)
  }

  /** What the bag does not know begins as for a new player, and so does the level of what it holds. */
  private fillBag(): void {
    for (const [id, row] of Object.entries(db.get_item_db_map() ?? {})) {
      if (this.m_data[id] === undefined) {
        this.m_data[id] = row.initCount ?? 0
        this.saveData()
      }
      if (this.m_data[id]! > 0) this.tryActiveUp(id, row)
    }
  }
}

function isCount(id: string, n: number): boolean {
  if (!Number.isFinite(n)) Logger.error(`mItem: ${JSON.stringify(n)} is no count of item ${id}`)
  return Number.isFinite(n)
}

function isOfType(id: string, type: number, subType?: number, gid?: number): boolean {
  // The bag may hold what the tables no longer know.
  const row = db.get_item_db_map()?.[id]
  if (row?.type !== type) return false
  return subType === undefined || (row.subType === subType && (gid === undefined || row.gid === gid))
}
