import { firstUnowned, fromRandomStart, lotteryParts } from '../../data/outfits/lottery'
import { FileRecord } from '../../core/FileRecord'
import { MgrBase } from '../../core/MgrBase'
import { Timer } from '../../core/Timer'
import { MathUtil } from '../../core/util/MathUtil'
import { Tools } from '../../core/util/Tools'
import { game_cnf } from '../../data/config/game_cnf'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { mgrAdv } from '../../sdk/mgrAdv'
import type { ItemRecord } from '../../ui/alerts/ItemGetContext'

const RECORD_KEY = 'KEY_MANG_HE_DATA'

interface Day {
  count: number
  /** 1 at each slot that was opened. */
  indexs: (1 | null)[]
  time: number
}

/** The day's blind boxes: the first one is free, the others take a film each. */
export class mgrMangHe extends MgrBase {
  static readonly ADVERT = 'open_manghe'
  private static day: Day = { count: 0, indexs: [], time: 0 }

  static override onload(): void {
    const saved = FileRecord.getData<Day>(RECORD_KEY)
    this.day = saved && Tools.isOneDay(saved.time, Timer.now) ? saved : { count: 0, indexs: [], time: Timer.now }
    if (this.day !== saved) this.saveData()
  }

  static saveData(): void {
    FileRecord.setData(RECORD_KEY, this.day)
  }

  /** Boxes opened today. */
  static get count(): number {
    return this.day.count
  }
  static set count(count: number) {
    this.day.count = count
    this.saveData()
  }

  static get maxCount(): number {
    return mgrAdv.getActive(this.ADVERT) ? this.showMaxCount : 1
  }
  static get showMaxCount(): number {
    return mgrAdv.getMaxCount(this.ADVERT) + 1
  }
  static get leftCount(): number {
    return MathUtil.clamp(mgrAdv.getLeftCount(this.ADVERT) + (this.count ? 0 : 1), 0, this.showMaxCount)
  }

  static isClosed(slot: number): boolean {
    return !this.day.indexs[slot]
  }
  static openIndex(slot: number): void {
    this.day.indexs[slot] = 1
    this.count++
  }

  static getRandomItem(): ItemRecord | undefined {
    const itemId = fromRandomStart(game_cnf.mang_he_show_suits, firstUnowned)
    return itemId ? { itemId, count: 1 } : undefined
  }
  static canGetItem(): boolean {
    return game_cnf.mang_he_show_suits.some((suitId) =>
      lotteryParts(suitId).some((id) => !DataManagerHub.mItem.isOwned(id)),
    )
  }
}
