import { FileRecord } from '../../core/FileRecord'
import { Logger } from '../../core/Logger'
import { MathUtil } from '../../core/util/MathUtil'
import { DataManager } from './DataManager'
import { db } from '../config/db'
import { DataManagerHub } from './DataManagerHub'
import type { ItemCount } from './ItemManager'
import type { DropItem, DropRow } from '../tables/items'

const RECORD_KEY = 'lotter_data'
const EACH_ALONE = 1
const ONE_BY_WEIGHT = 2
const LOTTERY = 3
const FULL_RATE = 10000

/** What follows the last entry of a lottery. */
const Loop = { END: 0, START_AGAIN: 1, REPEAT_LAST: 2 } as const

/** One rolled reward, and its place among the entries of the drop. */
export interface DropResult extends ItemCount {
  index: number
}

/** Turns a drop id into items: rolled one by one, picked by weight, or handed out one after the other. */
export class DropManager extends DataManager {
  /** Next entry of each lottery. */
  private m_data: Record<string, number> = {}

  onload(): void {
    this.m_data = FileRecord.getData(RECORD_KEY) ?? {}
  }

  saveData(): void {
    FileRecord.setData(RECORD_KEY, this.m_data)
  }

  /** A preview leaves lotteries where they are; of other drops it uses up a count like the real thing. */
  makeDrop(dropId: string | undefined, preview = false): DropResult[] {
    const row = dropId ? db.get_drop_db(dropId) : undefined
    if (!dropId || !row || !DataManagerHub.mSwitch.check(row.switchId)) return []
    if (row.type === LOTTERY) {
      const item = this.makeLottery(dropId, preview)
      return item ? [item] : []
    }
    const items = row.type === EACH_ALONE ? rollEach(row) : row.type === ONE_BY_WEIGHT ? pickOne(row) : undefined
    if (!items) return []
    DataManagerHub.mSwitch.active(row.switchId)
    return items
  }

  makeLottery(dropId: string | undefined, preview = false): DropResult | undefined {
    const row = this.lotteryRow(dropId)
    if (!dropId || !row || !DataManagerHub.mSwitch.check(row.switchId)) return undefined
    if (!preview) DataManagerHub.mSwitch.active(row.switchId)
    const index = this.getCurLotteryIndex(dropId)
    const entry = row.items[index]
    if (!entry) return undefined
    if (!preview) {
      const next = index + 1 < row.items.length ? index + 1 : afterLast(row)
      if (next === undefined) {
        Logger.error(`未知循环类型，lotteryId:[${dropId}]`)
        return undefined
      }
      this.m_data[dropId] = next
      this.saveData()
    }
    return toResult(entry, index)
  }

  /** All that a drop may give, with the largest counts, to show it beforehand. */
  getAllDropItems(dropId: string | undefined): ItemCount[] {
    const row = dropId ? db.get_drop_db(dropId) : undefined
    return (row?.items ?? []).map((entry) => ({ itemId: entry.id, count: entry.max }))
  }

  getDropActive(dropId: string): boolean {
    const row = db.get_drop_db(dropId)
    return row !== undefined && DataManagerHub.mSwitch.check(row.switchId)
  }

  getLotteryActive(dropId: string): boolean {
    const row = this.lotteryRow(dropId)
    if (!row || !DataManagerHub.mSwitch.check(row.switchId)) return false
    return row.loop !== Loop.END || this.getCurLotteryIndex(dropId) < row.items.length
  }

  getCurLotteryIndex(dropId: string): number {
    return this.m_data[dropId] ?? 0
  }

  /** 1 drawn already, 0 drawn next, 2 later. */
  getLotteryState(dropId: string, index: number): 0 | 1 | 2 {
    const current = this.getCurLotteryIndex(dropId)
    if (index < current) return 1
    return index === current && this.getLotteryActive(dropId) ? 0 : 2
  }

  private lotteryRow(dropId: string | undefined): DropRow | undefined {
    const row = dropId ? db.get_drop_db(dropId) : undefined
    return row?.type === LOTTERY ? row : undefined
  }
}

function toResult(entry: DropItem, index: number): DropResult {
  return { itemId: entry.id, count: MathUtil.random(entry.min, entry.max), index }
}

function rollEach(row: DropRow): DropResult[] {
  const items: DropResult[] = []
  for (const [index, entry] of row.items.entries()) {
    if (MathUtil.random(FULL_RATE) <= entry.rate) items.push(toResult(entry, index))
  }
  return items
}

/** Rates that sum to less than the full rate leave the rest to nothing. */
function pickOne(row: DropRow): DropResult[] {
  let left = MathUtil.random(FULL_RATE)
  for (const [index, entry] of row.items.entries()) {
    if (left <= entry.rate) return [toResult(entry, index)]
    left -= entry.rate
  }
  return []
}

function afterLast(row: DropRow): number | undefined {
  const count = row.items.length
  if (row.loop === Loop.END || row.loop === undefined) return count
  return row.loop === Loop.START_AGAIN ? 0 : row.loop === Loop.REPEAT_LAST ? count - 1 : undefined
}
