import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { DataManager } from './DataManager'
import { db } from '../config/db'
import { GoalAction } from '../ids/GoalAction'
import { CommitMode } from './GoalManager'
import type { GoalStateChangeEvent } from './GoalManager'
import { DataManagerHub } from './DataManagerHub'
import type { ItemChangeEvent } from './ItemManager'
import { ItemReason } from '../ids/ItemReason'
import type { LevelUpRow } from '../tables/items'
import type { Grouped } from '../tables/index'
import { UpAttr } from '../ids/UpAttr'

const RECORD_KEY = 'up_data'
const EVENT = 'UpChangeEvent'

/** Payload of "UP_STATE_CHANGE"; used again after the message. */
export interface UpChangeEvent {
  itemId: string
  attr: UpAttr
  /** After a rise. */
  level: number | undefined
  /** After a gain of experience, and 0 after a rise that experience has paid. */
  exp: number | undefined
}

/** A rise that happens by itself. */
interface AutoUp {
  itemId: string
  attrName: UpAttr
  /** Count of the item that triggers it. */
  costCount?: number
}

interface UpRecord {
  levels: Record<string, number>
  /** A track with an entry here is paid with experience for good. */
  exps: Record<string, number>
  autoUp: { byItem: Record<string, AutoUp[]>; byGoal: Record<string, AutoUp[]> }
}

const emptyRecord = (): UpRecord => ({ levels: {}, exps: {}, autoUp: { byItem: {}, byGoal: {} } })

/** Levels of upgradable items. Row n of a track says what the rise from level n costs and gives. */
export class UpManager extends DataManager {
  private m_data = emptyRecord()
  private tables: (Grouped<LevelUpRow> | undefined)[] = []

  onload(): void {
    const saved = FileRecord.getData<UpRecord>(RECORD_KEY)
    this.m_data = saved ?? emptyRecord()
    if (!saved) this.saveData()
    this.registerMsg({ ITEM_CHANGE: this.onItemChange, GOAL_STATE_CHANGE: this.onGoalStateChange })
  }

  saveData(): void {
    FileRecord.setData(RECORD_KEY, this.m_data)
  }

  /** An item's sub-type says which table holds its track. */
  setDbs(index: number, table: Grouped<LevelUpRow> | undefined): void {
    this.tables[index] = table
  }

  // ---- questions

  getUpId(itemId: string, attr: UpAttr = UpAttr.Base): string | undefined {
    return db.get_item_db(itemId)?.[attr] || undefined
  }

  getAllUp<Row extends LevelUpRow = LevelUpRow>(itemId: string, attr: UpAttr = UpAttr.Base): Row[] | undefined {
    const upId = this.getUpId(itemId, attr)
    if (!upId) return undefined
    const subType = db.get_item_db(itemId)?.subType ?? 0
    const table = this.tables[subType]
    if (!table) Logger.error(`mUp.setDbs first! type:${subType}.`)
    return table?.[upId] as Row[] | undefined
  }

  getMaxLevel(itemId: string, attr: UpAttr = UpAttr.Base): number {
    return (this.getAllUp(itemId, attr)?.length ?? 1) - 1
  }
  getLevel(itemId: string, attr: UpAttr = UpAttr.Base): number {
    return this.m_data.levels[this.getUpId(itemId, attr) ?? ''] ?? 0
  }
  isUnlock(itemId: string, attr: UpAttr = UpAttr.Base): boolean {
    return this.getLevel(itemId, attr) > 0
  }
  isMax(itemId: string, attr: UpAttr = UpAttr.Base): boolean {
    return this.getLevel(itemId, attr) >= this.getMaxLevel(itemId, attr)
  }
  getUpDb<Row extends LevelUpRow = LevelUpRow>(
    itemId: string,
    level?: number,
    attr: UpAttr = UpAttr.Base,
  ): Row | undefined {
    return this.getAllUp<Row>(itemId, attr)?.[level ?? this.getLevel(itemId, attr)]
  }
  getExp(itemId: string, attr: UpAttr = UpAttr.Base): number {
    return this.m_data.exps[this.getUpId(itemId, attr) ?? ''] ?? 0
  }

