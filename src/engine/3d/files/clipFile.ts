import { gunzipSync, gzipSync } from 'fflate'
import type { Steps } from '../../aside/steps'

/** What a track moves; "expression" is a morph target, named after a dot: "expression.blink". */
export type ClipProperty = 'rotation' | 'position' | 'scale' | 'visible' | 'fov' | `expression.${string}`

/** One moving property of one node, sampled evenly from the first moment to the last. */
export interface ClipTrack {
  node: string
  property: ClipProperty
  /** Sample after sample; a rotation takes four numbers, position and scale three, everything else one. */
  values: number[] | Float32Array
}

export interface ClipSource {
  duration: number
  /** Whether the movement repeats unless the player is told otherwise. */
  loop?: boolean
  tracks: ClipTrack[]
  /** Joints that make half of another's turn, by their names: the file has no numbers for them. */
  halves?: Record<string, string>
}

interface Header {
  duration: number
  loop: boolean
  /** Node, property, number of steps (0: never changes), size of one unit. */
  tracks: [string, ClipProperty, number, number][]
  halves?: Record<string, string>
}

const itemSize = (property: ClipProperty) =>
  property === 'rotation' ? 4 : property === 'position' || property === 'scale' ? 3 : 1

/** How far a thinned track may be off: a fifth of a degree, a third of a millimetre. */
const TOLERANCE = { rotation: 0.0016, position: 0.0003, scale: 0.001 } as Record<string, number>
const UNIT = { rotation: 1 / 8192, position: 1 / 20000, scale: 1 / 4096, visible: 1, fov: 1 / 64 } as Record<
  string,
  number
>

/** Writes the bytes of a ".clip" file: each track in as few even steps as it needs, as errors of a straight guess. */
export function encodeClip({ duration, loop = false, tracks, halves }: ClipSource): Uint8Array {
  const header: Header = { duration: Math.round(duration * 1e4) / 1e4, loop, tracks: [], halves }
  const codes: number[] = []
  for (const { node, property, values } of tracks) {
    const size = itemSize(property)
    if (!values.length || values.length % size)
      throw new Error(`Track ${node}.${property} has ${values.length} numbers`)
    const samples = property === 'rotation' ? withoutFlips(values) : values
    const thinned = thin(samples, size, property)
    const largest = thinned.reduce((most, x) => Math.max(most, Math.abs(x)), 0)
    const unit = Math.max(UNIT[property] ?? 1 / 1024, largest / 32000)
    const steps = thinned.length / size - 1
    header.tracks.push([node, property, steps, unit])
    for (let k = 0; k < size; k++) {
      let last = 0
      let before = 0
      for (let i = 0; i <= steps; i++) {
        const value = Math.round(thinned[i * size + k]! / unit)
        const error = value - (i > 1 ? 2 * last - before : last)
        codes.push(error < 0 ? -error * 2 - 1 : error * 2)
        before = last
        last = value
      }
    }
  }
  const text = new TextEncoder().encode(JSON.stringify(header))
  const out = new Uint8Array(4 + text.length + codes.length * 3)
  new DataView(out.buffer).setUint32(0, text.length, true)
  out.set(text, 4)
  // The errors of a guess can need a third byte.
  codes.forEach((code, i) => {
    for (let b = 0; b < 3; b++) out[4 + text.length + b * codes.length + i] = code >> (b * 8)
  })
  return gzipSync(out, { level: 9, mtime: 0 })
}

/** A movement as its file tells it. */
export interface ClipNumbers {
  duration: number
  loop: boolean
  tracks: { node: string; property: ClipProperty; times: Float32Array; values: Float32Array }[]
}

