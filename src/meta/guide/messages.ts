export {}

declare module '../../core/MsgHandler' {
  interface Messages {
    GUD_COMPLETE_KEY: string
    GUIDE_ALL_FINISH: void
    /** The play areas show off their games. */
    SHOW_YINDAO_EFFECT: void
  }
}
