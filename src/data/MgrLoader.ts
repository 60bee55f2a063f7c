import { FileRecord } from '../core/FileRecord'
import { Logger } from '../core/Logger'
import { DataManagerHub } from './progress/DataManagerHub'
import { dataManagers } from './progress/dataManagers'
import { owed } from './progress/owed'

/** What the boot asks of a manager: a class with static hooks. */
export interface BootManager {
  onload(): void
  start(): void
}

/** Before the player's progress is there. */
const FIRST = ['mgrPanel', 'mgrBadWord', 'mgrAdv', 'mgrAlert', 'mgrSound', 'StatisDataHook'] as const

/** Afterwards; these may use it. Texts come last, so nobody keeps one that was read before the language was chosen. */
const SECOND = [
  'mgrRank',
  'mgrGuide',
  'mgr3DConfig',
  'mgrLevel',
  'mgrSign',
  'mgrDailyQuest',
  'mgrRole',
  'mgrSkincare',
  'mgrInside',
  'mgrOutside',
  'mgrPart',
  'mgrGift',
  'mgrEgg',
  'mgrSzz',
  'mgrMangHe',
  'mgrSuit',
  'mgrPvp',
  'mgrDream',
  'mgrCat',
  'mgrOffline',
  'mgrRoleTest',
  'mgrClassRoom',
  'mgrColorEgg',
  'mgrManicure',
  'mgrNpc',
  'mgrShoe',
  'mgrI18n',
] as const

export const BOOT_ORDER = [...FIRST, ...SECOND] as const
export type BootName = (typeof BOOT_ORDER)[number]

const IDLE = 0
const LOADING = 1
const DONE = 2

/** Loads and starts the game's managers in their one order. */
export class MgrLoader {
  static state = IDLE
  private static managers = new Map<string, BootManager>()

  static get isLoading(): boolean {
    return this.state === LOADING
  }
  static get isComplete(): boolean {
    return this.state === DONE
  }

  /** The start-up hands the managers over; those of upper floors cannot be imported here. */
  static register(managers: Record<BootName, BootManager>): void {
    for (const [name, manager] of Object.entries(managers)) this.managers.set(name, manager)
  }

  static onload(callback: (success: boolean) => void): void {
    if (this.state !== IDLE) return
    this.state = LOADING
    this.loadAllMgr(callback)
  }

  static loadAllMgr(callback: (success: boolean) => void): void {
    this.loadMgrs(FIRST)
    DataManagerHub.onLoad(dataManagers)
    this.loadMgrs(SECOND)
    owed.payAll()
    this.state = DONE
    callback(true)
  }

  /** All are loaded before the first is started. */
  static loadMgrs(names: readonly BootName[]): void {
    for (const name of names) if (!this.managers.get(name)) Logger.error(`MgrLoader: ${name} was not handed over`)
    for (const stage of ['onload', 'start'] as const) {
      for (const name of names) {
        const manager = this.managers.get(name)
        try {
          if (stage === 'start') manager?.start()
          else FileRecord.loadOrStartAnew(() => manager?.onload())
        } catch (error) {
          Logger.catchError(`${name}.${stage}`, error)
        }
      }
    }
  }
}
