import { FileRecord } from '../../core/FileRecord'
import { MgrBase } from '../../core/MgrBase'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { DataManagerHub } from '../progress/DataManagerHub'
import { db } from '../config/db'
import { GameGoalAction } from '../ids/GameGoalAction'
import { CommitMode } from '../progress/GoalManager'
import type { LevelRow } from '../tables/contests'

const RECORD_KEY = 'KEY_LAST_LEVEL'

export interface GroupProgress {
  /** Place in `level_db` of the next level to play. */
  index: number
  /** The group's last level was won. */
  bPass: boolean
}

/** How far the player has come with the customers' wishes, group by group. */
export class mgrLevel extends MgrBase {
  static curLevelIdx: number | undefined
  static curLevelDb: LevelRow | undefined
  /** Losses since the last win. */
  static failCount = 0
  private static progress: Record<number, GroupProgress> = {}

  private static get rows(): LevelRow[] {
    return db.get_level_db_arr() ?? []
  }

  static override onload(): void {
    this.progress = FileRecord.getData(RECORD_KEY) ?? {}
    let gid = 0
    for (const [index, row] of this.rows.entries()) {
      if (row.gid === gid) this.progress[gid++] ??= { index, bPass: false }
    }
    FileRecord.setData(RECORD_KEY, this.progress)
    const { mGoal } = DataManagerHub
    for (const { unlockGoalId: id } of this.rows) if (id && !mGoal.exists(id)) mGoal.register(id)
  }

  static startLevel(index: number): void {
    this.curLevelIdx = index
    this.curLevelDb = this.rows[index]
  }

  static endLevel(won: boolean): void {
    const { curLevelIdx, curLevelDb } = this
    if (curLevelDb?.statistics) mgrStatistics.statisCommonEvent(curLevelDb.statistics)
    if (!won) {
      this.failCount++
      return
    }
    this.failCount = 0
    if (curLevelIdx === undefined || !curLevelDb) return
    const { gid } = curLevelDb
    const finished = curLevelIdx - this.getMinLevelIndex(gid) + 1
    DataManagerHub.mGoal.commit(GameGoalAction.LEVEL_FINISH, finished, gid, CommitMode.MAX)
    const progress = this.progress[gid]
    if (!progress) return
    const next = curLevelIdx + 1
    if (next > this.getMaxLevelIndex(gid)) progress.bPass = true
    else if (progress.index < next) progress.index = next
    else return
    FileRecord.setData(RECORD_KEY, this.progress)
  }

  static getLastLevelData(gid = 0): GroupProgress | undefined {
    return this.progress[gid]
  }

  static getLastLevel(gid = 0): number {
    return this.progress[gid]?.index ?? 0
  }

  static setLastLevel(gid = 0, index = 0): void {
    const progress = this.progress[gid]
    if (progress) progress.index = index
  }

  static getMinLevelIndex(gid = 0): number {
    return this.rows.findIndex((row) => row.gid === gid)
  }

  static getMaxLevelIndex(gid = 0): number {
    return this.rows.findLastIndex((row) => row.gid === gid)
  }

  static isUnlock(index: number): boolean {
    return DataManagerHub.mSwitch.check(this.rows[index]?.switchId)
  }

  static isGroupUnlock(gid = 0): boolean {
    return this.isUnlock(this.getMinLevelIndex(gid))
  }
}
