import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import { MathUtil } from '../../core/util/MathUtil'
import { MgrBase } from '../../core/MgrBase'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { DataManagerHub } from '../progress/DataManagerHub'
import { db } from '../config/db'
import { game_cnf } from '../config/game_cnf'
import { ItemId } from '../ids/ItemId'
import { QuestManager } from '../progress/QuestManager'
import { QuestState } from '../ids/QuestState'
import { screens } from '../screens'

const AWARDED_KEY = 'DAILY_QUEST_AWARD'
const COUNT_KEY = 'DailyQuest_endQuestCount'
const DAILY_TYPE = 8
/** So many quests of a day come from the first pool, the rest from the second. */
const FROM_FIRST_POOL = 4
const ADVERT_FACTOR = 3
const Reason = { AWARD: 36, AWARD_BY_ADVERT: 37 } as const

/** Draws the day's quests, and pays once when all of them are done. */
export class mgrDailyQuest extends MgrBase {
  /** Daily awards ever taken. */
  static endQuestCount = 0

  static override onload(): void {
    this.endQuestCount = FileRecord.getData<number>(COUNT_KEY) ?? 0
    if (DataManagerHub.mSwitch.dailyActive) {
      FileRecord.setData(AWARDED_KEY, false)
      for (const id of this.getCurQuests()) DataManagerHub.mQuest.cancel(id)
    }
    this.draw()
  }

  /** What the day lacks: all of its quests at its start, later those that the tables no longer know. */
  private static draw(): void {
    const today = this.getCurQuests()
    const pools = [1, 2].map((gid) => QuestManager.getAllQuest(DAILY_TYPE, gid).filter((id) => !today.includes(id)))
    let fromFirst = DataManagerHub.mQuest.getQuestByType(DAILY_TYPE, 1).length
    for (let count = today.length; count < game_cnf.daily_quest_count; count++) {
      const id = MathUtil.randomFromArray(pools[fromFirst++ < FROM_FIRST_POOL ? 0 : 1], true)
      if (id === null) Logger.error('日常任务不足!!')
      else DataManagerHub.mQuest.accept(id)
    }
  }

  static getCurQuests(): string[] {
    return DataManagerHub.mQuest.getQuestByType(DAILY_TYPE)
  }

  static hasCommitQuest(): boolean {
    return DataManagerHub.mQuest.hasCommitQuest(DAILY_TYPE)
  }

  static getCompleteCount(): number {
    const { mQuest } = DataManagerHub
    return this.getCurQuests().filter((id) => mQuest.isCommitable(id) || mQuest.isFinish(id)).length
  }

  static get isDailyAward(): boolean {
    return FileRecord.getData<boolean>(AWARDED_KEY) ?? false
  }

  /** False when it was taken already. */
  static getDailyAward(byAdvert: boolean): boolean {
    if (this.isDailyAward) return false
    this.endQuestCount++
    FileRecord.setData(COUNT_KEY, this.endQuestCount)
    mgrSdk.miniGameTrackEvent(`daily${this.endQuestCount}`)
    FileRecord.setData(AWARDED_KEY, true)
    const count = game_cnf.daily_quest_dianmond_count * (byAdvert ? ADVERT_FACTOR : 1)
    mgrStatistics.statisCommonEvent(7008, byAdvert ? 1 : 0)
    screens.addAndAlert({ itemId: ItemId.DIAMOND, count }, byAdvert ? Reason.AWARD_BY_ADVERT : Reason.AWARD)
    // Nothing changed about the quest: this lets the screens look at their marks again.
    const questDb = db.get_quest_db(this.getCurQuests()[0] ?? '')!
    GameGlobal.sendMsg('QUEST_STATE_CHANGE', { state: QuestState.FINISHED, questDb })
    return true
  }
}
