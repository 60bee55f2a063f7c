import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { MathUtil } from '../../core/util/MathUtil'
import { MgrBase } from '../../core/MgrBase'
import { Timer } from '../../core/Timer'
import { db } from '../config/db'
import type { ManicureStageRow } from '../tables/manicure'

const TESTED_KEY = 'DANCE_TESTED_DATA'
const COUNT_KEY = 'DANCE_COUNT_DATA'
const ANSWER_KEY = 'AD_DANCE_ANSWER_DATA'
const MANICURE_KEY = 'MANICURE_STAGE_DATA'
const LOTTERY_KEY = 'free_lottery'

/** Small records around the doll: her dances, her nails, the day's free draw, what she has just done. */
export class RoleRecords extends MgrBase {
  private static animationTimes = new Map<string, number>()

  protected static loadRecords(): void {
    if (this.manicureStage) return
    const stage = MathUtil.randomFromArray(Object.values(db.get_manicure_stage_db_map() ?? {}))
    if (stage) this.manicureStage = stage
  }

  /** The customer who waits in the nail shop. */
  static get manicureStage(): ManicureStageRow | undefined {
    return FileRecord.getData<ManicureStageRow>(MANICURE_KEY) ?? undefined
  }
  static set manicureStage(stage: ManicureStageRow) {
    FileRecord.setData(MANICURE_KEY, stage)
  }

  static getPanelMainRoleAnimLastPlayTime(key: string): number {
    return this.animationTimes.get(key) ?? 0
  }
  static markPanelMainRoleAnimPlayed(key: string): void {
    this.animationTimes.set(key, Timer.time)
  }

  static checkDanceIsTested(danceId: string): boolean {
    return readEntry(TESTED_KEY, danceId, false)
  }
  static markDanceTested(danceId: string): void {
    writeEntry(TESTED_KEY, danceId, true)
  }

  static getRecordDanceCount(danceId: string): number {
    return readEntry(COUNT_KEY, danceId, 0)
  }
  static addRecordDanceCount(danceId: string): void {
    writeEntry(COUNT_KEY, danceId, this.getRecordDanceCount(danceId) + 1)
    GameGlobal.sendMsg('DANCE_COUNT_CHANGED')
  }

  static getRecordAdDanceAnswer(danceId: string): boolean {
    return readEntry(ANSWER_KEY, danceId, false)
  }
  static addRecordAdDanceAnswer(danceId: string): void {
    writeEntry(ANSWER_KEY, danceId, true)
  }

  static get isFreeLottery(): boolean {
    return !FileRecord.getData<boolean>(LOTTERY_KEY)
  }
  static setLottery(): void {
    FileRecord.setData(LOTTERY_KEY, true)
  }
  static resetLotteryCount(): void {
    FileRecord.setData(LOTTERY_KEY, false)
  }
}

function readEntry<Value>(recordKey: string, id: string, otherwise: Value): Value {
  return FileRecord.getData<Record<string, Value>>(recordKey)?.[id] ?? otherwise
}

function writeEntry(recordKey: string, id: string, value: unknown): void {
  FileRecord.setData(recordKey, { ...FileRecord.getData<object>(recordKey), [id]: value })
}
