import type { Point } from '../../../engine/2d/Node'

const SAMPLES = 5
/** Seconds; a finger that rested so long before it was lifted throws nothing. */
const LONGEST = 0.5

/** Remembers the last moves of a finger, for the speed with which it lets go. */
export class ReleaseSpeed {
  private readonly samples = Array.from({ length: SAMPLES }, () => ({ x: 0, y: 0, seconds: 0 }))
  private count = 0
  private clock = 0
  private readonly speed: Point = { x: 0, y: 0 }

  clear(): void {
    this.count = 0
    this.clock = Date.now()
  }

  add(move: Readonly<Point>): void {
    const now = Date.now()
    const sample = this.samples[this.count % SAMPLES]!
    sample.x = move.x
    sample.y = move.y
    sample.seconds = (now - this.clock) / 1000
    this.clock = now
    this.count++
  }

  /** Pixels per second times the factor; shared by all calls. */
  get(factor: number): Readonly<Point> {
    let seconds = 0
    let x = 0
    let y = 0
    for (let index = 0; index < Math.min(this.count, SAMPLES); index++) {
      const sample = this.samples[index]!
      x += sample.x
      y += sample.y
      seconds += sample.seconds
    }
    const usable = seconds > 0 && seconds < LONGEST
    this.speed.x = usable ? (x * factor) / seconds : 0
    this.speed.y = usable ? (y * factor) / seconds : 0
    return this.speed
  }
}
