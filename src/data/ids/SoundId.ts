/** Effects and voices. The names of their files stay: pages keep them. */
export const SoundId = {
  // touches
  CLICK: 'vmrsd_01',
  JOINED: 'vmrsd_02',
  READY: 'loading1',
  SHUTTER: 'shutter',
  STROKE: 'room_brush',
  WORN: 'room_wear',
  // skincare
  SOAP: 'vmrsd_04',
  CLEAN: 'vmrsd_06',
  CARED: 'vmrsd_07',
  PEEL: 'vmrsd_08',
  WATER: 'hf_01',
  TOWEL: 'hf_02',
  SPREAD: 'hf_03',
  PLUCK: 'hf_04',
  STEP_DONE: 'hf_05',
  // games
  HIGH_FIVE: 'vmrsd_10',
  GIFT_BOX_CLOSES: 'vmrsd_11',
  BUTTERFLY: 'vmrsd_12',
  KITTEN_COINS: 'vmrsd_21',
  APPLAUSE: 'vmrsd_24',
  FLOWERS: 'vmrsd_25',
  WAND: 'vmrsd_26',
  BIN_GULPS: 'bin_gulps',
  BIN_REFUSES: 'bin_refuses',
  // results
  ITEM: 'vmrsd_14',
  LEVEL_WON: 'vmrsd_17',
  LEVEL_LOST: 'vmrsd_19',
  HIGH_SCORE: 'vmrsd_20',
  CONTEST_WON: 'vmrsd_22',
  CONTEST_LOST: 'vmrsd_23',
  // the doll's voice
  LAUGHS: 'mj_01',
  HUMS: 'mj_02',
  SHOWS_NAILS: 'mj_03',
  WANTS_NAILS: 'mj_04',
} as const
/**
 * The union of the file names, not of the keys: 'vmrsd_01' fits, 'CLICK' does not. It rests on `as
 * const`; without that it would widen to `string`.
 */
export type SoundId = (typeof SoundId)[keyof typeof SoundId]

/**
 * Background music, kept apart from the effects: the two share no value, so the compiler refuses a
 * music id where a `SoundId` is wanted.
 */
export const MusicId = {
  HOME: 'bj_001',
  DRESSING: 'bj_002',
  BALL: 'bj_003',
} as const
export type MusicId = (typeof MusicId)[keyof typeof MusicId]
