import type { DeclareItem } from './DeclareItem'

declare module '../../core/MsgHandler' {
  interface Messages {
    ENTER_PVP: void
    PVP_STAR_UPDATE: void
    /** The result of a game has closed. */
    PVP_FINISH: void
    UI_CLICK_DECLARE_ITEM: DeclareItem
  }
}
