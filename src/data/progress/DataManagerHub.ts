import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import { MsgHandler } from '../../core/MsgHandler'
import { AutoIncreaseItemManager } from './AutoIncreaseItemManager'
import type { DataManager } from './DataManager'
import { db } from '../config/db'
import { DropManager } from './DropManager'
import { GoalManager } from './GoalManager'
import { hub } from './hub'
import { ItemManager } from './ItemManager'
import { Msg } from '../ids/Msg'
import { PayManager } from './PayManager'
import { QuestManager } from './QuestManager'
import { SwitchManager } from './SwitchManager'
import { UpManager } from './UpManager'

/** The way to the player's progress: bag, goals, quests, switches, drops, levels, refills and purchases. */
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

  static onLoad(): void {
    // The order counts: each manager's `onload` may use those before it.
    this.mGoal = hub.mGoal = this.createMgr(GoalManager)
    this.mUp = hub.mUp = this.createMgr(UpManager)
    this.mItem = hub.mItem = this.createMgr(ItemManager)
    this.mAutoIncreaseItem = hub.mAutoIncreaseItem = this.createMgr(AutoIncreaseItemManager)
    this.mDrop = hub.mDrop = this.createMgr(DropManager)
    this.mSwitch = hub.mSwitch = this.createMgr(SwitchManager)
    this.mQuest = hub.mQuest = this.createMgr(QuestManager)
    this.mPay = hub.mPay = this.createMgr(PayManager)
    this.mUp.setDbs(0, db.get_attr_up_db_map())
    this.mUp.setDbs(1, db.get_role_up_db_map())
    this.initAll()
    this._isLoaded = true
    GameGlobal.sendMsg(Msg.BASE_MGR_LOADED)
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
