import { FileRecord } from '../../core/FileRecord'
import { MgrBase } from '../../core/MgrBase'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { Timer } from '../../core/Timer'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { DataManagerHub } from '../progress/DataManagerHub'
import { ItemId } from '../ids/ItemId'
import type { ItemCount } from '../progress/ItemManager'
import { mgrRole } from '../role/mgrRole'
import { screens } from '../screens'

const RECORD_KEY = 'KEY_OFFLINE_DATA'
/** Seconds for which income is paid at most, and from which on it is paid. */
const MAX_OFFLINE_TIME = 9000
const MIN_OFFLINE_TIME = 1800
const ADVERT_FACTOR = 3
const Reason = { INCOME: 22, INCOME_BY_ADVERT: 23 } as const

/** Coins that the doll earns while the player is away. */
export class mgrOffline extends MgrBase {
  static readonly MAX_OFFLINE_TIME = MAX_OFFLINE_TIME
  static readonly ADVERT_FACTOR = ADVERT_FACTOR
  /** The first play, with nothing to be paid for. */
  static firstPlayGame = false
  private static record = { lastTime: 0 }

  static override onload(): void {
    const saved = FileRecord.getData<{ lastTime: number }>(RECORD_KEY)
    if (saved) this.record = saved
    else this.resetOfflineTime()
  }

  static get offlineTime(): number {
    return Math.min(MAX_OFFLINE_TIME, Timer.time - this.record.lastTime)
  }

  static get offlinePerSecond(): number {
    return mgrRole.curRoleUpDb?.offlineProfit ?? 0
  }

  /** Whole coins that she earns in so many seconds; gifts of coins are measured by it, too. */
  static incomeOf(seconds: number): number {
    return Math.floor(seconds * this.offlinePerSecond)
  }

  static get offlineProfit(): number {
    const time = this.offlineTime
    return time > MIN_OFFLINE_TIME ? this.incomeOf(time) : 0
  }

  static tryGetOfflineProfit(byAdvert = false): ItemCount | undefined {
    const profit = this.offlineProfit
    if (profit === 0) {
      screens.alertText(mgrI18n.getText('mgrOffline.1'))
      return undefined
    }
    const award = { itemId: ItemId.COIN, count: profit * (byAdvert ? ADVERT_FACTOR : 1) }
    DataManagerHub.mItem.addItem(award.itemId, award.count, byAdvert ? Reason.INCOME_BY_ADVERT : Reason.INCOME)
    mgrStatistics.statisCommonEvent(7061, byAdvert ? 1 : 0)
    this.resetOfflineTime()
    return award
  }

  static resetOfflineTime(): void {
    this.record = { lastTime: Timer.time }
    FileRecord.setData(RECORD_KEY, this.record)
  }
}
