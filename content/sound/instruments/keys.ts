import { RATE, TAU, fadeOut, gain, lay, silence } from '../kit/signal'
import type { Sound } from '../kit/signal'
import { ringing } from './Instrument'
import type { Instrument } from './Instrument'
import { knock, strike } from './struck'
import type { Overtone } from './struck'

interface Bent {
  hertz: number
  /** Pitch of the bending tone against the bent one. */
  ratio: number
  depth: number
  /** Seconds until the bending is gone, and until the tone is. */
  bending: number
  fall: number
  seconds: number
}

/** One tone bends another: the sound of electric pianos. */
function bent({ hertz, ratio, depth, bending, fall, seconds }: Bent): Sound {
  const sound = silence(seconds)
  const angle = (TAU * hertz) / RATE
  const fade = 10 ** (-3 / (fall * RATE))
  const calm = 10 ** (-3 / (bending * RATE))
  let level = 1
  let bend = depth
  for (let i = 0; i < sound.length; i++) {
    sound[i] = level * Math.sin(angle * i + bend * Math.sin(angle * ratio * i)) * Math.min(1, i / (0.002 * RATE))
    level *= fade
    bend *= calm
  }
  return fadeOut(sound)
}

/** A soft reed and a short tine. */
export const electricPiano: Instrument = ({ hertz, force }) => {
  const longer = Math.min(1.4, ringing(hertz, 0.35))
  const reed = bent({
    hertz,
    ratio: 1,
    depth: 0.35 + 0.9 * force,
    bending: 1.6,
    fall: 2.6 * longer,
    seconds: 2.2 * longer,
  })
  const tine = bent({ hertz, ratio: 7.01, depth: 0.5 * force, bending: 0.35, fall: 0.6, seconds: 0.5 })
  return gain(lay(reed, tine, 0, 0.22), 0.3 + 0.3 * force)
}

export const bell: Instrument = ({ hertz, force }) =>
  gain(bent({ hertz, ratio: 3.5, depth: 1.1 * force, bending: 0.5, fall: 1.8, seconds: 1.8 }), 0.35 + 0.3 * force)

/** Strong second and third harmonics: a phone plays almost nothing below 200 Hz, ears add the missing root. */
const BASS = [1, 0.75, 0.42, 0.22, 0.12, 0.07, 0.04]

export const bass: Instrument = ({ hertz, force, chance }) => {
  const partials = BASS.map((level, i): Overtone => {
    const stretched = (i + 1) * (1 + 0.0002 * i * i)
    return [stretched, level * (0.5 + 0.5 * force) ** (i * 0.4), 1.5 / (1 + 0.55 * i)]
  })
  return gain(knock(strike(hertz, partials, 1.5, 0.005), chance, 420, 0.5, 0.014), 0.62)
}
