import { FileRecord } from '../../core/FileRecord'
import { Logger } from '../../core/Logger'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { DataManager } from './DataManager'
import { db } from '../config/db'
import type { DropResult } from './DropManager'
import { GoalAction } from '../ids/GoalAction'
import { CommitMode } from './GoalManager'
import type { GoalStateChangeEvent } from './GoalManager'
import { GoalUserType } from '../ids/GoalUserType'
import { DataManagerHub } from './DataManagerHub'
import { ItemReason } from '../ids/ItemReason'
import type { ItemCount } from './ItemManager'
import { QuestState } from '../ids/QuestState'
import { sort_quest_db_by_order, sort_quest_id_by_order } from '../outfits/sorting'
import type { QuestRow } from '../tables/items'

const RECORD_KEY = 'quest_data'
const MAIN_TYPE = 0
/** Accepted at the start of the game when they never were. */
const ACCEPTED_AT_START = [MAIN_TYPE, 3, 10]
/** Accepted anew on the first start of a day. */
const RESET_DAILY = [1, 2, 4]
const REPEATING_TYPE = 6

export interface QuestRecord {
  state: QuestState
  first: boolean
}

/** Payload of "QUEST_STATE_CHANGE". */
export interface QuestStateChangeEvent {
  state: QuestState
  questDb: QuestRow
}

/** The accepted quests: sets of goals with a reward that the player takes once all goals are done. */
export class QuestManager extends DataManager {
  private m_data: Record<string, QuestRecord> = {}
  private mainQuestsOver = false

  onload(): void {
    this.m_data = FileRecord.getData(RECORD_KEY) ?? {}
    for (const [id, row] of Object.entries(db.get_quest_db_map() ?? {})) {
      if (ACCEPTED_AT_START.includes(row.type) && !this.isAccept(id)) this.accept(id)
      else if (this.isUpdatable(id)) this.resume(id, row)
    }
    this.registerMsg({
      GOAL_STATE_CHANGE: this.onGoalStateChange,
      DAILY_SWITCH_ACTIVE: this.onDailyReset,
    })
  }

  /** The tables may have changed since: a new goal begins to count, and one that asks for less is done. */
  private resume(questId: string, { goals }: QuestRow): void {
    this.registerGoals(
      questId,
      goals.filter((goalId) => !DataManagerHub.mGoal.exists(goalId)),
    )
    const isReached = (goalId: string) => db.get_goal_db(goalId)?.type === 'min' && DataManagerHub.mGoal.isDone(goalId)
    if (goals.every(isReached)) this.onQuestFinish(questId, true)
  }

  saveData(): void {
    FileRecord.setData(RECORD_KEY, this.m_data)
  }

  // ---- the life of a quest

  /** With `force` an accepted quest starts anew. Each try uses one count of the quest's switch. */
  accept(questId: string, force = true): boolean {
    const row = db.get_quest_db(questId)
    if (!row || !DataManagerHub.mSwitch.active(row.switchId)) return false
    const old = this.m_data[questId]
    if (old) {
      if (!force) return false
      this.unregisterGoals(row)
    }
    this.registerGoals(questId, row.goals)
    const first = old ? old.state !== QuestState.FINISHED && old.first : true
    this.m_data[questId] = { state: QuestState.NONE, first }
    this.setState(questId, row, row.goals.length ? QuestState.UPDATABLE : QuestState.COMMITABLE)
    return true
  }

  /** Takes the reward. A quest whose goals are not done fails for good, unless `force` says that they are. */
  commit(questId: string, force = false): DropResult[] | undefined {
    const record = this.m_data[questId]
    const row = record && db.get_quest_db(questId)
    if (!row) return undefined
    if (record.state === QuestState.UPDATABLE) {
      this.onQuestFinish(questId, force || row.goals.every((goalId) => DataManagerHub.mGoal.isDone(goalId)))
    }
    if (record.state !== QuestState.COMMITABLE) return undefined

    const items = DataManagerHub.mDrop.makeDrop(row.dropId)
    for (const item of items) DataManagerHub.mItem.addItem(item.itemId, item.count, ItemReason.QUEST)
    if (row.statistics) mgrStatistics.statisCommonEvent(row.statistics, 1)
    this.setState(questId, row, QuestState.FINISHED)
    DataManagerHub.mGoal.commit(GoalAction.QUEST_FINISH_COUNT, 1, row.type)
    if (row.completion) DataManagerHub.mGoal.commit(GoalAction.QUEST_FINISH, row.completion, row.type)
    if (row.type === REPEATING_TYPE) this.accept(questId, true)
    return items
  }

  cancel(questId: string): void {
    if (!this.m_data[questId]) return
    delete this.m_data[questId]
    const row = db.get_quest_db(questId)
    if (row) {
      this.unregisterGoals(row)
      this.announce(row, QuestState.NONE)
    }
    this.saveData()
  }

  /** Does all that the quest asks for; its reward is still to be taken. */
  finishQuest(questId: string): void {
    if (!this.isAccept(questId)) {
      Logger.warn(`mQuest.finishQuest 未接此任务[${questId}]`)
      return
    }
    for (const goalId of db.get_quest_db(questId)?.goals ?? []) {
      const goal = db.get_goal_db(goalId)
      if (goal) DataManagerHub.mGoal.commit(goal.actionId, goal.value, goal.targetId, CommitMode.SET)
    }
  }

  // ---- questions

