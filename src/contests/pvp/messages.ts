export {}

declare module '../../core/MsgHandler' {
  interface Messages {
    PVP_STAR_UPDATE: void
  }
}
