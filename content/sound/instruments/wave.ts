import { RATE, TAU, silence } from '../kit/signal'
import type { Sound } from '../kit/signal'

const SIZE = 2048
/** One turn of a tone, with its first sample again at the end. */
export type Wave = Float32Array

const waves = new Map<string, Wave>()

/** Builds one turn from the levels of its harmonics; kept by key, because many notes share it. */
export function waveOf(key: string, levels: number[]): Wave {
  let wave = waves.get(key)
  if (!wave) {
    wave = new Float32Array(SIZE + 1)
    // The phases are spread: harmonics that start together would make a sharp peak.
    for (const [h, level] of levels.entries()) {
      for (let i = 0; i <= SIZE; i++) wave[i] += level * Math.sin((TAU * (h + 1) * i) / SIZE + h * h)
    }
    waves.set(key, wave)
  }
  return wave
}

export interface Hold {
  hertz: number
  seconds: number
  attack: number
  release: number
  vibrato?: number
  vibratoRate?: number
  /** How far below the pitch the tone begins. */
  scoop?: number
  /** The level that a long tone sinks to. */
  sag?: number
  phase?: number
  cents?: number
  /** The pitch to glide from, of a joined note. */
  from?: number
}

/** Holds a tone as a breath or a bow does: vibrato comes late, the end is soft. */
export function hold(wave: Wave, options: Hold): Sound {
  const { hertz, seconds, attack, release, from } = options
  const { vibrato = 0, vibratoRate = 5.2, scoop = 0, sag = 0.85, phase = 0, cents = 0 } = options
  const sound = silence(seconds + release)
  const steady = ((hertz * 2 ** (cents / 1200)) / RATE) * SIZE
  const glide = from ? from / hertz - 1 : -scoop
  const glideTime = from ? 0.014 : 0.028
  let at = phase * SIZE
  let step = steady
  for (let i = 0; i < sound.length; i++) {
    const time = i / RATE
    if (i % 32 === 0) {
      const width = vibrato * Math.min(1, Math.max(0, (time - 0.18) / 0.35))
      const waver = width * Math.sin(TAU * vibratoRate * time + phase * 6)
      step = steady * (1 + waver + glide * Math.exp(-time / glideTime))
    }
    let level =
      time < attack ? Math.sin(((Math.PI / 2) * time) / attack) ** 2 : sag + (1 - sag) * Math.exp(-(time - attack) * 3)
    if (time > seconds) level *= (1 - (time - seconds) / release) ** 2
    const whole = at | 0
    sound[i] = level * (wave[whole] + (wave[whole + 1] - wave[whole]) * (at - whole))
    at += step
    if (at >= SIZE) at -= SIZE
  }
  return sound
}
