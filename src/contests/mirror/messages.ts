export {}

declare module '../../core/MsgHandler' {
  interface Messages {
    SZZ_PARTS_CHANGE: void
    JOIN_SZZ: void
  }
}
