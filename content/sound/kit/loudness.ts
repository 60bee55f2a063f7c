/*
 * Measures power in steps of 0.1 seconds, adds four neighbours to a window of 0.4 seconds, and
 * averages the windows that are loud enough.
 */
import { filter } from './filter'
import { samples } from './signal'
import type { Sound } from './signal'

export interface Loudness {
  /** Of the whole piece, silence left out. */
  whole: number
  /** Of the loudest 0.4 seconds. */
  moment: number
}

const mean = (values: number[]): number => values.reduce((sum, value) => sum + value, 0) / Math.max(1, values.length)
const toLufs = (power: number): number => -0.691 + 10 * Math.log10(power + 1e-12)

/** How loud ears find a sound, in LUFS after ITU-R BS.1770. */
export function loudness(channels: Sound[]): Loudness {
  const hop = samples(0.1)
  // Three empty blocks in front let the first windows reach back.
  const blocks = new Float64Array(Math.ceil(channels[0].length / hop) + 3)
  for (const channel of channels) {
    // Filtering works in place, so the caller's channel is copied first.
    const heard = filter(filter(Float32Array.from(channel), 'highShelf', 1682, 0.707, 4), 'high', 38.1, 0.5)
    for (let i = 0; i < heard.length; i++) blocks[Math.floor(i / hop) + 3] += (heard[i] * heard[i]) / (4 * hop)
  }
  const windows: number[] = []
  for (let i = 3; i < blocks.length; i++) windows.push(blocks[i] + blocks[i - 1] + blocks[i - 2] + blocks[i - 3])
  const audible = windows.filter((power) => toLufs(power) > -70)
  // Quiet passages more than 10 below the first average do not count; with nothing audible the
  // result is about -120.7, not minus infinity.
  const floor = toLufs(mean(audible)) - 10
  return {
    whole: toLufs(mean(audible.filter((power) => toLufs(power) > floor))),
    moment: toLufs(Math.max(...windows)),
  }
}
