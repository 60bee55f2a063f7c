/** Samples a second of everything that is computed here. */
export const RATE = 44100
export const TAU = 2 * Math.PI

/** One channel, -1 to 1. */
export type Sound = Float32Array
export type Stereo = [left: Sound, right: Sound]

/**
 * Rounds to whole samples: 0.012 seconds are 529.2, so 529.
 */
export const samples = (seconds: number): number => Math.round(seconds * RATE)
export const silence = (seconds: number): Sound => new Float32Array(samples(seconds))

export function gain(sound: Sound, factor: number): Sound {
  for (let i = 0; i < sound.length; i++) sound[i] *= factor
  return sound
}

/** Lays one sound over another; what goes past the end is lost. */
export function lay(over: Sound, sound: Sound, at = 0, level = 1): Sound {
  const start = samples(at)
  // A start past the end makes this negative, and nothing is added.
  const end = Math.min(sound.length, over.length - start)
  for (let i = 0; i < end; i++) over[start + i] += sound[i] * level
  return over
}

export function fadeIn(sound: Sound, seconds: number): Sound {
  const length = Math.min(sound.length, samples(seconds))
  // The first sample becomes 0, and the ramp meets the untouched rest just below 1.
  for (let i = 0; i < length; i++) sound[i] *= i / length
  return sound
}

export function fadeOut(sound: Sound, seconds = 0.03): Sound {
  const length = Math.min(sound.length, samples(seconds))
  // Counts backwards from the end, so the very last sample is 0.
  for (let i = 0; i < length; i++) sound[sound.length - 1 - i] *= i / length
  return sound
}

/**
 * Returns a new array; a shorter right side would give NaN.
 */
export const middle = ([left, right]: Stereo): Sound => left.map((value, i) => (value + right[i]) / 2)

export function peakOf(channels: Sound[]): number {
  let peak = 0
  for (const channel of channels) for (const value of channel) peak = Math.max(peak, Math.abs(value))
  return peak
}

/**
 * Divides by 20 because it scales amplitude, not power: -6 gives about 0.5.
 */
export const fromDecibels = (decibels: number): number => 10 ** (decibels / 20)
