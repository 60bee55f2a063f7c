import { RATE, TAU, fadeIn, fadeOut, gain, silence } from '../kit/signal'
import type { Random } from '../kit/random'
import { ringing } from './Instrument'
import type { Instrument } from './Instrument'

interface PluckedString {
  /** Seconds until C5 is gone. */
  fall: number
  /** Brightness lost on each round through the string, 0 to 0.5. */
  dull: number
  /** Where the finger plucks: 0 at the bridge, 0.5 in the middle. */
  place: number
  /** How fast the harmonics get weaker. */
  tilt: number
  /** The nail's share of noise. */
  grit: number
  seconds: number
}

/**
 * The string's shape at the moment when the finger lets go. Plain noise would do, but then each note is another
 * instrument.
 */
function pluckedShape(length: number, hertz: number, force: number, string: PluckedString, chance: Random) {
  const shape = new Float64Array(length)
  const slope = string.tilt + 0.7 * (1 - force) + 0.2 * chance()
  const place = string.place * (0.9 + 0.2 * chance())
  for (let harmonic = 1; harmonic * hertz < 11000 && harmonic < 40; harmonic++) {
    const level = Math.sin(Math.PI * harmonic * place) / harmonic ** slope
    for (let i = 0; i < length; i++) shape[i] += level * Math.sin((TAU * harmonic * i) / length)
  }
  for (let i = 0, soft = 0; i < length; i++) {
    soft += 0.4 * (chance() * 2 - 1 - soft)
    shape[i] += string.grit * force * soft * Math.sin((Math.PI * i) / length)
  }
  return shape
}

/** A loop of samples that is dulled a little on each round; an all-pass adds the missing part of a sample to its length. */
export function plucked(string: PluckedString): Instrument {
  const { fall, dull, seconds } = string
  return ({ hertz, force, chance }) => {
    const longer = ringing(hertz, 0.45)
    const period = RATE / hertz - dull
    const length = Math.floor(period - 0.2)
    const rest = period - length
    const tuning = (1 - rest) / (1 + rest)
    const keep = 10 ** (-3 / (fall * longer * hertz))
    const line = pluckedShape(length, hertz, force, string, chance)
    const sound = silence(Math.min(seconds * longer, 4.5))
    let at = 0
    let last = 0
    let lastDulled = 0
    let lastTuned = 0
    for (let i = 0; i < sound.length; i++) {
      const now = line[at]
      sound[i] = now
      const dulled = keep * ((1 - dull) * now + dull * last)
      const tuned = tuning * (dulled - lastTuned) + lastDulled
      last = now
      lastDulled = dulled
      lastTuned = tuned
      line[at] = tuned
      if (++at === length) at = 0
    }
    return fadeOut(gain(fadeIn(sound, 0.0014), 0.45 * (0.3 + 0.7 * force)), 0.08)
  }
}

export const harp = plucked({ fall: 3.2, dull: 0.28, place: 0.31, tilt: 1.15, grit: 0.05, seconds: 2.6 })
export const guitar = plucked({ fall: 1.6, dull: 0.4, place: 0.27, tilt: 1.25, grit: 0.1, seconds: 1.5 })
export const ukulele = plucked({ fall: 0.9, dull: 0.42, place: 0.3, tilt: 1.3, grit: 0.12, seconds: 0.9 })
export const pizzicato = plucked({ fall: 0.42, dull: 0.45, place: 0.3, tilt: 1.35, grit: 0.1, seconds: 0.5 })
