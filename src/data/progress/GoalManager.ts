import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import { MathUtil } from '../../core/util/MathUtil'
import { DataManager } from './DataManager'
import { db } from '../config/db'
import type { GoalRow } from '../tables/items'

const RECORD_KEY = 's_goal_data'
const EVENT = 'GoalStateChangeEvent'
/** Where goals that count an action for every target are kept. */
export const ANY_TARGET = '_default_'

/** Whose goal it is; the owner finds it in the messages of its goals. */
export interface GoalUserData {
  type: string
  data: string
}

interface GoalEntry {
  userData?: GoalUserData
  commits: number
}
type GoalList = Record<string, GoalEntry>

/** Payload of "GOAL_VALUE_CHANGE" and "GOAL_STATE_CHANGE"; used again after the messages. */
export interface GoalStateChangeEvent {
  userData: GoalUserData
  goalId: string
  isDone: boolean
  commits: number
}

/** How a commit changes the count of a goal. */
export const CommitMode = { ADD: 0, SET: 1, MAX: 2 } as const
export type CommitMode = (typeof CommitMode)[keyof typeof CommitMode]

/**
 * Counts what the player does. Owners (quests, switches, level tracks) register the goals that they care about; the
 * game commits actions as they happen, and each registered goal of that action and target takes notice.
 */
export class GoalManager extends DataManager {
  /** By action, target and goal id. */
  private m_data: Record<string, Record<string, GoalList>> = {}

  onload(): void {
    this.m_data = FileRecord.getData(RECORD_KEY) ?? { goalList: {} }
  }

  saveData(): void {
    FileRecord.setData(RECORD_KEY, this.m_data)
  }

  /** Starts to count from 0 or what is known already, also when the goal was registered before. */
  register(goalId: string, userData?: GoalUserData, commits = 0): void {
    const row = db.get_goal_db(goalId)
    if (!row) return
    const list = this.getGoalList(row.actionId, row.targetId, true)!
    if (list[goalId] && Logger.isDebugLevel) {
      Logger.warn(`mGoal.registerGold: goal[${goalId}] is registered and it will be reset!!!`)
    }
    list[goalId] = { userData, commits }
    this.saveData()
  }

  unregister(goalId: string): void {
    const list = this.listOf(goalId)
    if (!list?.[goalId]) return
    delete list[goalId]
    this.saveData()
  }

  /** Counts an action; goals without a target count it for every target. */
  commit(
    actionId: string,
    n = 1,
    targetId: string | number | undefined = ANY_TARGET,
    mode: CommitMode = CommitMode.ADD,
  ): void {
    // A target may be 0: only an empty text means none.
    const target = targetId === '' ? ANY_TARGET : String(targetId)
    if (target !== ANY_TARGET) this.commit(actionId, n, ANY_TARGET, mode)
    const list = this.getGoalList(actionId, target)
    if (!list) return
    for (const goalId of Object.keys(list)) {
      const entry = list[goalId]
      // A goal before this one may have completed a quest, which takes its other goals back.
      const row = entry && db.get_goal_db(goalId)
      if (row) this.count(goalId, entry, row, n, mode)
    }
  }

  isDone(goalId: string): boolean {
    const row = db.get_goal_db(goalId)
    return row !== undefined && this._isDone(this.getCurValue(goalId), row)
  }

  exists(goalId: string): boolean {
    return this.listOf(goalId)?.[goalId] !== undefined
  }

  getCurValue(goalId: string): number {
    const row = db.get_goal_db(goalId)
    if (!row) return 0
    const list = this.getGoalList(row.actionId, row.targetId)
    if (!list) Logger.warn(`can't find goal list by goalId ${goalId}`)
    else if (!list[goalId]) Logger.warn(`can't find goal entry by entryId ${goalId}`)
    return list?.[goalId]?.commits ?? 0
  }

  getDbValue(goalId: string): number {
    return db.get_goal_db(goalId)?.value ?? 0
  }

  /** What is missing; negative once the goal is passed. */
  getDeltaValue(goalId: string): number {
    return this.getDbValue(goalId) - this.getCurValue(goalId)
  }

  getProgress(goalId: string): number {
    const value = this.getDbValue(goalId)
    return value > 0 ? MathUtil.clamp01(this.getCurValue(goalId) / value) : 0
  }

  getGoalList(actionId: string, targetId?: string, create = false): GoalList | undefined {
    const target = targetId || ANY_TARGET
    const known = this.m_data[actionId]?.[target]
    if (known || !create) return known
    const list: GoalList = {}
    ;(this.m_data[actionId] ??= {})[target] = list
    this.saveData()
    return list
  }

  private listOf(goalId: string): GoalList | undefined {
    const row = db.get_goal_db(goalId)
    return row && this.getGoalList(row.actionId, row.targetId)
  }

  private count(goalId: string, entry: GoalEntry, row: GoalRow, n: number, mode: CommitMode): void {
    const before = this._isDone(entry.commits, row)
    if (mode === CommitMode.ADD) entry.commits += n
    else if (mode === CommitMode.SET) entry.commits = n
    else if (mode === CommitMode.MAX) entry.commits = Math.max(entry.commits, n)
    if (entry.userData) {
      const event = GameGlobal.pool.getObject<GoalStateChangeEvent>(EVENT)
      event.userData = entry.userData
      event.goalId = goalId
      event.isDone = this._isDone(entry.commits, row)
      event.commits = entry.commits
      this.sendMsg('GOAL_VALUE_CHANGE', event)
      if (event.isDone !== before) this.sendMsg('GOAL_STATE_CHANGE', event)
      GameGlobal.pool.put(event)
    }
    this.saveData()
  }

  private _isDone(commits: number, { value, type }: GoalRow): boolean {
    if (type === 'min') return commits >= value
    if (type === 'max') return commits <= value
    Logger.error(`can't find goal type ${String(type)}`)
    return false
  }
}