/** Reads the bytes of a ".clip" file. */
export function* readClip(file: Uint8Array): Steps<ClipNumbers> {
  const bytes = gunzipSync(file)
  const length = new DataView(bytes.buffer, bytes.byteOffset).getUint32(0, true)
  const {
    duration,
    loop,
    tracks,
    halves = {},
  }: Header = JSON.parse(new TextDecoder().decode(bytes.subarray(4, 4 + length)))
  const start = 4 + length
  const count = (bytes.length - start) / 3
  const timesOf = new Map<number, Float32Array>()
  const result: ClipNumbers = { duration, loop, tracks: [] }
  let at = start
  for (const [node, property, steps, unit] of tracks) {
    yield
    const size = itemSize(property)
    const values = new Float32Array((steps + 1) * size)
    for (let k = 0; k < size; k++) {
      let last = 0
      let before = 0
      for (let i = 0; i <= steps; i++, at++) {
        const code = bytes[at]! | (bytes[at + count]! << 8) | (bytes[at + 2 * count]! << 16)
        const value = (code & 1 ? -((code + 1) >> 1) : code >> 1) + (i > 1 ? 2 * last - before : last)
        values[i * size + k] = value * unit
        before = last
        last = value
      }
    }
    if (property === 'rotation') normalize(values)
    let times = timesOf.get(steps)
    if (!times) {
      times = Float32Array.from({ length: steps + 1 }, (_, i) => (steps ? (i / steps) * duration : 0))
      timesOf.set(steps, times)
    }
    result.tracks.push({ node, property, times, values })
  }
  for (const [node, of] of Object.entries(halves)) {
    const whole = result.tracks.find((track) => track.node === of && track.property === 'rotation')!
    result.tracks.push({ ...whole, node, values: halfOf(whole.values) })
  }
  return result
}

function halfOf(quaternions: Float32Array): Float32Array {
  // Halfway to no turn at all, by the shorter way.
  const half = quaternions.map((value, i) => (i % 4 === 3 ? value + (value < 0 ? -1 : 1) : value))
  normalize(half)
  return half
}

function normalize(quaternions: Float32Array): void {
  for (let i = 0; i < quaternions.length; i += 4) {
    const length = Math.hypot(quaternions[i]!, quaternions[i + 1]!, quaternions[i + 2]!, quaternions[i + 3]!)
    for (let k = 0; k < 4; k++) quaternions[i + k]! /= length
  }
}

/** The same turn has two quaternions; neighbours must use the same one. */
function withoutFlips(values: ArrayLike<number>): Float32Array {
  const out = Float32Array.from(values)
  for (let i = 4; i < out.length; i += 4) {
    let dot = 0
    for (let k = 0; k < 4; k++) dot += out[i + k]! * out[i - 4 + k]!
    if (dot < 0) for (let k = 0; k < 4; k++) out[i + k] = -out[i + k]!
  }
  return out
}

/** The fewest even steps between which straight lines still meet every sample. */
function thin(values: ArrayLike<number>, size: number, property: ClipProperty): ArrayLike<number> & number[] {
  const all = Array.from(values)
  const last = all.length / size - 1
  const at = (step: number, k: number) => {
    const i = Math.min(Math.floor(step), last - 1)
    const t = step - i
    return last ? all[i * size + k]! * (1 - t) + all[(i + 1) * size + k]! * t : all[k]!
  }
  const tolerance = TOLERANCE[property] ?? 0.004
  const sampled = (steps: number) =>
    Array.from({ length: (steps + 1) * size }, (_, i) =>
      at(steps ? (Math.floor(i / size) * last) / steps : 0, i % size),
    )
  if (property === 'visible') return all.every((x) => x === all[0]) ? all.slice(0, 1) : all
  for (const share of [0, 1 / 8, 1 / 6, 1 / 4, 1 / 3, 1 / 2, 2 / 3]) {
    const steps = share ? Math.max(1, Math.round(last * share)) : 0
    if (steps >= last) break
    const few = sampled(steps)
    let worst = 0
    for (let i = 0; i <= last && worst <= tolerance; i++) {
      const place = steps ? (i * steps) / last : 0
      const from = Math.min(Math.floor(place), Math.max(0, steps - 1))
      const t = place - from
      for (let k = 0; k < size; k++) {
        const a = few[from * size + k]!
        const b = steps ? few[(from + 1) * size + k]! : a
        worst = Math.max(worst, Math.abs(a + (b - a) * t - all[i * size + k]!))
      }
    }
    if (worst <= tolerance) return few
  }
  return all
}
