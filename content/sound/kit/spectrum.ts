/*
 * Splits a sound into frequencies with a fast Fourier transform and sums the power of many short
 * windows into octaves, to compare the tone colour of whole pieces.
 */
import { RATE, TAU } from './signal'
import type { Sound, Stereo } from './signal'

/** Levels from 0 Hz to half the rate in `size / 2` steps, around one sample; `size` is a power of two. */
export function spectrum(sound: Sound, center: number, size: number): Float64Array {
  const re = new Float64Array(size)
  const im = new Float64Array(size)
  const start = center - size / 2
  // `mirrored` counts with its bits reversed, for size 8: 0, 4, 2, 6, 1, 5, 3, 7. The passes below
  // need this order to work in place.
  for (let i = 0, mirrored = 0; i < size; i++) {
    re[mirrored] = (sound[start + i] ?? 0) * (0.5 - 0.5 * Math.cos((TAU * i) / size))
    let bit = size >> 1
    while (mirrored & bit) {
      mirrored ^= bit
      bit >>= 1
    }
    mirrored |= bit
  }
  for (let width = 2; width <= size; width *= 2) {
    for (let k = 0; k < width / 2; k++) {
      const cos = Math.cos((TAU * k) / width)
      const sin = -Math.sin((TAU * k) / width)
      for (let i = k; i < size; i += width) {
        const j = i + width / 2
        const x = re[j] * cos - im[j] * sin
        const y = re[j] * sin + im[j] * cos
        re[j] = re[i] - x
        im[j] = im[i] - y
        re[i] += x
        im[i] += y
      }
    }
  }
  // The window halves a tone and its mirror image takes half again, so 4 / size makes a full sine
  // on a step read 1.
  return Float64Array.from({ length: size / 2 }, (_, i) => (Math.hypot(re[i], im[i]) * 4) / size)
}

export const OCTAVES = [63, 125, 250, 500, 1000, 2000, 4000, 8000]
const REFERENCE = OCTAVES.indexOf(500)
const WINDOW = 4096

/** The colour of a sound: decibels of each octave against the one around 500 Hz. */
export function octaveBalance([left, right]: Stereo): number[] {
  // The tiny start keeps the logarithm finite for silent octaves.
  const power = OCTAVES.map(() => 1e-9)
  // Skips a second at both ends; a sound of two seconds or less gives 0 everywhere.
  for (let at = RATE; at < left.length - RATE; at += RATE / 2) {
    const piece = Float32Array.from(left.subarray(at, at + WINDOW), (value, i) => value + right[at + i])
    const levels = spectrum(piece, WINDOW / 2, WINDOW)
    for (let bin = 2; bin < levels.length; bin++) {
      // Rounds to the nearest octave: step 93 is 1001 Hz, 3.99 octaves above 63, so it counts for
      // 1000.
      const octave = Math.round(Math.log2((bin * RATE) / WINDOW / OCTAVES[0]))
      if (octave >= 0 && octave < power.length) power[octave] += levels[bin] ** 2
    }
  }
  return power.map((value) => 10 * Math.log10(value / power[REFERENCE]))
}
