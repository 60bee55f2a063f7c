import { shape } from '../kit/curve'
import { filter, noise } from '../kit/filter'
import { WIDE } from './Effect'
import type { Effect } from './Effect'
import type { Sketch } from './Sketch'

/** Their hands meet. */
export const highFive: Effect = {
  seconds: 0.6,
  loud: -20,
  room: { time: 0.6 },
  draw: (sketch) =>
    sketch
      .drum('clap', { force: 0.8, send: 0.3 })
      .note('kalimba', 'G5 C6', { force: 0.6, gap: 0.05 })
      .say('hey', { at: 0.05, volume: 0.2 }),
}

export const giftBoxCloses: Effect = {
  seconds: 0.9,
  loud: -20,
  draw: (sketch) =>
    sketch
      .tap('low', 700, 0.12, { volume: 0.7 })
      .plop(180, 95, 0.1, { volume: 0.9 })
      .air({
        seconds: 0.22,
        colour: '0:1800 0.2:4200',
        strength: '0:0 0.1:1 0.22:0',
        q: 1.2,
        at: 0.14,
      })
      .note('celesta', 'G5 C6', { at: 0.34, force: 0.6, gap: 0.07 }),
}

/** The butterfly turns into light, and she laughs. */
export const butterfly: Effect = {
  seconds: 1.5,
  loud: -20,
  room: WIDE,
  draw: (sketch) =>
    sketch
      .many(7, (part) =>
        sketch.air({
          seconds: 0.045,
          colour: '0:1500 0.04:1600',
          strength: '0:0 0.015:1 0.045:0',
          at: part * 0.4,
          volume: 0.3 * (1 - part),
          pan: part - 0.5,
        }),
      )
      .glitter(12, [0.05, 0.75], 0.22, true)
      .say('giggle', { at: 0.15, volume: 0.3 }),
}

/** Coins for the purse, and a word of thanks from the kitten that kept them. */
export const kittenCoins: Effect = {
  seconds: 1.3,
  loud: -19,
  draw: (sketch) =>
    sketch
      .many(6, (part) =>
        sketch.note('glockenspiel', part < 0.5 ? 'A5' : 'E6', {
          at: 0.02 + part * 0.42,
          force: 0.55 + part * 0.4,
          send: 0.4,
        }),
      )
      .say('meow', { at: 0.42, volume: 0.3 }),
}

/** One pair of hands in a crowd. */
function hands(sketch: Sketch) {
  const hit = filter(noise(0.05, sketch.chance), 'band', 900 + 1500 * sketch.chance(), 1.3)
  return shape(hit, '0:0 0.001:1 0.012:0.3 0.05:0')
}

/** Many hands; the crowd begins together and ends one by one. */
export function applaud(sketch: Sketch, count: number, [start, end]: [number, number], volume = 0.7): Sketch {
  return sketch.many(count, (part, chance) => {
    const at = (end - start) * part + chance() * 0.04
    const crowd = Math.min(1, at * 2.5, (end - start - at) * 0.9)
    sketch.put(hands(sketch), start + at, {
      level: volume * Math.max(0, crowd) * (0.25 + 0.75 * chance() ** 2),
      pan: chance() * 1.6 - 0.8,
      send: 0.35,
    })
  })
}

export const applause: Effect = {
  seconds: 2.3,
  loud: -19,
  room: { time: 1.1 },
  draw: (sketch) => applaud(sketch, 210, [0, 2.1]).say('hey', { at: 0.35, volume: 0.12, pan: 0.3 }),
}

/** Flowers for the dancer: thrown, and their petals come down one by one. */
export const flowers: Effect = {
  seconds: 1.9,
  loud: -19.5,
  room: WIDE,
  draw: (sketch) =>
    sketch
      .air({ seconds: 0.45, colour: '0:600 0.3:2200 0.45:1400', strength: '0:0 0.2:1 0.45:0' })
      .crackle(22, [0.2, 0.6], [700, 2400], 0.12)
      .note('harp', 'C6 A5 G5 E5 D5 C5', { at: 0.3, force: 0.6, gap: 0.1 })
      .note('celesta', 'E6 C6 G5', { at: 0.35, force: 0.4, gap: 0.2 })
      .glitter(9, [0.4, 1.2], 0.14, true),
}

/** Stars from a wand. */
export const wand: Effect = {
  seconds: 1.8,
  loud: -19,
  room: WIDE,
  draw: (sketch) =>
    sketch
      .air({ seconds: 0.5, colour: '0:500 0.45:2800', strength: '0:0 0.3:1 0.5:0' })
      .note('harp', 'G4 C5 D5 E5 G5 A5 C6', { force: 0.5, gap: 0.045, grow: 0.05 })
      .note('bell', 'E6', { at: 0.36, force: 0.5, volume: 0.7, send: 0.6 })
      .glitter(14, [0.35, 1.1], 0.2),
}
