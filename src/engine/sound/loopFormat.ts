/**
 * MP3 files cannot end on a given sample, so the file of a loop holds a little more than one round: the last
 * `LOOP_LEAD` seconds of the round, the round itself, and at least 0.15 s of its beginning again.
 */
export const LOOP_LEAD = 0.1

/** The form of "res/audio/loops.json": seconds of one round by sound id ("bj_001"). */
export type LoopIndex = Record<string, number>
export const LOOP_INDEX = 'res/audio/loops.json'
