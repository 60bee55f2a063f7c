import { loudness } from './loudness'
import type { Loudness } from './loudness'
import { fromDecibels, gain } from './signal'
import type { Stereo } from './signal'

/** Leaves room for what packing adds to a peak. */
const TOP = 0.84
/** Samples over which the limiter comes and goes. */
const SPREAD = 130

/** Turns the level down smoothly before a peak arrives; in a loop also before the first one. */
export function limit(pair: Stereo, top = TOP, loop = false): Stereo {
  const length = pair[0].length
  const half = SPREAD / 2
  const needed = new Float32Array(length + 2 * SPREAD).fill(1)
  let calm = true
  for (let i = 0; i < needed.length; i++) {
    let at = i - SPREAD
    if (loop) at = (at + length) % length
    const peak = Math.max(Math.abs(pair[0][at] ?? 0), Math.abs(pair[1][at] ?? 0))
    if (peak <= top) continue
    needed[i] = top / peak
    calm = false
  }
  if (calm) return pair

  const held = new Float32Array(needed.length).fill(1)
  for (let i = 0; i < needed.length; i++) {
    if (needed[i] === 1) continue
    const end = Math.min(needed.length - 1, i + half)
    for (let j = Math.max(0, i - half); j <= end; j++) held[j] = Math.min(held[j], needed[i])
  }
  // A moving average rounds the corners.
  let sum = 0
  for (let i = half; i < SPREAD + half; i++) sum += held[i]
  for (let i = 0; i < length; i++) {
    pair[0][i] *= sum / SPREAD
    pair[1][i] *= sum / SPREAD
    sum += held[i + SPREAD + half] - held[i + half]
  }
  return pair
}

/** Brings a sound to a loudness in LUFS, without peaks over the top. */
export function level(pair: Stereo, lufs: number, measure: keyof Loudness, loop = false): Stereo {
  const factor = fromDecibels(lufs - loudness(pair)[measure])
  for (const side of pair) gain(side, factor)
  return limit(pair, TOP, loop)
}
