import { filter, noise } from '../kit/filter'
import { RATE, gain } from '../kit/signal'
import type { Sound } from '../kit/signal'
import type { Instrument, Note } from './Instrument'
import { hold, waveOf } from './wave'
import type { Hold } from './wave'

interface Pipe extends Partial<Hold> {
  name: string
  harmonics: number[]
  /** Share of breath. */
  air: number
}

const RELEASE = 0.09

/** The breath comes before the tone, then follows it; a joined note takes no new one. */
function breathe(tone: Sound, { hertz, seconds, chance, from }: Note, amount: number): void {
  const end = seconds + RELEASE
  const breath = filter(filter(noise(end, chance), 'band', Math.min(hertz * 2, 5000), 1.2), 'high', 700)
  for (let i = 0; i < tone.length; i++) {
    const time = i / RATE
    const start = time < 0.05 ? time * 26 : 0.35 + 0.95 * Math.exp((0.05 - time) * 14)
    const level = from ? 0.35 * Math.min(1, time * 20) : start
    tone[i] += breath[i] * amount * level * Math.min(1, Math.max(0, (end - time) / 0.1))
  }
}

function blown({ name, harmonics, air, ...tone }: Pipe): Instrument {
  return (note) => {
    const { hertz, seconds, force, chance, from } = note
    // High notes are nearly pure, or they get shrill.
    const levels = harmonics.map((level, i) => level / (1 + (i && (((i + 1) * hertz) / 2400) ** 2)))
    const sound = hold(waveOf(name + Math.round(hertz), levels), {
      attack: 0.045,
      release: RELEASE,
      vibrato: 0.0045,
      scoop: 0.012,
      phase: chance(),
      ...tone,
      hertz,
      seconds,
      from,
    })
    breathe(sound, note, air)
    return gain(sound, 0.2 + 0.45 * force)
  }
}

export const flute = blown({ name: 'flute', harmonics: [1, 0.32, 0.16, 0.05, 0.03, 0.01], air: 0.07 })

export const whistle = blown({
  name: 'whistle',
  harmonics: [1, 0.05, 0.02],
  air: 0.06,
  vibrato: 0.007,
  vibratoRate: 5.8,
  scoop: 0.03,
})

export const clarinet = blown({
  name: 'clarinet',
  harmonics: [1, 0.06, 0.42, 0.05, 0.2, 0.04, 0.09, 0.02, 0.04],
  air: 0.025,
  vibrato: 0.0015,
  scoop: 0.006,
})
