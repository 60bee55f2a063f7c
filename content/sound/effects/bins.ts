import type { Effect } from './Effect'

/** A bin swallows its piece, and the lid falls. */
export const binGulps: Effect = {
  seconds: 0.8,
  loud: -21,
  draw: (sketch) =>
    sketch
      .plop(320, 120, 0.12, { volume: 0.9 })
      .tap('low', 700, 0.1, { at: 0.2, volume: 0.6 })
      .note('kalimba', 'E5 G5 C6', { at: 0.22, force: 0.6, gap: 0.06 }),
}

/** A friendly "uh-oh". */
export const binRefuses: Effect = {
  seconds: 0.8,
  loud: -22,
  draw: (sketch) => sketch.note('kalimba', 'G5 D5', { force: 0.7, gap: 0.18 }),
}
