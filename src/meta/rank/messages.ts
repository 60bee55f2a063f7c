export {}

declare module '../../core/MsgHandler' {
  interface Messages {
    /** With the phrase that she has picked. */
    UI_CLICK_BULLET_CHAT: string
  }
}
