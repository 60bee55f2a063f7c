/** Activities that the game can lead the player to; the numbers stand in tables and talk scripts. */
export const JumpTarget = {
  SKINCARE: 1,
  DREAM: 2,
  ENTRUST: 3,
  PVP: 4,
  MANG_HE: 5,
  INSIDE: 6,
  SWITCH_ROLE: 7,
  ROLE_TEST: 8,
  DANCE_DRAW: 9,
  CP_TEST: 10,
  CLASS_ROOM: 11,
  ROOM: 12,
  OUTSIDE: 13,
  SZZ: 14,
} as const
export type JumpTarget = (typeof JumpTarget)[keyof typeof JumpTarget]
