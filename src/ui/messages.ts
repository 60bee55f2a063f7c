import type { JumpTarget } from '../data/ids/JumpTarget'
import type { PanelBase } from './panels/PanelBase'
import type { HuDongPartItem } from './widgets/HuDongPartItem'

declare module '../core/MsgHandler' {
  interface Messages {
    UI_PANEL_CLOSED: PanelBase
    UI_SELECT_ORDER_PART_ITEM: HuDongPartItem
    JUMP_PANEL: JumpTarget
    JUMP_PANEL_BEFORE: void
    LOADING_COMPLETED: void
  }
}
