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
  /** Where those lie that may be thumbs, and since when. */
  private readonly lying = new WeakMap<Touch, { x: number; y: number; since: number }>()

  landed(touch: Touch, width: number, height: number): void {
    if (Math.min(touch.x, touch.y, width - touch.x, height - touch.y) < RIM) this.lieStill(touch)
  }

  moved(touch: Touch): void {
    const place = this.lying.get(touch)
    if (!place || Math.hypot(touch.x - place.x, touch.y - place.y) <= SLIP) return
    // A thumb takes its time to slip; what moves sooner drags something, and plays until it is lifted.
    if (this.isThumb(touch)) this.lieStill(touch)
    else this.lying.delete(touch)
  }

  isThumb(touch: Touch): boolean {
    const place = this.lying.get(touch)
    return place !== undefined && timer.currTimer - place.since >= REST
  }

  private lieStill(touch: Touch): void {
    this.lying.set(touch, { x: touch.x, y: touch.y, since: timer.currTimer })
  }
}
