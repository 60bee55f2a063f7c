import { FileRecord } from '../../core/FileRecord'
import { Logger } from '../../core/Logger'
import { Timer } from '../../core/Timer'
import { DataManager } from './DataManager'
import { db } from '../config/db'
import type { GoalStateChangeEvent } from './GoalManager'
import { GoalUserType } from '../ids/GoalUserType'
import { DataManagerHub } from './DataManagerHub'
import { SwitchId } from '../ids/SwitchId'
import { COOL_DOWN, CYCLE, cycleWindow, FAR_FUTURE, UNLOCK } from './switchWindow'
import type { SwitchRow } from '../tables/items'

const RECORD_KEY = 'switch_data'

/** Seconds of the game's clock, and the uses left in the window. */
export interface SwitchRecord {
  count: number
  startTime: number
  endTime: number
}

/** Counters inside time windows, by which items, drops, quests and goods are limited. */
export class SwitchManager extends DataManager {
  /** This start is the first one inside a new daily or weekly window. */
  dailyActive = false
  weeklyActive = false
  private m_data: Record<string, SwitchRecord> = {}

  onload(): void {
    this.m_data = FileRecord.getData(RECORD_KEY) ?? {}
    for (const [id, row] of Object.entries(db.get_switch_db_map() ?? {})) {
      const record = this.m_data[id]
      const hasLostGoal =
        row.type === UNLOCK && record?.startTime === FAR_FUTURE && !DataManagerHub.mGoal.exists(row.params!)
      if (record && !hasLostGoal) continue
      this.initSwitch(id, row)
      this.saveData()
    }
    this.registerMsg({ GOAL_STATE_CHANGE: this.onGoalStateChange })
  }

  override start(): void {
    if (this.active(SwitchId.DAILY)) {
      this.dailyActive = true
      this.sendMsg('DAILY_SWITCH_ACTIVE')
      Logger.log('---> daily switch active true.')
    }
    if (this.active(SwitchId.WEEKLY)) {
      this.weeklyActive = true
      Logger.log('---> weekly switch active true.')
    }
  }

  saveData(): void {
    FileRecord.setData(RECORD_KEY, this.m_data)
  }

  /** Open now. No switch at all is always open. */
  check(id: string | undefined): boolean {
    if (!id) return true
    const record = this.query(id)
    if (!record || Timer.time < record.startTime) return false
    // A window that cannot be renewed into a current one stays as it was, closed.
    if (Timer.time > record.endTime && !this.renew(id, record)) return false
    return Timer.time >= record.startTime && record.count !== 0
  }

  /** Uses one count of an open switch. */
  active(id: string | undefined): boolean {
    if (!this.check(id)) return false
    if (!id) return true
    const record = this.m_data[id]!
    record.count--
    const row = db.get_switch_db(id)
    if (record.count === 0 && row?.type === COOL_DOWN) {
      record.startTime = Timer.time + row.delta
      record.count = row.count
    }
    this.saveData()
    return true
  }

  query(id: string): SwitchRecord | undefined {
    const record = this.m_data[id]
    if (!record) Logger.error(`mSwitch: can't find switch by switchId ${id}`)
    return record
  }

  getCount(id: string): number {
    return this.query(id)?.count ?? 0
  }
  getCycleStartTime(id: string): number {
    return this.query(id)?.startTime ?? 0
  }
  getCycleEndTime(id: string): number {
    return this.query(id)?.endTime ?? 0
  }

  private initSwitch(id: string, row: SwitchRow): void {
    const record: SwitchRecord = { count: row.count, startTime: 0, endTime: 0 }
    this.m_data[id] = record
    if (row.type === CYCLE) {
      this.renew(id, record)
    } else if (row.type === COOL_DOWN) {
      Object.assign(record, { startTime: Timer.time, endTime: FAR_FUTURE })
    } else if (row.type === UNLOCK) {
      DataManagerHub.mGoal.register(row.params!, { type: GoalUserType.SWITCH, data: id })
      Object.assign(record, { startTime: FAR_FUTURE, endTime: FAR_FUTURE })
    }
  }

  /** After the end of its window; false when there is no window that reaches to now. */
  private renew(id: string, record: SwitchRecord): boolean {
    const row = db.get_switch_db(id)
    if (!row) return false
    if (row.type === CYCLE) {
      const next = cycleWindow(row.params, row.duration, row.delta, record.startTime, Timer.time)
      if (!next) Logger.error(`开关[${id}]起始时间[${row.params}]错误.`)
      if (!next || !(next.endTime >= Timer.time)) return false
      Object.assign(record, next, { count: row.count })
    } else if (row.type === COOL_DOWN) {
      Object.assign(record, { startTime: Timer.time + row.delta, endTime: FAR_FUTURE, count: row.count })
    } else if (row.type === UNLOCK) {
      Logger.error(`解锁类型开关无法重复check id: ${id}`)
      record.endTime = FAR_FUTURE
    } else {
      Logger.error(`暂不支持类型更新 ${row.type}`)
      return false
    }
    this.saveData()
    return true
  }

  private onGoalStateChange({ userData, goalId, isDone }: GoalStateChangeEvent): void {
    if (userData.type !== GoalUserType.SWITCH || !isDone) return
    const record = this.m_data[userData.data]
    const row = record && db.get_switch_db(userData.data)
    if (!row) return
    DataManagerHub.mGoal.unregister(goalId)
    record.startTime = Timer.time
    record.endTime = row.duration > 0 ? Timer.time + row.duration * 3600 : FAR_FUTURE
    record.count = row.count
    this.saveData()
  }
}
