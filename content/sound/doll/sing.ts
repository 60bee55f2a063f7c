import { curve, stepsOf } from '../kit/curve'
import type { Path } from '../kit/curve'
import { filter, noise } from '../kit/filter'
import type { Random } from '../kit/random'
import { RATE, TAU, fadeIn, fadeOut, silence } from '../kit/signal'
import type { Sound } from '../kit/signal'
import { MOUTH, passes } from './mouth'
import type { Vowel } from './mouth'

export interface Syllable {
  seconds: number
  /** Hz over time. The doll stays between 160 and 530: a higher voice stops sounding like a person. */
  pitch: Path
  loud: Path
  breath?: Path
  /** Vowels over time. */
  mouth: Path
}

const HOP = 128
const HARMONICS = 40

/** One syllable: harmonics weighed by the resonances of a small mouth, which moves from vowel to vowel. */
export function sing({ seconds, pitch, loud, breath = '0:0.05', mouth }: Syllable, chance: Random): Sound {
  const sound = silence(seconds)
  const pitchAt = curve(pitch)
  const loudAt = curve(loud)
  const breathAt = curve(breath)
  const vowels = stepsOf(mouth) as [number, Vowel][]
  const resonances = [0, 1, 2, 3].map((i) => curve(vowels.map(([time, vowel]) => [time, MOUTH[vowel][i]])))
  const closedAt = curve(vowels.map(([time, vowel]) => [time, vowel === 'm' ? 1 : 0]))
  const phases = new Float64Array(HARMONICS)
  const levels = new Float64Array(HARMONICS)
  let drift = 0
  for (let start = 0; start < sound.length; start += HOP) {
    const time = start / RATE
    // No voice holds a pitch exactly.
    drift += 0.12 * (chance() * 2 - 1) - 0.08 * drift
    const base = pitchAt(time) * (1 + 0.012 * drift + 0.006 * Math.sin(TAU * 5.6 * time))
    const centers = resonances.map((resonance) => resonance(time))
    const closed = closedAt(time)
    const force = loudAt(time)
    const length = Math.min(HOP, sound.length - start)
    for (let h = 1; h < HARMONICS && h * base < 10000; h++) {
      // Loud voices are brighter.
      const level = (force / h ** (1.55 - 0.4 * force)) * passes(h * base, centers, closed)
      const step = (TAU * h * base) / RATE
      const slope = (level - levels[h]) / HOP
      for (let i = 0; i < length; i++) sound[start + i] += (levels[h] + slope * i) * Math.sin(phases[h] + step * i)
      phases[h] = (phases[h] + step * HOP) % TAU
      levels[h] = level
    }
  }
  const air = noise(seconds, chance)
  const [, second, third] = resonances.map((resonance) => resonance(seconds / 3))
  const throat = filter(Float32Array.from(air), 'band', second, 2.5)
  const teeth = filter(air, 'band', third, 2.5)
  let level = 0
  for (let i = 0; i < sound.length; i++) {
    if (i % 32 === 0) level = breathAt(i / RATE)
    sound[i] += level * (throat[i] + 0.7 * teeth[i])
  }
  return filter(fadeOut(fadeIn(sound, 0.02), 0.02), 'high', 160)
}
