import { timer } from '../frame'
import type { Touch } from './Pointer'

/** Pixels from the picture's edge that a thumb covers. */
const RIM = 40
/** Milliseconds after which a finger that lies still there is no tap. */
const REST = 500
/** Pixels by which skin slips without being moved. */
const SLIP = 8

/** Tells the hand that only holds the phone, with its thumb on the picture's rim, from a finger that plays. */
export class HoldingHand {
  private thumb: Touch | undefined
  private readonly place = { x: 0, y: 0 }
  private rests = false

  landed(touch: Touch, width: number, height: number): void {
    if (Math.min(touch.x, touch.y, width - touch.x, height - touch.y) < RIM) this.lieStill(touch)
    else this.thumb = undefined
  }

  moved(touch: Touch): void {
    if (touch !== this.thumb || Math.hypot(touch.x - this.place.x, touch.y - this.place.y) <= SLIP) return
    // A thumb takes its time to slip; what moves sooner drags something, and plays until it is lifted.
    if (this.rests) this.lieStill(touch)
    else this.thumb = undefined
  }

  isThumb(touch: Touch | undefined): boolean {
    return touch !== undefined && touch === this.thumb && this.rests
  }

  private lieStill(touch: Touch): void {
    this.thumb = touch
    this.rests = false
    this.place.x = touch.x
    this.place.y = touch.y
    timer.once(REST, this, this.comeToRest)
  }
  private comeToRest(): void {
    this.rests = true
  }
}