  query(questId: string): QuestRecord | undefined {
    return this.m_data[questId]
  }
  getState(questId: string): QuestState {
    return this.m_data[questId]?.state ?? QuestState.NONE
  }
  isAccept(questId: string): boolean {
    return this.m_data[questId] !== undefined
  }
  isUpdatable(questId: string): boolean {
    return this.getState(questId) === QuestState.UPDATABLE
  }
  isCommitable(questId: string): boolean {
    return this.getState(questId) === QuestState.COMMITABLE
  }
  isFinish(questId: string): boolean {
    return this.getState(questId) === QuestState.FINISHED
  }

  /** Accepted quests of a type, and if given of a group. */
  getQuestByType(type: number, gid?: number): string[] {
    return Object.keys(this.m_data).filter((id) => isOfType(db.get_quest_db(id), type, gid))
  }
  getQuestDbByType(type: number, gid?: number): QuestRow[] {
    return this.getQuestByType(type, gid).map((id) => db.get_quest_db(id)!)
  }
  /** The same for all quests there are. */
  static getAllQuest(type: number, gid?: number): string[] {
    const rows = Object.entries(db.get_quest_db_map() ?? {})
    return rows.filter(([, row]) => isOfType(row, type, gid)).map(([id]) => id)
  }

  /** For each group the quest that it has come to. */
  getLastQuestDbByGid(type: number, firstGroup: number, lastGroup: number): (QuestRow | undefined)[] {
    const quests: (QuestRow | undefined)[] = []
    for (let gid = firstGroup; gid <= lastGroup; gid++) {
      const rows = this.getQuestDbByType(type, gid).sort(sort_quest_db_by_order)
      if (!rows.length) Logger.error(`任务分组为空:${gid}`)
      quests.push(rows.find((row) => !this.isFinish(row.id)) ?? rows.at(-1))
    }
    return quests
  }

  /** The first main quest that is not finished. */
  getHeadMainQuest(): string | undefined {
    if (this.mainQuestsOver) return undefined
    const head = this.getQuestByType(MAIN_TYPE)
      .filter((id) => !this.isFinish(id))
      .sort(sort_quest_id_by_order)[0]
    this.mainQuestsOver = head === undefined
    return head
  }

  /** Counts of a running quest's goal; -1 when the quest does not run. */
  getCurValue(questId: string, goalIndex = 0): number {
    const goalId = this.runningGoal(questId, goalIndex)
    return goalId === undefined ? -1 : DataManagerHub.mGoal.getCurValue(goalId)
  }
  getDeltaValue(questId: string, goalIndex = 0): number {
    const goalId = this.runningGoal(questId, goalIndex)
    return goalId === undefined ? -1 : DataManagerHub.mGoal.getDeltaValue(goalId)
  }
  getProgress(questId: string, goalIndex = 0): number {
    const goalId = this.runningGoal(questId, goalIndex)
    return goalId === undefined ? 0 : DataManagerHub.mGoal.getProgress(goalId)
  }
  getDbValue(questId: string, goalIndex = 0): number {
    const goalId = db.get_quest_db(questId)?.goals[goalIndex]
    return goalId === undefined ? 0 : DataManagerHub.mGoal.getDbValue(goalId)
  }

  getAwardItems(questId: string): ItemCount[] {
    return DataManagerHub.mDrop.getAllDropItems(db.get_quest_db(questId)?.dropId)
  }
  hasCommitQuest(type: number): boolean {
    return this.getQuestByType(type).some((id) => this.isCommitable(id))
  }
  isAllFinish(type: number): boolean {
    return this.getQuestByType(type).every((id) => this.isFinish(id))
  }

  // ---- inside

  private onGoalStateChange({ userData, goalId, isDone }: GoalStateChangeEvent): void {
    if (userData.type !== GoalUserType.QUEST || !this.isUpdatable(userData.data)) return
    const goals = db.get_quest_db(userData.data)?.goals ?? []
    const others = goals.filter((other) => other !== goalId)
    if (others.every((other) => DataManagerHub.mGoal.isDone(other) === isDone))
      this.onQuestFinish(userData.data, isDone)
  }

  private onQuestFinish(questId: string, success: boolean): void {
    const row = db.get_quest_db(questId)
    if (!row || !this.isUpdatable(questId)) return
    if (success && row.statistics) mgrStatistics.statisCommonEvent(row.statistics, 0)
    this.unregisterGoals(row)
    this.setState(questId, row, success ? QuestState.COMMITABLE : QuestState.FAIL)
  }

  private onDailyReset(): void {
    for (const type of RESET_DAILY) for (const id of QuestManager.getAllQuest(type)) this.accept(id, true)
  }

  private setState(questId: string, row: QuestRow, state: QuestState): void {
    this.m_data[questId]!.state = state
    this.saveData()
    this.announce(row, state)
  }

  private announce(questDb: QuestRow, state: QuestState): void {
    const event: QuestStateChangeEvent = { state, questDb }
    this.sendMsg('QUEST_STATE_CHANGE', event)
  }

  private registerGoals(questId: string, goalIds: string[]): void {
    for (const goalId of goalIds) DataManagerHub.mGoal.register(goalId, { type: GoalUserType.QUEST, data: questId })
  }

  private unregisterGoals(row: QuestRow): void {
    for (const goalId of row.goals) DataManagerHub.mGoal.unregister(goalId)
  }

  private runningGoal(questId: string, goalIndex: number): string | undefined {
    return this.isUpdatable(questId) ? db.get_quest_db(questId)?.goals[goalIndex] : undefined
  }
}

function isOfType(row: QuestRow | undefined, type: number, gid?: number): boolean {
  return row?.type === type && (gid === undefined || row.gid === gid)
}
