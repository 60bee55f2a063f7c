/*
 * Changes the tone colour of a sound in place, with a filter that stays fixed or one whose
 * frequency follows a path, and makes noise. The fixed one works out five numbers once and runs
 * them over the samples; the moving one renews its tuning every 16 samples. Both begin with an
 * empty memory at each call, so a sound has to come whole and not in pieces.
 */
import { curve } from './curve'
import type { Path } from './curve'
import { RATE, TAU, silence } from './signal'
import type { Sound } from './signal'
import type { Random } from './random'

export type FilterKind = 'low' | 'high' | 'band' | 'peak' | 'lowShelf' | 'highShelf'

/** The five numbers of a second-order filter, after the usual audio equaliser formulas. */
function coefficients(kind: FilterKind, frequency: number, q: number, decibels: number): number[] {
  // The limit of 19845 Hz keeps the angle below half a turn; beyond that the sine turns negative
  // and the filter would blow up.
  const angle = (TAU * Math.min(frequency, RATE * 0.45)) / RATE
  const cos = Math.cos(angle)
  const alpha = Math.sin(angle) / (2 * q)
  // This is the square root of the gain, as a peak applies it above and below the fraction: 6 dB
  // gives 1.41, and 1.41 * 1.41 is about 2.
  const amount = 10 ** (decibels / 40)
  const normal = (b0: number, b1: number, b2: number, a0 = 1 + alpha, a1 = -2 * cos, a2 = 1 - alpha) =>
    [b0, b1, b2, a1, a2].map((value) => value / a0)
  switch (kind) {
    case 'low':
      return normal((1 - cos) / 2, 1 - cos, (1 - cos) / 2)
    case 'high':
      return normal((1 + cos) / 2, -1 - cos, (1 + cos) / 2)
    case 'band':
      return normal(alpha, 0, -alpha)
    case 'peak':
      return normal(1 + alpha * amount, -2 * cos, 1 - alpha * amount, 1 + alpha / amount, -2 * cos, 1 - alpha / amount)
    default: {
      // Flipping the sign of each cosine term mirrors the low shelf into a high one.
      const side = kind === 'lowShelf' ? 1 : -1
      const root = 2 * Math.sqrt(amount) * alpha
      const more = amount + 1
      const less = amount - 1
      return normal(
        amount * (more - side * less * cos + root),
        side * 2 * amount * (less - side * more * cos),
        amount * (more - side * less * cos - root),
        more + side * less * cos + root,
        -side * 2 * (less + side * more * cos),
        more + side * less * cos - root,
      )
    }
  }
}

const INAUDIBLE = 1e-12

/** Filters in place; `decibels` matters to peaks and shelves only. */
export function filter(sound: Sound, kind: FilterKind, frequency: number, q = 0.707, decibels = 0): Sound {
  const [b0, b1, b2, a1, a2] = coefficients(kind, frequency, q, decibels)
  let first = 0
  let second = 0
  for (let i = 0; i < sound.length; i++) {
    const x = sound[i]
    const y = b0 * x + first
    // Needs the old `second`, so it must run before the next line.
    first = b1 * x - a1 * y + second
    second = b2 * x - a2 * y
    // In long silences the memory would sink into numbers that processors are slow with.
    if (x === 0 && Math.abs(first) < INAUDIBLE && Math.abs(second) < INAUDIBLE) first = second = 0
    sound[i] = y
  }
  return sound
}

/** A filter whose frequency moves along a curve. */
export function sweep(sound: Sound, kind: 'low' | 'band' | 'high', path: Path, q = 1): Sound {
  const frequency = curve(path)
  const damping = 1 / q
  let bandState = 0
  let lowState = 0
  let g = 0
  for (let i = 0; i < sound.length; i++) {
    // The tangent runs to infinity at half the rate; capped at 16000 Hz it stays near 2.2.
    if (i % 16 === 0) g = Math.tan((Math.PI * Math.min(frequency(i / RATE), 16000)) / RATE)
    // Solved first from the input and both memories, because band and low build on it within the
    // same sample.
    const high = (sound[i] - (damping + g) * bandState - lowState) / (1 + g * (damping + g))
    const band = bandState + g * high
    const low = lowState + g * band
    bandState = band + g * high
    lowState = low + g * band
    // Times `damping`, the band has level 1 at its centre whatever `q` is.
    sound[i] = kind === 'low' ? low : kind === 'band' ? band * damping : high
  }
  return sound
}

export function noise(seconds: number, chance: Random): Sound {
  const sound = silence(seconds)
  for (let i = 0; i < sound.length; i++) sound[i] = chance() * 2 - 1
  return sound
}
