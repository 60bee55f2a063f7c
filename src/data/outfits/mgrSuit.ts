/*
 * Tells from the bag which suits are complete and pays diamonds once for each. Suits come from the
 * tables and ownership from the item manager, so completeness is worked out anew on every
 * question; the only state kept here is the record of paid suits. That record must be loaded by
 * onload before awards are asked about, and each payment writes it back.
 */
import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { MgrBase } from '../../core/MgrBase'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { DataManagerHub } from '../progress/DataManagerHub'
import { db } from '../config/db'
import { ItemId } from '../ids/ItemId'
import type { ItemCount } from '../progress/ItemManager'
import { screens } from '../screens'

const RECORD_KEY = 'KEY_SUIT_DATA'
const ADVERT_FACTOR = 3
const REASON = 24

/** Sets of outfit parts, and the award for each complete one. */
export class mgrSuit extends MgrBase {
  private static awarded: Record<string, true> = {}

  static override onload(): void {
    this.awarded = FileRecord.getData(RECORD_KEY) ?? {}
  }

  static getAllSuits(gid?: number): string[] {
    const rows = Object.entries(db.get_suit_db_map() ?? {})
    // Without a gid every suit passes; a gid of 0 still filters.
    return rows.filter(([, row]) => gid === undefined || row.gid === gid).map(([id]) => id)
  }

  static getHasSuits(gid?: number): string[] {
    return this.getAllSuits(gid).filter((id) => this.hasSuit(id))
  }

  static hasSuit(suitId: string | undefined): boolean {
    const row = suitId ? db.get_suit_db(suitId) : undefined
    // An unknown suit is never owned, but one with an empty parts list counts as complete.
    return row !== undefined && row.parts.every((part) => DataManagerHub.mItem.isOwned(part))
  }

  static hasPartCount(suitId: string | undefined): number {
    const parts = suitId ? (db.get_suit_db(suitId)?.parts ?? []) : []
    return parts.filter((part) => DataManagerHub.mItem.isOwned(part)).length
  }

  static isSuitAwarded(suitId: string | undefined): boolean {
    return suitId ? (this.awarded[suitId] ?? false) : false
  }

  /** Pays once; the screens offer it for complete suits only. */
  static getSuitAward(suitId: string | undefined, byAdvert = false): ItemCount | undefined {
    const row = suitId && !this.isSuitAwarded(suitId) ? db.get_suit_db(suitId) : undefined
    if (!suitId || !row) return undefined
    // Marked and saved before the diamonds are added, so whatever the gain sets off already finds
    // the suit paid and cannot take it again.
    this.awarded[suitId] = true
    FileRecord.setData(RECORD_KEY, this.awarded)
    // A diamondCount of 20 pays 20, or 60 by advert.
    const award = { itemId: ItemId.DIAMOND, count: row.diamondCount * (byAdvert ? ADVERT_FACTOR : 1) }
    DataManagerHub.mItem.addItem(award.itemId, award.count, REASON)
    screens.alertItems(award)
    GameGlobal.sendMsg('SUIT_UPDATE')
    mgrStatistics.statisCommonEventOnce(7054)
    if (row.awardStatistics) mgrStatistics.statisCommonEvent(row.awardStatistics, byAdvert ? 1 : 0)
    return award
  }

  /** The suit that a part belongs to. */
  static findSuit(partId: string): string | null {
    return this.getSuitId(partId) ?? null
  }

  static getSuitId(partId: string): string | undefined {
    // Searches in the order of getAllSuits, so the first suit wins when several share a part.
    return this.getAllSuits().find((id) => db.get_suit_db(id)!.parts.includes(partId))
  }

  /** An award waits to be taken. */
  static hasAwardSuit(): boolean {
    return this.getHasSuits().some((id) => !this.isSuitAwarded(id))
  }
}
