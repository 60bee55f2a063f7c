import { shape } from '../kit/curve'
import { filter, noise, sweep } from '../kit/filter'
import type { Random } from '../kit/random'
import { RATE, TAU, fadeOut, gain, lay, silence } from '../kit/signal'
import type { Sound } from '../kit/signal'
import { knock, strike } from './struck'

export type Drum = (force: number, chance: Random) => Sound

export const kick: Drum = (force) => {
  const sound = silence(0.28)
  let phase = 0
  for (let i = 0; i < sound.length; i++) {
    const time = i / RATE
    phase += (TAU * (52 + 120 * Math.exp(-time / 0.022))) / RATE
    sound[i] = Math.sin(phase) * Math.exp(-time / 0.075) * Math.min(1, time * 700)
  }
  return fadeOut(gain(sound, 0.9 * force))
}

export const shaker: Drum = (force, chance) => {
  const grains = filter(filter(noise(0.13, chance), 'band', 6800, 1), 'high', 3500)
  const thrown = shape(grains, '0:0 0.035:1 0.055:0.35 0.13:0')
  return gain(thrown, 0.7 * force)
}

export const hat: Drum = (force, chance) => {
  const metal = shape(filter(noise(0.07, chance), 'high', 7500), '0:0 0.002:1 0.02:0.25 0.07:0')
  return gain(metal, 0.3 * force)
}

/** A brush on a small drum: a tap with a soft tail. */
export const brush: Drum = (force, chance) => {
  const wires = shape(
    filter(filter(noise(0.24, chance), 'band', 2700, 0.5), 'high', 500),
    '0:0 0.006:1 0.05:0.3 0.24:0',
  )
  const skin = strike(195, '1:0.35:0.16 1.6:0.2:0.1', 0.2)
  return gain(lay(wires, skin), 0.6 * force)
}

/** Two tiny hits, the finger leaving the thumb and landing in the hand. */
export const snap: Drum = (force, chance) => {
  const fingers = shape(
    filter(noise(0.12, chance), 'band', 2100, 2.2),
    '0:0 0.002:0.8 0.009:0.2 0.012:1 0.03:0.25 0.12:0',
  )
  return gain(fingers, 1.7 * force)
}

/** Three pairs of hands that are nearly together. */
export const clap: Drum = (force, chance) => {
  const hands = shape(
    filter(noise(0.2, chance), 'band', 1500, 1.1),
    '0:0 0.001:0.8 0.008:0.15 0.011:0.8 0.019:0.2 0.023:1 0.06:0.25 0.2:0',
  )
  return gain(hands, 1.1 * force)
}

export const tambourine: Drum = (force, chance) => {
  const skin = shape(filter(noise(0.22, chance), 'high', 6000), '0:0 0.004:1 0.04:0.3 0.22:0')
  const jingles = strike(
    1,
    [6100, 7350, 8420, 9870].map((frequency) => [frequency, 0.12, 0.18]),
    0.22,
  )
  return gain(lay(skin, jingles), 0.3 * force)
}

/** Thin metal under a soft mallet. */
export const cymbal: Drum = (force, chance) => {
  const wash = shape(filter(noise(1.5, chance), 'high', 4200), '0:0 0.02:1 0.25:0.4 1.5:0')
  const tones = [411, 733, 1187, 1823, 2741, 3677, 4831]
  const metal = strike(
    1,
    tones.map((frequency) => [frequency * (1 + chance() * 0.02), 0.05, 1.1]),
    1.5,
    0.01,
  )
  return gain(lay(gain(wash, 0.35), metal), 0.5 * force)
}

export const block: Drum = (force, chance) => {
  const wood = strike(980, '1:1:0.09 1.51:0.4:0.06 2.7:0.2:0.03', 0.12)
  return gain(knock(wood, chance, 2400, 0.3, 0.004), 0.5 * force)
}

/** Wind that rises into the next part of a song. */
export const swell: Drum = (force, chance) => {
  const wind = sweep(noise(1.25, chance), 'high', '0:5200 1.2:2600', 0.8)
  const rising = shape(wind, '0:0 0.5:0.12 1.14:1 1.25:0')
  return gain(rising, 0.35 * force)
}
