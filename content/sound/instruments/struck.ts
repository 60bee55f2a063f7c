import { filter, noise } from '../kit/filter'
import type { Random } from '../kit/random'
import { RATE, TAU, fadeIn, fadeOut, gain, samples, silence } from '../kit/signal'
import type { Sound } from '../kit/signal'
import { ringing } from './Instrument'
import type { Instrument } from './Instrument'

/** One tone of a struck thing; `ratio` to its lowest one, `seconds` until it is gone. */
export type Overtone = [ratio: number, level: number, seconds: number]
/** All of them, also written as "ratio:level:seconds ratio:level:seconds". */
export type Overtones = Overtone[] | string

const overtonesOf = (tones: Overtones): Overtone[] =>
  typeof tones === 'string' ? tones.split(' ').map((tone) => tone.split(':').map(Number) as Overtone) : tones

const HIGHEST = 15000

/** A sum of dying tones: bars, bells, tines, shells. */
export function strike(hertz: number, tones: Overtones, seconds: number, soft = 0.001): Sound {
  const sound = silence(seconds)
  for (const [ratio, level, fall] of overtonesOf(tones)) {
    const frequency = hertz * ratio
    if (frequency > HIGHEST || level < 1e-4) continue
    const angle = (TAU * frequency) / RATE
    const decay = 10 ** (-3 / (fall * RATE))
    const turn = 2 * decay * Math.cos(angle)
    const length = Math.min(sound.length, samples(fall * 1.1))
    let now = level * decay * Math.sin(angle)
    let before = 0
    for (let i = 1; i < length; i++) {
      sound[i] += now
      const next = turn * now - decay * decay * before
      before = now
      now = next
    }
  }
  return fadeOut(fadeIn(sound, soft))
}

/** The knock of a mallet, which tells wood from metal. */
export function knock(sound: Sound, chance: Random, frequency: number, level: number, seconds = 0.012): Sound {
  const hit = filter(noise(seconds * 4, chance), 'band', frequency, 0.8)
  for (let i = 0; i < hit.length && i < sound.length; i++) {
    sound[i] += hit[i] * level * Math.exp(-i / (seconds * RATE))
  }
  return sound
}

interface Bar {
  tones: Overtones
  seconds: number
  /** Colour and level of the mallet's knock. */
  mallet?: [frequency: number, level: number]
}

/** Tuned bars under a mallet; a harder stroke is a brighter one. */
export function bars({ tones, seconds, mallet }: Bar): Instrument {
  return ({ hertz, force, chance }) => {
    const longer = ringing(hertz)
    const bright = 0.35 + 0.9 * force
    const played = overtonesOf(tones).map(([ratio, level, fall]): Overtone => {
      const varied = ratio > 1.01 ? level * bright * (0.75 + 0.5 * chance()) : level
      return [ratio, varied, fall * longer]
    })
    const sound = strike(hertz, played, Math.min(seconds * longer, 4))
    if (mallet) knock(sound, chance, mallet[0], mallet[1] * force)
    return gain(sound, 0.3 + 0.7 * force)
  }
}

export const celesta = bars({
  tones: '1:1:1.9 2.001:0.16:1 3.01:0.09:0.6 4.07:0.2:0.5 7.1:0.07:0.2 10.3:0.04:0.1',
  seconds: 1.8,
  mallet: [2900, 0.16],
})

/** Two lowest tones that are hardly apart: they beat as the comb of a real one does. */
export const musicBox = bars({
  tones: '1:1:2.6 1.0016:0.35:2.2 2.003:0.26:1.3 3.02:0.13:0.7 4.1:0.06:0.4 6.27:0.14:0.3 9.1:0.05:0.1',
  seconds: 2.6,
  mallet: [3800, 0.1],
})

export const glockenspiel = bars({
  tones: '1:1:2.2 2.756:0.28:0.8 5.404:0.13:0.3 8.93:0.04:0.1',
  seconds: 2,
  mallet: [5200, 0.06],
})

export const marimba = bars({
  tones: '1:1:0.75 3.98:0.3:0.16 9.9:0.07:0.05',
  seconds: 0.8,
  mallet: [900, 0.35],
})

export const vibraphone = bars({
  tones: '1:1:2.8 3.99:0.14:0.7 10.1:0.03:0.1',
  seconds: 2.4,
  mallet: [1400, 0.08],
})

export const kalimba = bars({
  tones: '1:1:1.1 1.998:0.12:0.5 5.9:0.12:0.12 8.2:0.05:0.06',
  seconds: 1.1,
  mallet: [1100, 0.3],
})

export const triangle = bars({
  tones: '1:0.5:1.6 2.31:0.6:1.4 3.72:0.5:1.1 4.9:0.35:0.8 6.1:0.2:0.6',
  seconds: 1.4,
})
