import { DRY, WIDE } from './Effect'
import type { Effect } from './Effect'

/** One stroke of foam. It comes again every 0.2 s while the finger rubs, so it is soft and ends by then. */
export const soap: Effect = {
  seconds: 0.26,
  loud: -27,
  room: DRY,
  draw: (sketch) =>
    sketch
      .air({
        seconds: 0.24,
        colour: '0:900 0.14:1900 0.24:1100',
        strength: '0:0 0.08:1 0.14:0.8 0.24:0',
        q: 0.7,
        volume: 0.5,
      })
      .many(9, (part, chance) => {
        const low = 600 + 1100 * chance()
        sketch.plop(low, low * 1.9, 0.014 + 0.02 * chance(), {
          at: 0.01 + part * 0.17,
          volume: 0.17 * chance(),
          pan: chance() - 0.5,
        })
      }),
}

/** Water runs off, and a clean face shines. */
export const clean: Effect = {
  seconds: 1.9,
  loud: -18.5,
  room: WIDE,
  draw: (sketch) =>
    sketch
      .air({
        seconds: 0.7,
        colour: '0:2400 0.3:3400 0.7:1800',
        strength: '0:0 0.08:1 0.3:0.5 0.7:0',
        q: 0.5,
        volume: 0.2,
      })
      .many(40, (part, chance) => {
        const low = 450 * 5 ** chance()
        sketch.plop(low, low * (1.3 + chance()), 0.02 + 0.05 * chance(), {
          at: part * 0.75,
          volume: 0.28 * chance() * (1 - part),
          pan: chance() * 1.4 - 0.7,
        })
      })
      .note('harp', 'C5 E5 G5 C6', { at: 0.3, force: 0.6, gap: 0.05 })
      .note('celesta', 'E6 G6', { at: 0.52, force: 0.7 })
      .say('delight', { at: 0.62, volume: 0.13 })
      .glitter(8, [0.6, 1.1], 0.14),
}

/** The mask comes off bit by bit: it sticks, it gives. Comes again every 2 s while she pulls. */
export const peel: Effect = {
  seconds: 1.5,
  loud: -27,
  room: DRY,
  draw: (sketch) =>
    sketch.crackle(90, [0, 1.3], [900, 3600], 0.35).air({
      seconds: 1.45,
      colour: '0:700 0.5:1500 0.8:1000 1.2:2000 1.45:1300',
      strength: '0:0 0.25:0.7 0.5:1 0.75:0.5 1.1:0.9 1.45:0',
      q: 1.3,
      volume: 0.35,
    }),
}

/** All steps done: she feels wonderful, and laughs. */
export const cared: Effect = {
  seconds: 2.3,
  loud: -16,
  room: WIDE,
  draw: (sketch) =>
    sketch
      .note('harp', 'C4 G4 C5 D5 E5 G5 A5 C6', { force: 0.5, gap: 0.05, grow: 0.04 })
      .note('celesta', 'C6 E6 G6', { at: 0.42, force: 0.75 })
      .note('strings', 'C5 E5 G5', { at: 0.35, force: 0.5, long: 0.9 })
      .say('giggle', { at: 0.75, volume: 0.22 })
      .glitter(14, [0.5, 1.4], 0.16),
}

/** A breath of the shower. One follows another every 0.3 s, and they overlap into a steady spray. */
export const water: Effect = {
  seconds: 0.62,
  loud: -28,
  room: DRY,
  draw: (sketch) =>
    sketch
      .air({ seconds: 0.6, colour: '0:3400 0.6:3000', strength: '0:0.2 0.25:1 0.35:1 0.6:0', q: 0.5, volume: 0.3 })
      .many(14, (part, chance) => {
        const low = 900 * 3 ** chance()
        sketch.plop(low, low * 1.6, 0.012 + 0.02 * chance(), { at: part * 0.45, volume: 0.12 * chance() })
      }),
}

/** One soft stroke of the towel. */
export const towel: Effect = {
  seconds: 0.3,
  loud: -28,
  room: DRY,
  draw: (sketch) =>
    sketch.air({
      seconds: 0.27,
      colour: '0:500 0.12:1100 0.27:600',
      strength: '0:0 0.07:1 0.27:0',
      q: 0.6,
      volume: 0.5,
    }),
}

/** A dab of something creamy. */
export const spread: Effect = {
  seconds: 0.28,
  loud: -28,
  room: DRY,
  draw: (sketch) =>
    sketch
      .plop(640, 1120, 0.07, { volume: 0.25 })
      .air({ seconds: 0.24, colour: '0:1300 0.24:700', strength: '0:0 0.05:1 0.24:0', q: 1.6, volume: 0.3 }),
}

/** A hair or a mark is gone. */
export const pluck: Effect = {
  seconds: 0.5,
  loud: -23,
  room: DRY,
  draw: (sketch) => sketch.plop(700, 1700, 0.04, { volume: 0.4 }).note('celesta', 'G6', { at: 0.03, force: 0.45 }),
}

/** A step is done: three notes upwards and a little glitter. */
export const stepDone: Effect = {
  seconds: 1,
  loud: -20,
  draw: (sketch) => sketch.note('celesta', 'G5 C6 E6', { force: 0.7, gap: 0.08 }).glitter(6, [0.2, 0.55], 0.14),
}
