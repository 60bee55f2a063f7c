/** Effects that several screens play, by their number. */
export const EffectId = {
  /** Taps where the player should. */
  FINGER: '135',
} as const