  isUpable(itemId: string, attr: UpAttr = UpAttr.Base, force = false): boolean {
    const upId = this.getUpId(itemId, attr)
    const row = this.getUpDb(itemId, this.getLevel(itemId, attr), attr)
    if (!upId || !row || this.isMax(itemId, attr)) return false
    if (force) return true
    if (row.goalId && DataManagerHub.mGoal.exists(row.goalId) && !DataManagerHub.mGoal.isDone(row.goalId)) return false
    const exp = this.m_data.exps[upId]
    return exp === undefined ? this.getLackItemId(row) === undefined : exp >= (row.reqCnt1 ?? 0)
  }

  /** The first cost that the player cannot pay. */
  getLackItemId({ reqId1, reqCnt1 = 0, reqId2, reqCnt2 = 0 }: LevelUpRow): string | undefined {
    if (reqId1 && !DataManagerHub.mItem.enoughItem(reqId1, reqCnt1)) return reqId1
    return reqId2 && !DataManagerHub.mItem.enoughItem(reqId2, reqCnt2) ? reqId2 : undefined
  }

  checkGoal(itemId: string, level: number, attr: UpAttr = UpAttr.Base): boolean {
    const goalId = this.getUpDb(itemId, level, attr)?.goalId
    return !goalId || !DataManagerHub.mGoal.exists(goalId) || DataManagerHub.mGoal.isDone(goalId)
  }

  /** The next level that a goal holds back, or -1. */
  getNextGoalLevel(itemId: string, fromLevel?: number, attr: UpAttr = UpAttr.Base): number {
    const last = this.getMaxLevel(itemId, attr)
    for (let level = fromLevel ?? this.getLevel(itemId, attr); level < last; level++) {
      if (!this.checkGoal(itemId, level, attr)) return level
    }
    return -1
  }

  getGoalId(itemId: string, level?: number, attr: UpAttr = UpAttr.Base): string | undefined {
    const at = level ?? this.getNextGoalLevel(itemId, undefined, attr)
    return at === -1 ? undefined : this.getUpDb(itemId, at, attr)?.goalId
  }

  // ---- changes

  /** Opens the track of an item that the player has got for the first time. */
  tryActive(itemId: string, attr: UpAttr = UpAttr.Base): void {
    const upId = this.getUpId(itemId, attr)
    const rows = this.getAllUp(itemId, attr)
    const first = rows?.[0]
    if (!upId || !first || this.m_data.levels[upId] !== undefined || this.isWaiting(itemId, attr)) return
    if (!first.reqId1 && !first.reqCnt1 && !first.goalId) this.lvupAttr(itemId, attr)
    else this.registerAutoUp(itemId, attr, first)
    for (const { goalId } of rows) {
      if (goalId && !DataManagerHub.mGoal.exists(goalId)) DataManagerHub.mGoal.register(goalId, { type: '', data: '' })
    }
  }

  /** Rises one level if that can be paid; with `force` it costs nothing. */
  lvupAttr(itemId: string, attr: UpAttr = UpAttr.Base, force = false): boolean {
    if (!this.isUpable(itemId, attr, force)) return false
    const upId = this.getUpId(itemId, attr)!
    const row = this.getUpDb(itemId, this.getLevel(itemId, attr), attr)!
    if (row.goalId && DataManagerHub.mGoal.exists(row.goalId)) DataManagerHub.mGoal.unregister(row.goalId)
    const byExp = this.m_data.exps[upId] !== undefined
    if (!force) this.pay(upId, row)
    const level = this.getLevel(itemId, attr) + 1
    this.m_data.levels[upId] = level
    this.saveData()
    this.announce(itemId, attr, level, byExp ? 0 : undefined)

    DataManagerHub.mGoal.commit(GoalAction.LEVEL_UP, level, upId, CommitMode.MAX)
    if (row.commitKey) {
      DataManagerHub.mGoal.commit(GoalAction.LEVEL_UP_KEY, 1, row.commitKey)
      DataManagerHub.mGoal.commit(GoalAction.LEVEL_UP_KEY_MAX, level, row.commitKey, CommitMode.MAX)
    }
    for (const item of DataManagerHub.mDrop.makeDrop(row.dropId)) {
      DataManagerHub.mItem.addItem(item.itemId, item.count, ItemReason.LEVEL_UP)
    }
    if (row.statistics) mgrStatistics.statisCommonEvent(row.statistics)
    return true
  }

