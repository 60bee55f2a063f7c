export {}

declare module '../core/MsgHandler' {
  interface Messages {
    FOLLOW_TIP_UPDATE: string
    LOTTERY_SUC: void
    MSG_CLOSE_LABGUAGE_VIEW: void
    // Activities that take the screen; the main screen leaves.
    JOIN_SZZ: void
    ENTER_PVP: void
    ADVERTISING_JUMP_FINISH: void
    DANCE_ROLE_START_ANIM: void
    CLASS_ROLE_START_ANIM: void
    CLASS_ROLE_LEVEL_CHANGE: void
  }
}
