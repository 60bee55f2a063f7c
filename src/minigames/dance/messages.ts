export {}

declare module '../../core/MsgHandler' {
  interface Messages {
    /** The player bonds with the dancer, whose arrival takes over the screen. */
    DANCE_ROLE_START_ANIM: void
  }
}
