export {}

declare module '../../core/MsgHandler' {
  interface Messages {
    /** The wait for a present is over. */
    SIGN_REFRESH_ITEM: void
  }
}
