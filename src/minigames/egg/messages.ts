export {}

declare module '../../core/MsgHandler' {
  interface Messages {
    EGG_FINISH: void
  }
}
