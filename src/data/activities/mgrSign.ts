import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { MgrBase } from '../../core/MgrBase'
import { Timer } from '../../core/Timer'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { DataManagerHub } from '../progress/DataManagerHub'
import { db } from '../config/db'
import { game_cnf } from '../config/game_cnf'
import { screens } from '../screens'
import type { ItemCount } from '../tables/items'

const RECORD_KEY = 'KEY_SIGN_DATA'
const LAST_AWARD = 4
/** The last rows of the table take turns for ever. */
const REPEATED_ROWS = 3
const FIRST_EVENT = 7302
const Reason = { SIGN: 33, SIGN_BY_ADVERT: 34 } as const

export interface SignData {
  /** Days on which the player has signed in. */
  day: number
  /** Awards taken today. */
  index: number
  /** When the next award can be taken. */
  nextTime: number
}

/** The row of `sign_db` that a sign-in day uses. */
export function signRowOf(day: number, rowCount: number): number {
  const once = rowCount - REPEATED_ROWS
  return day < once ? day : once + ((day - once) % REPEATED_ROWS)
}

/** Five awards a day, each after a longer wait than the one before. */
export class mgrSign extends MgrBase {
  static signData: SignData

  static override onload(): void {
    this.beginDay(DataManagerHub.mSwitch.dailyActive)
    this.registerMsg({ DAILY_SWITCH_ACTIVE: () => this.beginDay(true) })
  }

  static getDailyItems(): ItemCount[] {
    const rows = db.get_sign_db_arr() ?? []
    return rows[signRowOf(this.signData.day, rows.length)]?.items ?? []
  }

  static get isTodayFinish(): boolean {
    return this.signData.index > LAST_AWARD
  }

  static canGetAward(): boolean {
    return !this.isTodayFinish && this.signData.nextTime <= Timer.time
  }

  /** The next award, or all that are left; whether the wait is over is the caller's question. */
  static getAward(all: boolean): void {
    if (all) this.getAllAwards()
    else this.getNextAward()
  }

  private static getNextAward(): void {
    const { index } = this.signData
    const award = this.getDailyItems()[index]
    if (!award) return
    mgrStatistics.statisCommonEvent(FIRST_EVENT + index, 0)
    const wait = game_cnf.sign_award_delta_time[index]
    if (wait !== undefined) this.signData.nextTime = Timer.time + wait
    this.signData.index++
    FileRecord.setData(RECORD_KEY, this.signData)
    screens.addAndAlert(toItem(award), Reason.SIGN)
    GameGlobal.sendMsg('SIGN_UPDATE')
  }

  private static getAllAwards(): void {
    const { index } = this.signData
    const awards = this.getDailyItems().slice(index, LAST_AWARD + 1)
    if (!awards.length) return
    this.signData.index += awards.length
    mgrStatistics.statisCommonEvent(FIRST_EVENT + index, 1)
    FileRecord.setData(RECORD_KEY, this.signData)
    screens.addAndAlertItems(awards.map(toItem), Reason.SIGN_BY_ADVERT)
    GameGlobal.sendMsg('SIGN_UPDATE')
  }

  /** A day on which nothing was taken does not move the sign-in on. */
  private static beginDay(isNewDay: boolean): void {
    const saved = FileRecord.getData<SignData>(RECORD_KEY)
    if (!saved) {
      this.signData = { day: 0, index: 0, nextTime: 0 }
      FileRecord.setData(RECORD_KEY, this.signData)
      return
    }
    this.signData = saved
    if (isNewDay && saved.index > 0) Object.assign(saved, { day: saved.day + 1, index: 0, nextTime: 0 })
  }
}

function toItem([itemId, count]: ItemCount): { itemId: string; count: number } {
  return { itemId, count }
}
