import type { Bezier, Track } from './figureFormat'

/** Moments at which the way between two keys is tabled. */
const STEPS = 16

/** How far the way has come at each of the moments. */
function easeTable([x1, y1, x2, y2]: Bezier): Float32Array {
  const table = new Float32Array(STEPS + 1)
  const along = (s: number, a: number, b: number) => 3 * (1 - s) * (1 - s) * s * a + 3 * (1 - s) * s * s * b + s * s * s
  let s = 0
  for (let i = 0; i < STEPS; i++) {
    while (s < 1 && along(s, x1, x2) < i / STEPS) s += 0.002
    table[i] = along(s, y1, y2)
  }
  table[STEPS] = 1
  return table
}

/** One number of an animation over time, ready to be read in each frame without making objects. */
export class FigureTrack {
  private readonly values: Float32Array
  /** Times of the keys; none for a ring of even values. */
  private readonly times: Float32Array | undefined
  private readonly ways: (0 | 1 | Float32Array)[] = []
  private readonly valuesPerSecond: number

  constructor(track: Track, duration: number) {
    if (Array.isArray(track)) {
      this.values = Float32Array.from(track)
      this.valuesPerSecond = track.length / duration
      return
    }
    this.values = Float32Array.from(track.v)
    this.times = Float32Array.from(track.t)
    this.ways = track.t.map((_, i) => {
      const way = track.c?.[i] ?? 0
      return Array.isArray(way) ? easeTable(way) : way
    })
    this.valuesPerSecond = 0
  }

  at(time: number): number {
    return this.times ? this.betweenKeys(this.times, time) : this.onRing(time)
  }

  private onRing(time: number): number {
    const values = this.values
    const count = values.length
    const place = time * this.valuesPerSecond
    const i = Math.floor(place)
    const f = place - i
    const a = values[(i + count - 1) % count]!
    const b = values[i % count]!
    const c = values[(i + 1) % count]!
    const d = values[(i + 2) % count]!
    return b + 0.5 * f * (c - a + f * (2 * a - 5 * b + 4 * c - d + f * (3 * (b - c) + d - a)))
  }

  private betweenKeys(times: Float32Array, time: number): number {
    const values = this.values
    if (time <= times[0]!) return values[0]!
    let i = times.length - 1
    while (times[i]! > time) i--
    const way = this.ways[i]!
    if (i === times.length - 1 || way === 1) return values[i]!
    let f = (time - times[i]!) / (times[i + 1]! - times[i]!)
    if (way !== 0) {
      const step = Math.min(STEPS - 1, Math.floor(f * STEPS))
      f = way[step]! + (way[step + 1]! - way[step]!) * (f * STEPS - step)
    }
    return values[i]! + (values[i + 1]! - values[i]!) * f
  }
}
