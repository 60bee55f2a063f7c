export {}

declare module '../../core/MsgHandler' {
  interface Messages {
    GUD_COMPLETE_KEY: string
    GUIDE_ALL_FINISH: void
  }
}
