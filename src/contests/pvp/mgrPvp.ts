import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { MgrBase } from '../../core/MgrBase'
import { Timer } from '../../core/Timer'
import { MathUtil } from '../../core/util/MathUtil'
import { mgrRank } from '../../data/activities/mgrRank'
import { db } from '../../data/config/db'
import { GameGoalAction } from '../../data/ids/GameGoalAction'
import { contestAwards } from '../../data/outfits/contestAwards'
import { mgrPart } from '../../data/outfits/mgrPart'
import type { PartsMap } from '../../data/outfits/partScore'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { CommitMode } from '../../data/progress/GoalManager'
import { owed } from '../../data/progress/owed'
import { ownFace } from '../../data/role/ownFace'
import { screens } from '../../data/screens'
import type { PvpRow } from '../../data/tables/contests'
import { mgrAdv } from '../../sdk/mgrAdv'
import { GameState, afterGame, gameTier, realTier, starsInTier, winsSince, type Standing } from './ladder'
import { championOutfit, rivalOutfit } from './rivalOutfit'

export const TICKET = '1011'
export const CRYSTALS = '1006'
export const TICKET_ADVERT = 'pvp_count'

const RECORD_KEY = 'KEY_PVP'
const OPEN_GAME_KEY = 'KEY_PVP_OPEN_GAME'
const DAILY_TICKETS = 2
const HEADS = 5
const BOARD = 0
const HIGHEST_SCORE = 10000
const WIN_REASON = 32
/** Seconds in which she sees that she has won, before the reward covers it. */
const REWARD_DELAY = 2

interface PvpData extends Standing {
  bJoin: boolean
  winCount: number
  award: never[]
  /** Wins in a row. */
  sucCount: number
  /** The champion's outfit. */
  rankParts: string[]
}

/** A game that is paid for and not yet decided. It is saved, so that no ticket is ever lost. */
interface OpenGame {
  score: number
  rivalScore: number
}

const openGame = () => FileRecord.getData<OpenGame | null>(OPEN_GAME_KEY)

export interface PvpOpponent {
  parts: string[]
  name: string
  headIdx: number
  /** The doll whose natural face she has. */
  face: number
}

/** The makeup contest: a ladder of five tiers, climbed in series of up to nine games against rivals drawn by chance. */
export class mgrPvp extends MgrBase {
  static otherData: PvpOpponent | undefined
  /** Her outfit in the game that is being played. */
  static myParts: PartsMap | undefined
  /** Until then the rival cannot be changed. */
  static nextChangeTime = 0
  static allPvpPartAward: string[] = []
  /** The way from the dress-up room to the result. Its code comes late, with the screen that leads into the room. */
  static showResult: ((onFinish: () => void) => void) | undefined
  private static data: PvpData

  static override onload(): void {
    const awards = Object.values(db.get_pvp_part_award_db_map() ?? {}).sort((a, b) => a.order - b.order)
    this.allPvpPartAward = awards.map(({ partId }) => partId)
    const saved = FileRecord.getData<PvpData>(RECORD_KEY)
    if (saved) this.data = saved
    else {
      const standing = { star: 1, levelStates: [GameState.NEXT] }
      this.data = { ...standing, bJoin: false, winCount: 0, award: [], sucCount: 0, rankParts: championOutfit() }
      this.saveData()
      mgrRank.commit(1, BOARD)
    }
    const { mGoal } = DataManagerHub
    for (const { goalId } of awards) if (!mGoal.exists(goalId)) mGoal.register(goalId, undefined, this.winsFor(goalId))
    if (!DataManagerHub.mSwitch.dailyActive) return
    DataManagerHub.mItem.setItem(TICKET, DAILY_TICKETS)
    this.saveData()
  }

  /** What a goal has missed that came with later tables: in a tier that she has left it could never catch up. */
  private static winsFor(goalId: string): number {
    const { actionId, targetId } = db.get_goal_db(goalId) ?? {}
    return actionId === GameGoalAction.PVP_SUC && targetId ? winsSince(Number(targetId) - 1, this.data) : 0
  }

  static override start(): void {
    DataManagerHub.mGoal.commit(GameGoalAction.JIN_JI, 1, undefined, CommitMode.MAX)
    this.decideOpenGame(true)
  }

  static saveData(): void {
    FileRecord.setData(RECORD_KEY, this.data)
  }

  static get isJoin(): boolean {
    return this.data.bJoin
  }
  static join(): void {
    this.data.bJoin = true
    this.saveData()
  }

  // ---- the ladder

  static calcRealDuamwei = realTier
  static calcGameDuamwei = gameTier

  static get duanwei(): number {
    return gameTier(this.data.star)
  }
  static get star(): number {
    return starsInTier(this.data.star)
  }
  static get totalStar(): number {
    return this.data.star
  }
  static get curLevelStates(): GameState[] {
    return this.data.levelStates
  }
  static get curLevelIdx(): number {
    return this.data.levelStates.indexOf(GameState.NEXT)
  }
  static get curLevelDb(): PvpRow | undefined {
    return db.get_pvp_db(this.duanwei, this.curLevelIdx)
  }

