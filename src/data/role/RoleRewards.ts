import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { DataManagerHub } from '../progress/DataManagerHub'
import { db } from '../config/db'
import { ItemId } from '../ids/ItemId'
import { mgrSuit } from '../outfits/mgrSuit'
import { RoleRecords } from './RoleRecords'
import { screens } from '../screens'
import { SHARE_SUIT } from '../outfits/shareSuit'

const SHARE_COUNT_KEY = 'SHARE_AWARD_COUNT'
const VIDEO_COUNT_KEY = 'VIDEO_SHARE_AWARD_COUNT'
const SUBSCRIBE_COUNT_KEY = 'SUBSCRIBE_COUNT'
const SUBSCRIBE_UNTIL_KEY = 'SUBSCRIBE_OUT_TIME'
const DIAMONDS = 10
const SHARES_A_DAY = 3
const VIDEOS_A_DAY = 1
const SHARE_REASON = 43

export const SUBSCRIBE_REWARDS = [
  { itemId: ItemId.DIAMOND, count: 10 },
  { itemId: ItemId.COIN, count: 2000 },
] as const

/** Rewards for sharing and for subscribing, counted by day. */
export class RoleRewards extends RoleRecords {
  static get shareAwardCount(): number {
    return FileRecord.getData<number>(SHARE_COUNT_KEY) ?? 0
  }
  static set shareAwardCount(count: number) {
    FileRecord.setData(SHARE_COUNT_KEY, count)
  }

  static get videoShareAwardCount(): number {
    return FileRecord.getData<number>(VIDEO_COUNT_KEY) ?? 0
  }
  static set videoShareAwardCount(count: number) {
    FileRecord.setData(VIDEO_COUNT_KEY, count)
  }

  protected static startRewards(isNewDay: boolean): void {
    if (isNewDay) {
      this.shareAwardCount = 0
      this.videoShareAwardCount = 0
    }
    const until = FileRecord.getData<number>(SUBSCRIBE_UNTIL_KEY)
    if (!until || Date.now() > until) FileRecord.setData(SUBSCRIBE_COUNT_KEY, 1)
  }

  /** After a share: a part of the share suit for a video while one is to be had, otherwise diamonds. */
  static getShareAward(video = false): void {
    const partLeft = video && db.get_suit_db(SHARE_SUIT) !== undefined && !mgrSuit.hasSuit(SHARE_SUIT)
    if (partLeft && (this.videoShareAwardCount < VIDEOS_A_DAY || mgrAdv.getActive('share_part'))) {
      screens.openPanelLoading('PanelVideoShareReward')
    } else {
      this.tryGetShareAward()
    }
  }

  static tryGetShareAward(): void {
    if (this.shareAwardCount >= SHARES_A_DAY) return
    screens.addAndAlert({ itemId: ItemId.DIAMOND, count: DIAMONDS }, SHARE_REASON)
    this.shareAwardCount++
  }

  /** The next part of the share suit that the player lacks. */
  static tryGetSharePartAward(force = false): void {
    const suit = db.get_suit_db(SHARE_SUIT)
    if (!suit) {
      Logger.warn('套装不存在 suitId = ', SHARE_SUIT)
      return
    }
    const index = suit.parts.findIndex((part) => !DataManagerHub.mItem.isOwned(part))
    if (index < 0 || (this.videoShareAwardCount >= VIDEOS_A_DAY && !force)) return
    screens.addAndAlert({ itemId: suit.parts[index]!, count: 1 }, SHARE_REASON)
    this.videoShareAwardCount++
    mgrStatistics.statisCommonEvent(9308 + index, force ? 2 : 1)
  }

  static get hasSubscribeReward(): boolean {
    return Boolean(FileRecord.getData<number>(SUBSCRIBE_COUNT_KEY))
  }

  protected static onSubscribed(): void {
    if (!this.hasSubscribeReward) return
    for (const item of SUBSCRIBE_REWARDS) {
      DataManagerHub.mItem.addItem(item.itemId, item.count)
      screens.alertSingleItem(item)
    }
    mgrStatistics.statisCommonEvent(2505, 1)
    const until = new Date()
    until.setDate(until.getDate() + 1)
    FileRecord.setData(SUBSCRIBE_UNTIL_KEY, until.setHours(18, 0, 0, 0))
    FileRecord.setData(SUBSCRIBE_COUNT_KEY, 0)
    GameGlobal.sendMsg('SUBSCRIBE_SUCCESS')
  }
}
