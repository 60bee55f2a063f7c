export {}

declare module '../core/MsgHandler' {
  interface Messages {
    FOLLOW_TIP_UPDATE: string
    LOTTERY_SUC: void
    CLASS_ROLE_LEVEL_CHANGE: void
  }
}
