declare module '../../core/MsgHandler' {
  interface Messages {
    MANICURE_HEART_CHANGE: { bAdd: true } | undefined
  }
}
export {}
