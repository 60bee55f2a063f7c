export {}

declare module '../../core/MsgHandler' {
  interface Messages {
    /** The prize is drawn. */
    OPEN_MANG_HE_SUC: void
    /** The box goes back unopened. */
    MANG_HE_RESET: void
    OPEN_MANG_HE_FINISH: void
  }
}
