import type { Rgb } from '../../model'

/** A colour as "#rrggbb" or as its three parts from 0 to 1. */
export type Tone = string | Rgb

export const rgb = (tone: Tone): Rgb =>
  typeof tone === 'string' ? ([1, 3, 5].map((i) => parseInt(tone.slice(i, i + 2), 16) / 255) as Rgb) : tone

export const hex = (tone: Tone): string =>
  `#${rgb(tone)
    .map((x) =>
      Math.round(x * 255)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`

export const clamp = (x: number, low = 0, high = 1) => Math.min(high, Math.max(low, x))

export const smooth = (from: number, to: number, x: number) => {
  const t = clamp((x - from) / (to - from))
  return t * t * (3 - 2 * t)
}

export const blend = (from: Tone, to: Tone, share: number): Rgb => {
  const [a, b] = [rgb(from), rgb(to)]
  return a.map((x, k) => x + (b[k] - x) * share) as Rgb
}

/** Repeatable random numbers: the same seed always builds the same room. */
export function seeded(seed: number) {
  let state = Math.round(seed * 1000) + 1
  return (low = 0, high = 1): number => {
    state = (state * 1664525 + 1013904223) >>> 0
    return low + ((high - low) * state) / 4294967296
  }
}
