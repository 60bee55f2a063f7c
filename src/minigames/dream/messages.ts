export {}

declare module '../../core/MsgHandler' {
  interface Messages {
    /** With the role's id. */
    UI_CLICK_HEAD_ITEM: string
  }
}
