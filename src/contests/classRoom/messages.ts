export {}

declare module '../../core/MsgHandler' {
  interface Messages {
    STUDENT_SEAT_DATA_REPLACE: { seatIdx: number }
  }
}
