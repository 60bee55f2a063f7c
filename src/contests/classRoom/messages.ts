/**
 * Adds the class room's messages and their payloads to the shared Messages interface; the empty
 * export makes this a module, which such an addition needs.
 */
export {}

declare module '../../core/MsgHandler' {
  interface Messages {
    STUDENT_SEAT_DATA_REPLACE: { seatIdx: number }
    STUDENT_HAPPY_TO_OUTSIDE: { seatIdx: number }
    STUDENT_CRY_TO_OUTSIDE: { seatIdx: number }
    CLASS_ROLE_START_ANIM: void
    CLOSE_PANEL_COLOR_EGGS: void
  }
}
