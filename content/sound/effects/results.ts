import { WIDE } from './Effect'
import type { Effect } from './Effect'
import { applaud } from './games'
import type { Sketch } from './Sketch'

/** A thing for the wardrobe. */
export const item: Effect = {
  seconds: 1.5,
  loud: -16,
  draw: (sketch) =>
    sketch
      .note('harp', 'C5 E5 G5 C6', { force: 0.7, gap: 0.055, grow: 0.04 })
      .note('celesta', 'E6 G6', { at: 0.24, force: 0.8 })
      .note('strings', 'C5 G5', { at: 0.2, force: 0.4, long: 0.35 })
      .glitter(8, [0.3, 0.7], 0.15),
}

interface Stroke {
  at: number
  chord: string
  top: string
  bass?: string
  long: number
}

/** A chord of the little court orchestra. */
function tutti(sketch: Sketch, { at, chord, top, bass, long }: Stroke): Sketch {
  sketch
    .note('brass', chord, { at, force: 0.45, long })
    .note('pizzicato', chord, { at, force: 0.8 })
    .note('celesta', top, { at, force: 0.7 })
  if (bass) sketch.note('bass', bass, { at, force: 0.8 }).drum('kick', { at })
  return sketch
}

/** The last chord, which stands and shines. */
const finale = (sketch: Sketch, at: number, long: number): Sketch =>
  sketch
    .note('harp', 'G4 A4 C5 D5 E5 G5 A5 C6', { at: at - 0.24, force: 0.5, gap: 0.03, grow: 0.04 })
    .note('brass', 'C5 E5 G5', { at, force: 0.5, long: long * 0.8 })
    .note('strings', 'C4 G4 E5 C6', { at, force: 0.9, long })
    .note('celesta', 'E6 C7', { at, force: 0.8 })
    .note('bass', 'C3', { at, force: 0.9 })
    .drum('kick', { at, force: 0.9 })

/** Short, short, long, and home. */
export const levelWon: Effect = {
  seconds: 3,
  loud: -13.5,
  room: WIDE,
  draw(sketch) {
    tutti(sketch, { at: 0, chord: 'E4 G4 C5', top: 'C6', bass: 'C3', long: 0.12 })
    tutti(sketch, { at: 0.18, chord: 'E4 G4 C5', top: 'C6', long: 0.12 })
    tutti(sketch, { at: 0.36, chord: 'A4 C5 E5', top: 'E6', bass: 'A3', long: 0.22 })
    tutti(sketch, { at: 0.66, chord: 'A4 D5 G5', top: 'G6', bass: 'G3', long: 0.22 })
    finale(sketch, 0.96, 1.1).drum('tambourine', { at: 0.96, force: 0.6 }).glitter(18, [1, 2], 0.16)
  },
}

/** "Oh well": it goes down, but lands softly on a warm chord, and a small light stays on. */
export const levelLost: Effect = {
  seconds: 2.2,
  loud: -17.5,
  room: { time: 1.6 },
  draw: (sketch) =>
    sketch
      .note('clarinet', 'E5 D5 A4', { force: 0.5, gap: 0.32, long: 0.28 })
      .note('clarinet', 'C5', { at: 1, force: 0.5, long: 0.7 })
      .note('electricPiano', 'A3 C4 E4', { force: 0.4 })
      .note('electricPiano', 'D3 A3 D4', { at: 0.64, force: 0.4 })
      .note('electricPiano', 'C4 G4 E5', { at: 1, force: 0.45 })
      .note('celesta', 'G5', { at: 1.3, force: 0.5 }),
}

/** More than a hundred points: a hop, a skip and a cheer. */
export const highScore: Effect = {
  seconds: 2.4,
  loud: -16,
  room: { time: 1.3 },
  draw(sketch) {
    sketch
      .note('marimba', 'G4 C5 E5 G5', { force: 0.7, gap: 0.09, grow: 0.06 })
      .note('marimba', 'E5 C6', { at: 0.46, force: 0.9 })
      .note('celesta', 'C6 E6 G6', { at: 0.46, force: 0.75 })
      .note('harp', 'C4 G4 C5 G5', { at: 0.46, force: 0.7 })
      .note('bass', 'C3', { at: 0.46, force: 0.6 })
      .drum('kick', { at: 0.46, force: 0.4 })
      .glitter(10, [0.5, 1.1], 0.16)
    applaud(sketch, 110, [0.55, 2.1], 0.32)
  },
}

/** A roll of the drum, three knocks, and the curtain rises. */
export const contestWon: Effect = {
  seconds: 3.8,
  loud: -13,
  room: { time: 2 },
  draw(sketch) {
    sketch.many(12, (part) => sketch.drum('brush', { at: part * 0.6, force: 0.2 + part * 0.55, pan: 0.1 }))
    for (const [i, at] of [0.6, 0.75, 0.9].entries()) {
      tutti(sketch, { at, chord: 'G4 C5 E5', top: 'G5', bass: i ? undefined : 'C3', long: 0.1 })
    }
    tutti(sketch, { at: 1.05, chord: 'C5 E5 G5', top: 'C6', bass: 'C3', long: 0.3 })
    tutti(sketch, { at: 1.5, chord: 'A4 D5 G5', top: 'D6', bass: 'G3', long: 0.25 })
    finale(sketch, 1.8, 1.3).drum('cymbal', { at: 1.8, force: 0.5 }).glitter(24, [1.85, 3], 0.16)
    applaud(sketch, 120, [1.9, 3.7], 0.4)
  },
}

/** Next time: a sigh, and three steps up again. */
export const contestLost: Effect = {
  seconds: 2.4,
  loud: -17,
  room: { time: 1.6 },
  draw: (sketch) =>
    sketch
      .note('marimba', 'A5 G5 E5', { force: 0.6, gap: 0.2 })
      .note('marimba', 'D5', { at: 0.66, force: 0.6 })
      .note('strings', 'E4 A4 C5', { force: 0.5, long: 0.55 })
      .note('strings', 'E4 G4 C5', { at: 0.8, force: 0.5, long: 0.7 })
      .note('celesta', 'C5 G5', { at: 0.95, force: 0.5, gap: 0.16 })
      .note('celesta', 'E6', { at: 1.35, force: 0.4 }),
}
