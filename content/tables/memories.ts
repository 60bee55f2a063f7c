/** Who speaks each line of a suit's memory; "-" is a narration. The words stand in the text table `memories`. */
const SPEAKERS: Record<number, string> = {
  1: '- r7 r22 r7',
  2: '- r25 r19 r25',
  3: '- r24 r18 r24',
  4: '- r20 r17 r20',
  5: '- r1 r18 r1',
  6: '- r2 r23 r2',
  7: '- r9 r21 r9',
  8: '- r7 r21 r7',
  9: '- r26 r20 r26',
  10: '- r9 r24 r9',
  11: '- r19 r20 r19',
  12: '- r17 r22 r17',
  13: '- r17 r23 r17',
  14: '- r1 r2 r1',
  15: '- r19 r21 r19',
  16: '- r20 r19 r20 r19',
  17: '- r2 r18 r2',
  18: '- r26 r17 r26',
  19: '- r20 r19 r20',
  22: '- r25 r18 r25',
  23: '- r2 r7 r2',
  24: '- r24 r26 -',
  25: '- r17 r18 r17',
  26: '- r17 r1 r17',
  27: '- r7 r18 r7',
  28: '- r19 r22 r19',
  29: '- r24 r9 r24',
  30: '- r9 r25 r9',
  31: '- r25 r22 r25',
  32: '- r26 r17 r26 r17',
}

/** Memories that come back when a suit is complete, by suit. A line is "speaker;key", or the key of a narration. */
export const MEMORIES: Record<number, string[]> = Object.fromEntries(
  Object.entries(SPEAKERS).map(([suit, speakers]) => [
    suit,
    speakers.split(' ').map((speaker, line) => `${speaker === '-' ? '' : `${speaker};`}memories.${suit}${line + 1}`),
  ]),
)
