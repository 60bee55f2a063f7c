declare module '../../core/MsgHandler' {
  interface Messages {
    UNLOCK_SHOE_PIECES: void
  }
}
export {}
