import type { Point } from '../../engine/2d/Node'
import { Timer } from '../../core/Timer'

const SAMPLES = 5

/** Learns from the places of a finger how far it has dragged and how fast it was let go. */
export class TouchInertia {
  mouseX = 0
  mouseY = 0
  isTouched = false
  deltaMoves: Point[] = []
  deltaTimes: number[] = []
  startTouchPosition: Point = { x: 0, y: 0 }
  lastTouchPosition: Point = { x: 0, y: 0 }
  lastTouchTime = 0

  onTouchStart(x: number, y: number): void {
    this.isTouched = true
    this.deltaMoves = []
    this.deltaTimes = []
    this.startTouchPosition = { x, y }
    this.lastTouchPosition = { x, y }
    this.lastTouchTime = Timer.time
    this.mouseX = x
    this.mouseY = y
  }
  onTouchMove(x: number, y: number): void {
    if (this.isTouched) this.gather(x, y)
  }
  onTouchEnd(x: number, y: number): void {
    if (this.isTouched) this.gather(x, y)
    this.isTouched = false
  }

  private gather(x: number, y: number): void {
    const full = this.deltaMoves.length === SAMPLES
    const move = full ? this.deltaMoves.shift()! : { x: 0, y: 0 }
    if (full) this.deltaTimes.shift()
    move.x = x - this.lastTouchPosition.x
    move.y = y - this.lastTouchPosition.y
    this.deltaMoves.push(move)
    this.deltaTimes.push(Timer.time - this.lastTouchTime)
    this.lastTouchTime = Timer.time
    this.mouseX = this.lastTouchPosition.x = x
    this.mouseY = this.lastTouchPosition.y = y
  }

  /** Pixels per second. */
  get velocity(): Point {
    return this.getVelocity({ x: 0, y: 0 })
  }
  getVelocity<P extends Point>(out: P): P {
    if (!this.deltaMoves.length) return out
    let seconds = 0
    out.x = 0
    out.y = 0
    for (const [index, move] of this.deltaMoves.entries()) {
      out.x += move.x
      out.y += move.y
      seconds += this.deltaTimes[index]!
    }
    out.x = seconds ? out.x / seconds : 0
    out.y = seconds ? out.y / seconds : 0
    return out
  }

  get totalDeltaX(): number {
    return this.lastTouchPosition.x - this.startTouchPosition.x
  }
  get totalDeltaY(): number {
    return this.lastTouchPosition.y - this.startTouchPosition.y
  }
}
