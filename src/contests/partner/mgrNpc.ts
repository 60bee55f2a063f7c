import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { MgrBase } from '../../core/MgrBase'
import { mgrStatistics } from '../../sdk/mgrStatistics'

const RECORD_KEY = 'npc_data'
const HEART_EVENT = 2592

interface NpcData {
  npc: Record<string, boolean>
  cp: Record<string, boolean>
  testCount: number
}
const emptyRecord = (): NpcData => ({ npc: {}, cp: {}, testCount: 0 })

/** Partners and couples whom the player has met, and how many tests she has finished. */
export class mgrNpc extends MgrBase {
  /** Tests that open the nail shop. */
  static readonly HEARTS = 3
  private static data = emptyRecord()

  static override onload(): void {
    this.data = { ...emptyRecord(), ...FileRecord.getData<NpcData>(RECORD_KEY) }
  }

  static unlockNpc(id: string): void {
    this.data.npc[id] = true
    this.saveData()
  }
  static unlockCp(id: string): void {
    this.data.cp[id] = true
    this.saveData()
  }
  static isNpcLock(id: string): boolean {
    return this.data.npc[id] !== true
  }
  static isCpLock(id: string): boolean {
    return this.data.cp[id] !== true
  }

  static getTestCount(): number {
    return this.data.testCount
  }
  static addTestCount(): void {
    const count = ++this.data.testCount
    if (count <= this.HEARTS) mgrStatistics.statisCommonEvent(HEART_EVENT, count - 1)
    GameGlobal.sendMsg('MANICURE_HEART_CHANGE', { bAdd: true })
    this.saveData()
  }
  static resetTestCount(): void {
    this.data.testCount = 0
    GameGlobal.sendMsg('MANICURE_HEART_CHANGE', undefined)
    this.saveData()
  }

  private static saveData(): void {
    FileRecord.setData(RECORD_KEY, this.data)
  }
}
