import type { GoalStateChangeEvent } from './progress/GoalManager'
import type { ItemChangeEvent, ItemCount } from './progress/ItemManager'
import type { QuestStateChangeEvent } from './progress/QuestManager'
import type { UpChangeEvent } from './progress/UpManager'

declare module '../core/MsgHandler' {
  interface Messages {
    CFG_LOAD_FINISH: void
    BASE_MGR_LOADED: void
    DAILY_SWITCH_ACTIVE: void
    ITEM_CHANGE: ItemChangeEvent
    ITEM_USE: ItemCount & { uid: string }
    ITEM_ADD: ItemCount & { reason?: number }
    UI_SHOW_ITEMS: ItemCount | ItemCount[]
    GOAL_STATE_CHANGE: GoalStateChangeEvent
    GOAL_VALUE_CHANGE: GoalStateChangeEvent
    QUEST_STATE_CHANGE: QuestStateChangeEvent
    UP_STATE_CHANGE: UpChangeEvent
    /** The id of the good. */
    PAY_SUC: string
    /** The id of a good that was ordered for money, or can be ordered again. */
    PAY_STATE_CHANGE: string
    /** The id of the part. */
    GET_NEW_PART: string
    UPDATE_UNUSED: void
    SUIT_UPDATE: void
    SIGN_UPDATE: void
    SUBSCRIBE_SUCCESS: void
    JOIN_LEVEL: void
    DANCE_COUNT_CHANGED: void
    RECEIVE_RANK_DATA: void
    RECEIVE_SELF_RANK_DATA: void
    GUIDE_SKIP: void
  }
}