  /** From now on the track is paid with experience. */
  addExp(itemId: string, attr: UpAttr | undefined, n: number): void {
    const upId = this.getUpId(itemId, attr)
    if (!upId) return
    const exp = this.getExp(itemId, attr) + n
    this.m_data.exps[upId] = exp
    this.saveData()
    this.announce(itemId, attr ?? UpAttr.Base, undefined, exp)
  }

  private pay(upId: string, row: LevelUpRow): void {
    if (this.m_data.exps[upId] !== undefined) this.m_data.exps[upId] = 0
    else if (row.reqId1) DataManagerHub.mItem.subItem(row.reqId1, row.reqCnt1 ?? 0, ItemReason.LEVEL_UP)
    if (row.reqId2) DataManagerHub.mItem.subItem(row.reqId2, row.reqCnt2 ?? 0, ItemReason.LEVEL_UP)
  }

  private announce(itemId: string, attr: UpAttr, level: number | undefined, exp: number | undefined): void {
    const event = GameGlobal.pool.getObject<UpChangeEvent>(EVENT)
    event.itemId = itemId
    event.attr = attr
    event.level = level
    event.exp = exp
    this.sendMsg('UP_STATE_CHANGE', event)
    GameGlobal.pool.put(event)
  }

  // ---- rises that happen by themselves

  private isWaiting(itemId: string, attr: UpAttr): boolean {
    const { byItem, byGoal } = this.m_data.autoUp
    const entries = [...Object.values(byItem), ...Object.values(byGoal)].flat()
    return entries.some((entry) => entry.itemId === itemId && entry.attrName === attr)
  }

  /** A rise that needs both an item and a goal is left to the track's owner. */
  private registerAutoUp(itemId: string, attrName: UpAttr, { reqId1, reqCnt1, goalId }: LevelUpRow): void {
    if (Boolean(reqId1) === Boolean(goalId)) return
    const { byItem, byGoal } = this.m_data.autoUp
    const list = reqId1 ? (byItem[reqId1] ??= []) : (byGoal[goalId!] ??= [])
    if (list.some((entry) => entry.itemId === itemId && entry.attrName === attrName)) {
      const by = reqId1 ? `reqId:[${reqId1}]` : `goalId:[${goalId}]`
      Logger.error(`registerAutoUp ${by} is exists. itemId:[${itemId}] attrName:[${attrName}]`)
      return
    }
    list.push(reqId1 ? { itemId, attrName, costCount: reqCnt1 ?? 0 } : { itemId, attrName })
    this.saveData()
  }

  private onItemChange({ itemId, count, changeCount }: ItemChangeEvent): void {
    if (changeCount <= 0) return
    const list = this.m_data.autoUp.byItem[itemId] ?? []
    for (const entry of [...list].reverse()) if (entry.costCount! <= count) this.tryAutoUp(list, entry)
  }

  private onGoalStateChange({ goalId, isDone }: GoalStateChangeEvent): void {
    if (!isDone) return
    const list = this.m_data.autoUp.byGoal[goalId] ?? []
    for (const entry of [...list].reverse()) this.tryAutoUp(list, entry)
  }

  private tryAutoUp(list: AutoUp[], entry: AutoUp): void {
    const { itemId, attrName } = entry
    if (!list.includes(entry)) return
    if (!this.lvupAttr(itemId, attrName)) {
      Logger.error('自动升级是一定会成功的.')
      return
    }
    const place = list.indexOf(entry)
    if (place >= 0) list.splice(place, 1)
    this.saveData()
    const row = this.getUpDb(itemId, this.getLevel(itemId, attrName), attrName)
    if (row?.autoUp && !this.isMax(itemId, attrName)) this.registerAutoUp(itemId, attrName, row)
  }
}
