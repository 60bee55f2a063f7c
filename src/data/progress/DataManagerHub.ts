import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import { MsgHandler } from '../../core/MsgHandler'
import { db } from '../config/db'
import type { AutoIncreaseItemManager } from './AutoIncreaseItemManager'
import type { DataManager } from './DataManager'
import type { dataManagers } from './dataManagers'
import type { DropManager } from './DropManager'
import type { GoalManager } from './GoalManager'
import type { ItemManager } from './ItemManager'
import type { PayManager } from './PayManager'
import type { QuestManager } from './QuestManager'
import type { SwitchManager } from './SwitchManager'
import type { UpManager } from './UpManager'

/**
 * The way to the player's progress: bag, goals, quests, switches, drops, levels, refills and purchases. It knows the
 * managers' types only, so that they can reach each other through it as well.
 */
export class DataManagerHub {
  static mGoal: GoalManager
  static mUp: UpManager
  static mItem: ItemManager
  static mAutoIncreaseItem: AutoIncreaseItemManager
  static mDrop: DropManager
  static mSwitch: SwitchManager
  static mQuest: QuestManager
  static mPay: PayManager

  private static _mgrs: DataManager[] = []
  private static _isLoaded = false

  /** Until then purchases and gifts of the platform wait. */
  static get isLoaded(): boolean {
    return this._isLoaded
  }

  static onLoad(classes: typeof dataManagers): void {
    // In the order of the list: each manager's `onload` may use those before it.
    for (const [name, managerClass] of Object.entries(classes)) {
      Object.assign(this, { [name]: this.createMgr<DataManager>(managerClass) })
    }
    this.mUp.setDbs(0, db.get_attr_up_db_map())
    this.mUp.setDbs(1, db.get_role_up_db_map())
    this.initAll()
    this._isLoaded = true
    GameGlobal.sendMsg('BASE_MGR_LOADED')
  }

  static createMgr<Manager extends DataManager>(managerClass: new (handler: MsgHandler) => Manager): Manager {
    const manager = new managerClass(new MsgHandler())
    this._mgrs.push(manager)
    return manager
  }

  static initAll(): void {
    for (const stage of ['onload', 'start'] as const) {
      for (const manager of this._mgrs) {
        try {
          if (stage === 'start') manager.start()
          else FileRecord.loadOrStartAnew(() => manager.onload())
        } catch (error) {
          Logger.catchError(`${manager.constructor.name}.${stage}`, error)
        }
      }
    }
  }
}
