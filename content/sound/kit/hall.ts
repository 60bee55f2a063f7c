import { RATE, TAU, samples } from './signal'
import type { Stereo } from './signal'

export interface Room {
  /** Seconds until the echo is gone. */
  time?: number
  /** How much of the brightness each turn through the room swallows, 0 to 1. */
  dull?: number
  /** Seconds before the first echo: the distance of the walls. */
  before?: number
}

const SMEARS = [
  [225, 341, 441, 556],
  [241, 353, 463, 579],
]
const DELAYS = [1637, 1949, 2311, 2657, 3011, 3467, 3889, 4339]
/** Half of the delays breathe by a few samples, so that no tone of the room stands still and rings like metal. */
const BREATHING = [0.37, 0.5, 0.63, 0.76]
const BREATH = 9

/** Smears a sound a little, as rough walls do. */
class AllPass {
  private line: Float32Array
  private at = 0

  constructor(size: number) {
    this.line = new Float32Array(size)
  }

  pass(value: number): number {
    const old = this.line[this.at]
    const fresh = value + 0.6 * old
    this.line[this.at] = fresh
    if (++this.at === this.line.length) this.at = 0
    return old - 0.6 * fresh
  }
}

/**
 * The echo of a small hall: eight delays that feed each other. `period` is the length of a loop in samples: the
 * breathing then makes whole turns, and the end fits the beginning.
 */
export function hall([left, right]: Stereo, room: Room = {}, period = 0): Stereo {
  const { time = 1.5, dull = 0.3, before = 0.012 } = room
  const [smearLeft, smearRight] = SMEARS.map((sizes) => sizes.map((size) => new AllPass(size)))
  const lines = DELAYS.map((size) => new Float32Array(size))
  const fall = DELAYS.map((size) => 10 ** ((-3 * size) / (time * RATE)))
  const seconds = period / RATE
  const rates = BREATHING.map((rate) => (TAU / RATE) * (seconds ? Math.round(rate * seconds) / seconds : rate))
  const places = new Int32Array(8)
  const soft = new Float64Array(8)
  const shift = new Float64Array(4).fill(12)
  const drift = new Float64Array(4)
  const wait = samples(before)
  const out: Stereo = [new Float32Array(left.length), new Float32Array(left.length)]

  for (let i = wait; i < left.length; i++) {
    let a = left[i - wait]
    let b = right[i - wait]
    for (let k = 0; k < 4; k++) {
      a = smearLeft[k].pass(a)
      b = smearRight[k].pass(b)
    }
    if (i % 64 === 0) {
      for (let k = 0; k < 4; k++) drift[k] = (12 + BREATH * Math.sin(i * rates[k] + k) - shift[k]) / 64
    }
    let sum = 0
    for (let k = 0; k < 8; k++) {
      const line = lines[k]
      let heard = line[places[k]]
      if (k < 4) {
        // Read a little later than the oldest sample, in between two of them.
        shift[k] += drift[k]
        const whole = shift[k] | 0
        const first = (places[k] + whole) % line.length
        const next = first + 1 === line.length ? 0 : first + 1
        heard = line[first] + (line[next] - line[first]) * (shift[k] - whole)
      }
      soft[k] += (1 - dull) * (heard * fall[k] - soft[k])
      sum += soft[k]
    }
    for (let k = 0; k < 8; k++) {
      // The last term keeps dying numbers out of the slow range of the processor.
      lines[k][places[k]] = soft[k] - sum / 4 + (k & 1 ? b : a) + 1e-20
      if (++places[k] === DELAYS[k]) places[k] = 0
    }
    out[0][i] = 0.5 * (0.7 * a + soft[0] - soft[2] + soft[4] - soft[6] + 0.4 * (soft[1] + soft[3]))
    out[1][i] = 0.5 * (0.7 * b + soft[1] - soft[3] + soft[5] - soft[7] + 0.4 * (soft[0] + soft[2]))
  }
  return out
}
