import { filter } from './filter'
import { hall } from './hall'
import type { Room } from './hall'
import { samples } from './signal'
import type { Sound, Stereo } from './signal'

export interface Place {
  level?: number
  /** -1 left to 1 right. */
  pan?: number
  /** The share that goes into the room. */
  send?: number
  /** Seconds after which a hand damps the sound, and how long that takes. */
  damp?: number
  release?: number
}

const empty = (length: number): Stereo => [new Float32Array(length), new Float32Array(length)]

/** Puts the last samples in front as well: a filter that has run through them knows the past of the loop. */
export function warmUp(sound: Sound, length: number): Sound {
  const longer = new Float32Array(sound.length + length)
  longer.set(sound.subarray(sound.length - length))
  longer.set(sound, length)
  return longer
}

/** Where sounds stand side by side in one room. In a loop, what rings past the end comes in again at the start. */
export class Stage {
  readonly dry: Stereo
  readonly wet: Stereo
  private length: number
  private loop: boolean

  constructor(seconds: number, loop = false) {
    this.length = samples(seconds)
    this.loop = loop
    this.dry = empty(this.length)
    this.wet = empty(this.length)
  }

  put(sound: Sound | Stereo, at: number, place: Place = {}): this {
    const { level = 1, pan = 0, send = 0.25, damp = Infinity, release = 0.12 } = place
    const start = samples(at)
    const stop = damp === Infinity ? Infinity : samples(damp)
    const fall = samples(release)
    for (const side of [0, 1] as const) {
      const source = Array.isArray(sound) ? sound[side] : sound
      const dry = this.dry[side]
      const wet = this.wet[side]
      const factor = level * Math.SQRT2 * Math.sin((Math.PI / 4) * (1 + (side ? pan : -pan)))
      const end = Math.min(source.length, stop + fall)
      let to = this.loop ? ((start % this.length) + this.length) % this.length : start
      for (let i = 0; i < end; i++, to++) {
        if (to >= this.length) {
          if (!this.loop) break
          to = 0
        }
        if (to < 0) continue
        const damping = i > stop ? (1 - (i - stop) / fall) ** 2 : 1
        const value = source[i] * factor * damping
        dry[to] += value
        if (send) wet[to] += value * send
      }
    }
    return this
  }

  /** Everything that was put here, with its echo. */
  finish(room: Room): Stereo {
    const warm = this.loop ? Math.min(this.length, samples(4)) : 0
    const sent = this.wet.map((side) => filter(warmUp(side, warm), 'high', 180)) as Stereo
    const echo = hall(sent, room, this.loop ? this.length : 0)
    for (const side of [0, 1]) {
      for (let i = 0; i < this.length; i++) this.dry[side][i] += echo[side][warm + i]
    }
    return this.dry
  }
}
