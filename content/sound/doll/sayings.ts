import { shape } from '../kit/curve'
import { filter, noise } from '../kit/filter'
import type { Random } from '../kit/random'
import { gain, lay, peakOf, silence } from '../kit/signal'
import type { Sound } from '../kit/signal'
import { sing } from './sing'
import type { Syllable } from './sing'

/** What the doll says without words: moods that need no translation. */
export type Saying = (chance: Random) => Sound

/** The tongue leaving the teeth. */
function tongue(chance: Random, frequency: number): Sound {
  const burst = filter(noise(0.04, chance), 'band', frequency, 1.5)
  return shape(burst, '0:0 0.002:1 0.012:0.3 0.04:0')
}

/** Syllables of even loudness, each from its own moment and with its own weight. */
function phrase(seconds: number, syllables: [at: number, weight: number, sound: Sound][]): Sound {
  const whole = silence(seconds)
  for (const [at, weight, sound] of syllables) lay(whole, gain(sound, weight / peakOf([sound])), at)
  return whole
}

const say =
  (syllable: Syllable): Saying =>
  (chance) =>
    sing(syllable, chance)

export const hum = say({
  seconds: 0.42,
  pitch: '0:270 0.1:290 0.24:360 0.42:330',
  loud: '0:0 0.05:0.8 0.12:0.55 0.2:1 0.42:0',
  mouth: '0:m',
  breath: '0:0.02 0.4:0',
})

export const delight = say({
  seconds: 0.75,
  pitch: '0:270 0.14:385 0.36:350 0.75:280',
  loud: '0:0 0.08:1 0.32:0.7 0.75:0',
  mouth: '0:e 0.12:a 0.75:a',
  breath: '0:0.35 0.07:0.08 0.6:0.12 0.75:0',
})

/** Hi-hi-hi: the second laugh is the highest, then each is lower and weaker. */
export const giggle: Saying = (chance) => {
  const pitches = [460, 505, 480, 440, 390]
  const weights = [0.7, 1, 0.9, 0.65, 0.45]
  const times = [0, 0.155, 0.305, 0.46, 0.63]
  const laugh = (pitch: number): Syllable => ({
    seconds: 0.17,
    pitch: `0:${pitch * 0.94} 0.06:${pitch * 1.05} 0.17:${pitch * 0.86}`,
    loud: '0:0 0.035:0.1 0.065:1 0.1:0.75 0.16:0',
    mouth: '0:i 0.17:e',
    breath: '0:0 0.02:0.3 0.055:0.1 0.15:0',
  })
  return phrase(
    0.85,
    pitches.map((pitch, i) => [times[i], weights[i], sing(laugh(pitch), chance)]),
  )
}

/** "Ta-daa!", with her hands held out. */
export const tada: Saying = (chance) => {
  const short = sing(
    {
      seconds: 0.15,
      pitch: '0:330 0.15:345',
      loud: '0:0 0.02:1 0.09:0.8 0.15:0',
      mouth: '0:e 0.05:a',
    },
    chance,
  )
  const long = sing(
    {
      seconds: 0.62,
      pitch: '0:400 0.1:450 0.3:440 0.62:350',
      loud: '0:0 0.025:0.9 0.15:1 0.35:0.7 0.62:0',
      mouth: '0:e 0.06:a 0.62:a',
      breath: '0:0.06 0.4:0.1 0.62:0',
    },
    chance,
  )
  return phrase(0.9, [
    [0, 0.25, tongue(chance, 4200)],
    [0.022, 0.7, short],
    [0.2, 0.2, tongue(chance, 3400)],
    [0.215, 1, long],
  ])
}

/** "Mm-mm, hmm?": she would like something, and asks nicely. */
export const please: Saying = (chance) => {
  const note = (from: number, to: number, seconds: number, mouth: Syllable['mouth']): Sound =>
    sing(
      {
        seconds,
        pitch: `0:${from} ${seconds * 0.45}:${from * 0.98} ${seconds}:${to}`,
        loud: `0:0 0.05:0.9 ${seconds * 0.6}:1 ${seconds}:0`,
        mouth,
      },
      chance,
    )
  return phrase(1, [
    [0, 0.75, note(350, 345, 0.2, '0:m')],
    [0.2, 0.7, note(295, 290, 0.22, '0:m')],
    [0.48, 1, note(310, 450, 0.46, '0:m 0.14:m 0.24:u')],
  ])
}

/** "Hey!" to a clap of hands. */
export const hey = say({
  seconds: 0.36,
  pitch: '0:300 0.1:390 0.2:370 0.36:300',
  loud: '0:0 0.04:0.3 0.08:1 0.2:0.8 0.36:0',
  mouth: '0:e 0.16:e 0.3:i',
  breath: '0:0.1 0.025:0.35 0.07:0.08 0.34:0',
})

/** The lucky kitten: a small mouth that opens and closes again. */
export const meow = say({
  seconds: 0.62,
  pitch: '0:560 0.16:760 0.34:720 0.62:520',
  loud: '0:0 0.08:0.5 0.22:1 0.4:0.7 0.62:0',
  mouth: '0:m 0.06:i 0.14:i 0.3:a 0.56:u',
  breath: '0:0.01 0.3:0.04 0.62:0',
})
