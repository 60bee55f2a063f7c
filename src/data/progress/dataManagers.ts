import { AutoIncreaseItemManager } from './AutoIncreaseItemManager'
import { DropManager } from './DropManager'
import { GoalManager } from './GoalManager'
import { ItemManager } from './ItemManager'
import { PayManager } from './PayManager'
import { QuestManager } from './QuestManager'
import { SwitchManager } from './SwitchManager'
import { UpManager } from './UpManager'

/** The managers of the player's progress by their names in `DataManagerHub`, in the order in which they load. */
export const dataManagers = {
  mGoal: GoalManager,
  mUp: UpManager,
  mItem: ItemManager,
  mAutoIncreaseItem: AutoIncreaseItemManager,
  mDrop: DropManager,
  mSwitch: SwitchManager,
  mQuest: QuestManager,
  mPay: PayManager,
}
