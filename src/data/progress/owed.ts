import { FileRecord } from '../../core/FileRecord'
import { DataManagerHub } from './DataManagerHub'
import type { ItemCount } from './ItemManager'

const RECORD_KEY = 'owed_data'

interface Entry {
  items: ItemCount[]
  reason?: number
}

/** A reward that is won and not yet in the bag. */
export interface Debt {
  readonly items: readonly ItemCount[]
  /** Puts it into the bag; true for the one call that did. */
  pay(): boolean
}

const entries = (): Entry[] => FileRecord.getData<Entry[]>(RECORD_KEY) ?? []

function pay(entry: Entry): boolean {
  if (!entries().includes(entry)) return false
  FileRecord.setData(
    RECORD_KEY,
    entries().filter((other) => other !== entry),
  )
  for (const { itemId, count } of entry.items) DataManagerHub.mItem.addItem(itemId, count, entry.reason)
  return true
}

/** Rewards between their winning and the moment at which a screen hands them over: a reload there loses none. */
export const owed = {
  note(itemOrList: ItemCount | readonly ItemCount[], reason?: number): Debt {
    const items = [itemOrList].flat().map(({ itemId, count }) => ({ itemId, count }))
    const entry = { items, reason }
    FileRecord.setData(RECORD_KEY, [...entries(), entry])
    return { items, pay: () => pay(entry) }
  },

  /** What the last run could not hand over; the boot calls it when all managers listen. */
  payAll(): void {
    for (const entry of entries()) pay(entry)
  },
}
