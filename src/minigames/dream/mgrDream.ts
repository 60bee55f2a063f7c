import { FileRecord } from '../../core/FileRecord'
import { MgrBase } from '../../core/MgrBase'
import { db } from '../../data/config/db'
import { ItemId } from '../../data/ids/ItemId'
import { firstUnowned, lotteryParts } from '../../data/outfits/lottery'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { mgrAdv } from '../../sdk/mgrAdv'

const UNLOCKED_KEY = 'KEY_DREAM_DATA'
const WATCHED_KEY = 'KEY_DREAM_STORY_DATA'

/** Noted among the unlocked memories. */
const HELPED = 'first_scoop'

type Marks = Record<string, number>

/** The suits that goldfish bring piece by piece, and the memories that come back when one is whole. */
export class mgrDream extends MgrBase {
  static readonly STORY_ADVERT = 'unlock_story'
  /** Of what the pond takes from the bag. */
  static readonly REASON = 31
  private static unlocked: Marks = {}
  private static watched: Marks = {}

  static override onload(): void {
    this.unlocked = FileRecord.getData<Marks>(UNLOCKED_KEY) ?? {}
    this.watched = FileRecord.getData<Marks>(WATCHED_KEY) ?? {}
  }

  /** Those who have suits, in the table's order. */
  static getAllRole(): string[] {
    return Object.entries(db.get_role_db_map() ?? {}).flatMap(([id, { suits }]) => (suits?.length ? [id] : []))
  }
  static suitsOf(roleId: string): string[] {
    return db.get_role_db(roleId)?.suits ?? []
  }

  // ---- suits

  static hasPartCount(suitId?: string): number {
    return lotteryParts(suitId).filter((id) => DataManagerHub.mItem.isOwned(id)).length
  }
  static canGetPart(suitId?: string): boolean {
    return this.hasPartCount(suitId) < lotteryParts(suitId).length
  }
  static hasSuit(suitId?: string): boolean {
    return !this.canGetPart(suitId)
  }
  static getNextPrice(suitId: string): number {
    const prices = db.get_suit_db(suitId)?.prices ?? []
    return prices[this.hasPartCount(suitId)] ?? prices[0] ?? 0
  }
  static randomNextPart(suitId: string): string | undefined {
    return firstUnowned(suitId)
  }

  // ---- the tutorial's present, for one scoop

  /** It is given once, and only where the first scoop costs least. */
  static canHelp(suitId: string): boolean {
    const firstPrice = (id: string) => db.get_suit_db(id)?.prices?.[0] ?? Infinity
    const ponds = this.getAllRole().flatMap((roleId) => this.suitsOf(roleId))
    return !this.unlocked[HELPED] && ponds.every((id) => firstPrice(suitId) <= firstPrice(id))
  }
  static help(coins: number): void {
    this.unlocked[HELPED] = 1
    this.saveData()
    DataManagerHub.mItem.addItem(ItemId.COIN, coins)
  }

  // ---- red dots

  /** A piece can be paid for, or a memory waits. */
  static checkSuitTip(suitId: string): boolean {
    if (this.canGetPart(suitId)) return DataManagerHub.mItem.enoughItem(ItemId.COIN, this.getNextPrice(suitId))
    const talkId = db.get_suit_db(suitId)?.talkId
    return !!talkId && !this.isWatchedStroy(talkId)
  }
  static checkRoleTip(roleId: string): boolean {
    return this.suitsOf(roleId).some((suitId) => this.checkSuitTip(suitId))
  }
  static get isTip(): boolean {
    return this.getAllRole().some((roleId) => this.checkRoleTip(roleId))
  }

  // ---- memories

  static isWatchedStroy(talkId: string): boolean {
    return (this.watched[talkId] ?? 0) > 0
  }
  static WatchStory(talkId: string): void {
    this.watched[talkId] = 1
    this.saveData()
  }
  static isAdvUnlockStory(talkId: string): boolean {
    return mgrAdv.getActive(this.STORY_ADVERT) && !!this.unlocked[talkId]
  }
  static unlockStoryByAdv(talkId: string): void {
    this.unlocked[talkId] = 1
    this.saveData()
  }
  /** A memory takes one film; where none can be shown, it is free. */
  static needsFilm(talkId: string): boolean {
    return mgrAdv.getActive(this.STORY_ADVERT) && !this.isAdvUnlockStory(talkId) && !this.isWatchedStroy(talkId)
  }

  private static saveData(): void {
    FileRecord.setData(UNLOCKED_KEY, this.unlocked)
    FileRecord.setData(WATCHED_KEY, this.watched)
  }
}
