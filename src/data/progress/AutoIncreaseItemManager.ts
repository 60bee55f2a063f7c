import { FileRecord } from '../../core/FileRecord'
import { Timer } from '../../core/Timer'
import { DataManager } from './DataManager'
import { db } from '../config/db'
import { DataManagerHub } from './DataManagerHub'
import { ItemReason } from '../ids/ItemReason'

const RECORD_KEY = 'aotu_increase_data'

interface RefillRecord {
  /** Game-clock seconds from which the next period counts. */
  time: number
  /** Further units in each period. */
  added: number
}

/** Items that refill over time. No timer runs: an item catches up whenever its count is read. */
export class AutoIncreaseItemManager extends DataManager {
  private m_data: Record<string, RefillRecord> = {}
  /** A refill reads and adds counts, which ask for a refill again. */
  private refilling = false

  onload(): void {
    this.m_data = FileRecord.getData(RECORD_KEY) ?? {}
    const missing = Object.keys(db.get_auto_increase_db_map() ?? {}).filter((id) => !this.m_data[id])
    for (const id of missing) this.m_data[id] = { time: Timer.time, added: 0 }
    if (missing.length) this.saveData()
  }

  saveData(): void {
    FileRecord.setData(RECORD_KEY, this.m_data)
  }

  /** Lets one item catch up, or all. */
  refresh(itemId?: string): void {
    if (this.refilling) return
    this.refilling = true
    try {
      for (const id of itemId === undefined ? Object.keys(this.m_data) : [itemId]) this.refill(id)
    } finally {
      this.refilling = false
    }
  }

  getMaxCount(itemId: string): number {
    const capId = db.get_auto_increase_db(itemId)?.maxCheckItemId
    return capId ? DataManagerHub.mItem.getItemCount(capId) : Number.MAX_VALUE
  }

  isMax(itemId: string): boolean {
    const capId = db.get_auto_increase_db(itemId)?.maxCheckItemId
    return Boolean(capId) && DataManagerHub.mItem.getItemCount(itemId) >= DataManagerHub.mItem.getItemCount(capId!)
  }

  /** When the next unit comes. */
  getNextTime(itemId: string): number {
    const record = this.m_data[itemId]
    return record ? record.time + (this.getIncreaseDelta(itemId) ?? 0) : 0
  }

  getIncreaseDelta(itemId: string): number | undefined {
    return this.m_data[itemId] && db.get_auto_increase_db(itemId)?.increaseDelta
  }

  /** The period starts anew. */
  resetTime(itemId: string): void {
    const record = this.m_data[itemId]
    if (!record) return
    record.time = Timer.time
    this.saveData()
  }

  setIncreaseItemAddedPerSec(itemId: string, perSecond: number): void {
    const record = this.m_data[itemId]
    if (!record) return
    record.added = perSecond * (this.getIncreaseDelta(itemId) ?? 0)
    this.saveData()
  }

  getItemIncreasePerSec(itemId: string): number {
    const delta = this.getIncreaseDelta(itemId) ?? 0
    return delta > 0 ? this.getItemIncreaseCount(itemId) / delta : 0
  }

  getItemIncreaseCount(itemId: string): number {
    return this.m_data[itemId]?.added ?? 0
  }

  /** Adds up to n units without passing the cap; false when the item is full. */
  accItem(itemId: string, n: number, reason?: number): boolean {
    const room = this.getMaxCount(itemId) - DataManagerHub.mItem.getItemCount(itemId)
    if (n <= 0 || room <= 0) return false
    DataManagerHub.mItem.addItem(itemId, Math.min(n, room), reason)
    return true
  }

  private refill(id: string): void {
    const record = this.m_data[id]
    const now = Timer.time
    if (!record || record.time >= now) return
    const row = db.get_auto_increase_db(id)
    if (!row || !(row.increaseDelta > 0)) return
    const count = DataManagerHub.mItem.getItemCount(id)
    const cap = this.getMaxCount(id)
    if (count >= cap) {
      // No time is saved up while the item is full.
      record.time = now
      return
    }
    const periods = Math.floor((now - record.time) / row.increaseDelta)
    if (periods < 1) return
    const wanted = count + periods * (row.increaseCount + record.added)
    // First the time: who hears of the gain may read the next one.
    record.time = wanted > cap ? now : record.time + periods * row.increaseDelta
    DataManagerHub.mItem.addItem(id, Math.min(wanted, cap) - count, ItemReason.REFILL)
    this.saveData()
  }
}
