import type { AutoIncreaseItemManager } from './AutoIncreaseItemManager'
import type { DropManager } from './DropManager'
import type { GoalManager } from './GoalManager'
import type { ItemManager } from './ItemManager'
import type { PayManager } from './PayManager'
import type { QuestManager } from './QuestManager'
import type { SwitchManager } from './SwitchManager'
import type { UpManager } from './UpManager'

/** The eight managers of the player's progress. */
export interface DataManagers {
  mGoal: GoalManager
  mUp: UpManager
  mItem: ItemManager
  mAutoIncreaseItem: AutoIncreaseItemManager
  mDrop: DropManager
  mSwitch: SwitchManager
  mQuest: QuestManager
  mPay: PayManager
}

/** How the managers reach each other without importing each other; everybody else uses `DataManagerHub`. */
export const hub = {} as DataManagers
