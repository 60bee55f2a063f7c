import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { MgrBase } from '../../core/MgrBase'
import { Timer } from '../../core/Timer'
import { MathUtil } from '../../core/util/MathUtil'
import { mgrRank } from '../../data/activities/mgrRank'
import { game_cnf } from '../../data/config/game_cnf'
import { GameGoalAction } from '../../data/ids/GameGoalAction'
import type { Outfit, PartsMap } from '../../data/outfits/partScore'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import type { ItemCount } from '../../data/progress/ItemManager'
import { ownFace } from '../../data/role/ownFace'
import { PartPool } from './PartPool'

const RECORD_KEY = 'KEY_SSZ_DATA'
const BOARD = 2
const FIRST_POPULARITY = 15
const POPULARITY_PER_HOUR = 5

interface SzzData {
  like: number
  /** Her popularity. */
  renqi: number
  /** Prizes drawn so far. */
  awardIndex: number
  /** When the record was made. */
  lastTime: number
  /** The outfit that she has entered. */
  parts: PartsMap | null
}

export interface Contestant {
  parts: string[]
  renqi: number
  name: string
  /** The doll whose natural face she has. */
  face: number
}

/** The magic mirror: votes on contestants fill a bar of likes, and each full bar draws the next of a row of prizes. */
export class mgrSzz extends MgrBase {
  static readonly lottery_each_count = 8
  private static data: SzzData
  private static pool: PartPool | undefined
  private static poolFilled = false

  static override onload(): void {
    const saved = FileRecord.getData<SzzData>(RECORD_KEY)
    if (saved) {
      const hours = Math.max(0, Timer.time - saved.lastTime) / 3600
      saved.renqi += Math.floor(POPULARITY_PER_HOUR * hours + MathUtil.random(10, 30))
    }
    // A new player's first vote fills the bar.
    const like = game_cnf.like_lottery_count - 1
    this.data = saved ?? { like, renqi: FIRST_POPULARITY, awardIndex: 0, lastTime: Timer.time, parts: null }
    this.saveData()
    this.pool = new PartPool()
  }

  static override start(): void {
    mgrRank.commit(this.data.renqi, BOARD)
  }

  static saveData(): void {
    FileRecord.setData(RECORD_KEY, this.data)
  }

  static getMyParts(): PartsMap | null {
    return this.data.parts
  }
  static setMyParts(parts: PartsMap): void {
    this.data.parts = parts
    this.saveData()
    GameGlobal.sendMsg('SZZ_PARTS_CHANGE')
  }

  // ---- contestants

  static getNextSzz(previousParts?: readonly string[]): Contestant {
    const parts = this.getOtherParts(previousParts)
    return { parts, renqi: 0, name: mgrRank.getRandomName(), face: ownFace.ofStranger() }
  }
  static getOtherParts(previousParts?: readonly string[]): string[] {
    return this.pool!.drawOutfit(previousParts)
  }

  static setLoadedParts(parts: Readonly<Outfit>): void {
    this.pool?.add(parts)
  }
  static getRandomUnloadedPart(): string | undefined {
    return this.pool!.drawUnloaded()
  }
  static randomLoad(done?: () => void): void {
    const part = this.getRandomUnloadedPart()
    this.pool!.load(part ? [part] : [], done)
  }
  /** Once in a run, so that the first contestants do not all wear the player's own dress. */
  static loadFirstParts(done: () => void): void {
    this.pool!.load(this.poolFilled ? [] : this.pool!.drawFirstParts(), done)
    this.poolFilled = true
  }

  // ---- likes and prizes

  static get likeCount(): number {
    return this.data.like
  }
  static get awardIndex(): number {
    return this.data.awardIndex
  }

  static addLike(): void {
    this.data.like = Math.min(game_cnf.like_lottery_count, this.data.like + 1)
    DataManagerHub.mGoal.commit(GameGoalAction.ADD_LIKE, 1)
    this.saveData()
  }

  static canLottery(force = false): boolean {
    return force || this.data.like >= game_cnf.like_lottery_count
  }

  /** The prizes on the wheel; when all have been drawn, the last whole wheel comes again and again. */
  static getAwardItems(): ItemCount[] {
    const prizes = DataManagerHub.mDrop.getAllDropItems(game_cnf.szz_lottery_drop_id)
    const each = this.lottery_each_count
    const place = this.awardIndex < prizes.length ? this.awardIndex : prizes.length - each
    const first = Math.floor(place / each) * each
    return prizes.slice(first, first + each)
  }

  /** The caller puts the prize into the bag. */
  static makeLottery(force = false): ItemCount | undefined {
    if (!this.canLottery(force)) return undefined
    const prize = this.getAwardItems()[this.awardIndex % this.lottery_each_count]
    DataManagerHub.mGoal.commit(GameGoalAction.LOTTERY)
    this.data.awardIndex++
    this.data.like = 0
    this.saveData()
    return prize
  }
}
