import { gain, silence } from '../kit/signal'
import type { Sound, Stereo } from '../kit/signal'
import type { Instrument } from './Instrument'
import { hold, waveOf } from './wave'
import type { Hold } from './wave'

interface Players extends Partial<Hold> {
  name: string
  attack: number
  release: number
  /** The level of a harmonic by its frequency: a bow, a vowel, a bell of brass. */
  colour: (frequency: number, harmonic: number) => number
}

/** Cents by which the players of one side are out of tune with each other. */
const DETUNED = [-7, 1, 8]
const hump = (frequency: number, center: number, width: number) => Math.exp(-(((frequency - center) / width) ** 2))

/** Many soft players: three on each side, none quite like the other. */
function ensemble({ name, colour, ...tone }: Players): Instrument {
  return ({ hertz, seconds, force, chance }) => {
    const levels: number[] = []
    for (let h = 1; h * hertz < 9000 && h < 32; h++) levels.push(colour(h * hertz, h))
    const total = Math.hypot(...levels)
    const wave = waveOf(
      name + Math.round(hertz),
      levels.map((level) => level / total),
    )
    const side = (): Sound => {
      const sum = silence(seconds + tone.release)
      for (const cents of DETUNED) {
        const player = hold(wave, {
          vibrato: 0.003,
          sag: 0.9,
          vibratoRate: 4.6 + chance(),
          phase: chance(),
          cents: cents + chance() * 3,
          ...tone,
          hertz,
          seconds,
        })
        for (let i = 0; i < player.length; i++) sum[i] += player[i]
      }
      return gain(sum, 0.12 + 0.16 * force)
    }
    return [side(), side()] satisfies Stereo
  }
}

export const strings = ensemble({
  name: 'strings',
  attack: 0.22,
  release: 0.5,
  colour: (f, h) => (h ** -1.1 * (1 + hump(f, 1300, 900))) / (1 + (f / 4200) ** 2),
})

/** The same players with a quick bow, for tunes. */
export const violins = ensemble({
  name: 'violins',
  attack: 0.07,
  release: 0.16,
  vibrato: 0.004,
  scoop: 0.006,
  colour: (f, h) => (h ** -1.05 * (1 + hump(f, 1500, 900))) / (1 + (f / 3600) ** 2),
})

export const pad = ensemble({
  name: 'pad',
  attack: 0.5,
  release: 0.9,
  colour: (f, h) => h ** -1.7 / (1 + (f / 1500) ** 2),
})

export const voices = ensemble({
  name: 'voices',
  attack: 0.35,
  release: 0.7,
  vibrato: 0.006,
  colour: (f) => hump(f, 420, 260) + 0.28 * hump(f, 900, 260) + 0.05 * hump(f, 2900, 500) + 0.004,
})

export const brass = ensemble({
  name: 'brass',
  attack: 0.035,
  release: 0.12,
  vibrato: 0.002,
  colour: (f, h) => (h ** -0.75 * (0.4 + hump(f, 1300, 900))) / (1 + (f / 2600) ** 3),
})
