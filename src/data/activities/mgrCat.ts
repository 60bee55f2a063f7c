import { FileRecord } from '../../core/FileRecord'
import { MgrBase } from '../../core/MgrBase'
import { Timer } from '../../core/Timer'
import { DataManagerHub } from '../progress/DataManagerHub'
import { CAT_SHOP } from '../progress/PayManager'
import { ItemId } from '../ids/ItemId'
import { mgrRole } from '../role/mgrRole'
import type { AttrUpRow } from '../tables/items'

const TIME_KEY = 'KEY_CAT_COIN_TIME'
const REWARD_COUNT_KEY = 'KEY_CAT_REWARD_COIN_COUNT'
const REASON = 20
/** Seconds after a collection before the coins are counted again. */
const QUIET_TIME = 5

/** The lucky cat: earns coins up to a cap, and levels up through her own shop. */
export class mgrCat extends MgrBase {
  /** Coins waiting, as last counted. */
  static curCoinCount = 0
  private static lastCoinTime = 0
  private static rewardCoinCount = 0

  static override onload(): void {
    const time = FileRecord.getData<number>(TIME_KEY)
    this.rewardCoinCount = FileRecord.getData<number>(REWARD_COUNT_KEY) ?? 0
    this.lastCoinTime = time ?? Timer.time
    if (time === undefined) this.saveData()
  }

  static override start(): void {
    this.countCoins()
  }

  static getCoinPercent(): number {
    this.countCoins()
    const max = this.row?.catCoinMax ?? 0
    return max > 0 ? this.curCoinCount / max : 0
  }

  static getCoin(): void {
    DataManagerHub.mItem.addItem(ItemId.COIN, this.curCoinCount, REASON)
    this.lastCoinTime = Timer.time
    this.curCoinCount = 0
    this.saveData()
  }

  static addExp(): void {
    DataManagerHub.mItem.addItem(ItemId.CAT_EXP, 1)
  }

  static lvup(): boolean {
    return DataManagerHub.mUp.lvupAttr(ItemId.CAT)
  }

  static get catLevel(): number {
    return DataManagerHub.mUp.getLevel(ItemId.CAT)
  }

  static get isMax(): boolean {
    return DataManagerHub.mUp.isMax(ItemId.CAT)
  }

  /** The doll's level that the next rise still needs, or 0. */
  static get limitLevel(): number {
    const limit = this.row?.roleLvLimit ?? 0
    return limit > mgrRole.getRoleLevel() ? limit : 0
  }

  static getProgressStr(): string {
    return `${DataManagerHub.mItem.getItemCount(ItemId.CAT_EXP)}/${this.row?.reqCnt1 ?? 0}`
  }

  /** As many goods as the level needs experience, and what earlier ones have left over; those on offer come first. */
  static getPays(): string[] {
    const { mPay, mUp } = DataManagerHub
    const needs = (mUp.getAllUp(ItemId.CAT) ?? []).map((row) => row.reqCnt1 ?? 0)
    const level = this.catLevel
    const ofEarlierLevels = needs.slice(1, level).reduce((sum, need) => sum + need, 0)
    const ofThisLevel = needs[level] ?? 0
    return mPay
      .getAllPays(CAT_SHOP)
      .sort(mPay.sort_pay_id_by_order)
      .slice(0, ofEarlierLevels + ofThisLevel)
      .filter((id, place) => place >= ofEarlierLevels || mPay.getActive(id))
      .sort(mPay.sort_pay_id_by_switch)
  }

  /** How often coins were collected. */
  static get _RewardCoinCount(): number {
    return this.rewardCoinCount
  }
  static set _RewardCoinCount(count: number) {
    this.rewardCoinCount = count
    FileRecord.setData(REWARD_COUNT_KEY, count)
  }

  private static get row(): AttrUpRow | undefined {
    return DataManagerHub.mUp.getUpDb<AttrUpRow>(ItemId.CAT)
  }

  private static countCoins(): void {
    const seconds = Timer.time - this.lastCoinTime
    if (seconds < QUIET_TIME) return
    const { coinPerMin = 0, catCoinMax = 0 } = this.row ?? {}
    this.curCoinCount = Math.min(Math.floor((coinPerMin * seconds) / 60), catCoinMax)
  }

  private static saveData(): void {
    FileRecord.setData(TIME_KEY, this.lastCoinTime)
    FileRecord.setData(REWARD_COUNT_KEY, this.rewardCoinCount)
  }
}
