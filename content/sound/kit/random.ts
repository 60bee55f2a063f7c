/** Repeatable numbers from 0 to 1. */
export type Random = () => number

/** A text as seed: every sound has its own chance by its name, and the same bytes on every machine. */
export function random(seed: string): Random {
  let state = 0
  for (const letter of seed) state = (Math.imul(state ^ letter.charCodeAt(0), 0x9e3779b1) + 0x7f4a7c15) | 0
  return () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296
  }
}