  // ---- rivals

  static randomPlayer(): PvpOpponent {
    return (this.otherData = {
      parts: this.randomParts(this.duanwei, this.curLevelIdx),
      name: mgrRank.getRandomName(),
      headIdx: MathUtil.random(0, HEADS - 1),
      face: ownFace.ofStranger(),
    })
  }
  /** The one of the next game; she is drawn when she is first asked for. */
  static get rival(): PvpOpponent {
    return this.otherData ?? this.randomPlayer()
  }
  static get rivalScore(): number {
    return Math.floor(this.curLevelDb?.score ?? 0)
  }

  static randomParts(tier: number, gameIndex: number): string[] {
    const game = db.get_pvp_db(tier, gameIndex)
    return game ? rivalOutfit(game) : []
  }

  static get rankParts(): string[] {
    return this.data.rankParts
  }

  // ---- a game

  static get curFreeTicket(): number {
    return DataManagerHub.mItem.getItemCount(TICKET)
  }
  /** With those that films would give; asking rolls the advert's chance anew. */
  static get curTicket(): number {
    return this.curFreeTicket + (mgrAdv.checkActive(TICKET_ADVERT) ? mgrAdv.getLeftCount(TICKET_ADVERT) : 0)
  }

  static startPvp(): void {
    this.decideOpenGame()
    this.saveData()
  }

  /** Her score in the open game. */
  static get openScore(): number | undefined {
    return openGame()?.score
  }
  static setOpenScore(score: number): void {
    FileRecord.setData(OPEN_GAME_KEY, { score: MathUtil.clamp(score, 0, HIGHEST_SCORE), rivalScore: this.rivalScore })
  }

  static get isPaidFor(): boolean {
    return this.openScore !== undefined
  }

  /** The dress-up room has scored her outfit, and takes a ticket in this frame. */
  static openResult(onFinish: () => void): void {
    this.setOpenScore(mgrPart.partScoreResult?.totalScore ?? 0)
    if (this.showResult) return this.showResult(onFinish)
    this.endUnseen()
    onFinish()
  }

  /** Reports the open game as it stands, a tie as her win; tells whether she has won, or nothing without a game. */
  static decideOpenGame(unseen = false): boolean | undefined {
    const game = openGame()
    if (!game) return undefined
    FileRecord.setData(OPEN_GAME_KEY, null)
    const won = game.score >= game.rivalScore
    this.finishPvp(won, unseen)
    return won
  }

  /** For a game whose result cannot be shown. */
  static endUnseen(): void {
    this.decideOpenGame()
    GameGlobal.sendMsg('PVP_FINISH')
  }

  /** True when she now plays in a higher tier. */
  static finishPvp(win: boolean, unseen = false): boolean {
    const { data } = this
    const { mGoal } = DataManagerHub
    const before = this.duanwei
    Object.assign(data, afterGame(data, win))
    const tier = this.duanwei + 1
    data.sucCount = win ? data.sucCount + 1 : 0
    if (win) {
      data.winCount++
      mGoal.commit(GameGoalAction.PVP_SUC, 1, tier)
      // Wins in a row count for the lower tiers, too: she comes back to none.
      for (let below = tier; below > 0; below--)
        mGoal.commit(GameGoalAction.PVP_ALWAYS_SUC, data.sucCount, below, CommitMode.MAX)
      this.getWinAward(unseen)
    }
    if (this.otherData) this.randomPlayer()
    this.saveData()
    mGoal.commit(GameGoalAction.JIN_JI, tier, undefined, CommitMode.MAX)
    mgrRank.commit(data.star, BOARD)
    GameGlobal.sendMsg('PVP_STAR_UPDATE')
    return this.duanwei > before
  }

  // ---- rewards

  static getWinAward(unseen = false): void {
    const items = db.get_pvp_base_award_db(this.duanwei)?.items ?? []
    const debt = owed.note(items, WIN_REASON)
    if (unseen) debt.pay()
    else Timer.callLater(REWARD_DELAY, () => debt.pay() && screens.alertItems(items))
  }

  /** What she has to do for an award part; null once it is done. */
  static getPartFrom(partId: string): string | null {
    return contestAwards.getPartFrom(partId)
  }
  static canReceive(partId: string): boolean {
    return !DataManagerHub.mItem.isOwned(partId) && this.getPartFrom(partId) === null
  }
  static get isAllPartsGetted(): boolean {
    return contestAwards.allOwned
  }
  static isPvpAwardCanReceive(): boolean {
    return this.allPvpPartAward.some((partId) => this.canReceive(partId))
  }

  static openPanelPvpAward(): void {
    screens.openPanelLoading('PanelPvpReward')
  }
}
