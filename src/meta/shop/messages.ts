export {}

declare module '../../core/MsgHandler' {
  interface Messages {
    /** The id of the good; the open shop buys it. */
    UI_CLICK_SHOP_ITEM: string
  }
}
