import type { Effect } from './Effect'

/** Every button: round, low and short, since it is heard a thousand times. */
export const click: Effect = {
  seconds: 0.14,
  loud: -27,
  room: { time: 0.3 },
  draw: (sketch) => sketch.hit(784, '1:1:0.07 2.4:0.14:0.03', 0.12).plop(900, 500, 0.025, { volume: 0.25 }),
}

/** A line snaps to its star. */
export const joined: Effect = {
  seconds: 0.55,
  loud: -23,
  draw: (sketch) =>
    sketch
      .plop(420, 880, 0.05, { volume: 0.4 })
      .note('kalimba', 'E5', { at: 0.02, force: 0.6 })
      .note('celesta', 'E6', { at: 0.03, force: 0.45, volume: 0.7, send: 0.5 }),
}

/** A little "ready". */
export const ready: Effect = {
  seconds: 0.8,
  loud: -22,
  draw: (sketch) => sketch.note('celesta', 'G5 C6 E6', { force: 0.6, gap: 0.08 }),
}
