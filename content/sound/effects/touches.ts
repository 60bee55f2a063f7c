import { DRY } from './Effect'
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

/** A camera's shutter opens and closes, and the picture glitters. */
export const shutter: Effect = {
  seconds: 0.7,
  loud: -21,
  room: { time: 0.4 },
  draw: (sketch) =>
    sketch
      .tap('band', 2600, 0.03, { volume: 0.9 })
      .plop(520, 240, 0.03, { volume: 0.35 })
      .tap('band', 1700, 0.05, { at: 0.085, volume: 0.8 })
      .plop(380, 180, 0.04, { at: 0.085, volume: 0.35 })
      .note('celesta', 'G6 C7', { at: 0.16, force: 0.35, gap: 0.06, volume: 0.3 }),
}

/** Soft hairs on skin. It comes again every quarter of a second while colour goes on. */
export const stroke: Effect = {
  seconds: 0.3,
  loud: -28,
  room: DRY,
  draw: (sketch) =>
    sketch
      .air({ seconds: 0.28, colour: '0:1800 0.15:3600 0.28:2400', strength: '0:0 0.1:1 0.28:0', q: 0.6, volume: 0.5 })
      .glitter(2, [0.04, 0.14], 0.05),
}

/** She has put on something new. */
export const worn: Effect = {
  seconds: 0.75,
  loud: -22,
  draw: (sketch) =>
    sketch
      .air({ seconds: 0.22, colour: '0:900 0.22:3200', strength: '0:0 0.12:1 0.22:0', q: 0.6, volume: 0.14 })
      .note('harp', 'G5 C6 E6', { at: 0.04, force: 0.55, gap: 0.045 })
      .note('celesta', 'G6', { at: 0.18, force: 0.5 })
      .glitter(4, [0.2, 0.4], 0.1),
}
