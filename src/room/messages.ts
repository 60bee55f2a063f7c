import type { RoomPartItem } from './dressUp/RoomPartItem'
import type { TabNode } from './dressUp/PartMenus'
import type { ProductChoice } from './skincare/SkincareItem'

declare module '../core/MsgHandler' {
  interface Messages {
    UI_SELECT_MENU: TabNode
    UI_SELECT_PART: string
    SET_PART: RoomPartItem
    REMOVE_PART: RoomPartItem
    SET_BRUSH: { partId: string }
    REMOVE_BRUSH: RoomPartItem | undefined
    PAINT_FINISH: string | undefined
    UI_SELECT_OPT_ITEM: ProductChoice
    PLAY_ZANTONG_ANIM: void
    CLOSE_ROOM: void
    CLOSE_PVP: void
    GM_LEVEL_SUC: void
    OPT_FINISH: void
    MANICURE_STAGE_FINISH: void
    START_CONTRACT: void
    GUIDE_SELECT_ROLE: void
    GUIDE_FORCE_CLOSE: void
  }
}
