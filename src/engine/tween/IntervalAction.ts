import { Action } from './Action'
import type { Easing } from './easing'

/** An action that does something all through a stretch of time: derived classes say what, at each part of it. */
export abstract class IntervalAction extends Action {
  duration = 0
  protected easings: Easing[] = []
  private _speed = 1
  private elapsed = 0

  initWithDuration(duration: number, ..._parameters: unknown[]): this {
    this.duration = Math.max(0, duration)
    return this
  }

  /** Curves that `eased` puts the elapsed part through, one after another. */
  easing(...easings: Easing[]): this {
    this.easings.push(...easings)
    return this
  }

  /** 2 runs twice as fast. */
  speed(factor: number): this {
    this._speed = factor
    return this
  }

  override startWithTarget(target: unknown): void {
    super.startWithTarget(target)
    this.elapsed = 0
  }

  override advance(seconds: number): number {
    this.elapsed += seconds * this._speed
    const over = this.elapsed - this.duration
    if (this.target && !this.target.destroyed) this.update(over >= 0 ? 1 : this.elapsed / this.duration)
    return over >= 0 ? over / this._speed : -1
  }

  /** `fraction` is the elapsed part of the duration, 0 to 1. */
  abstract update(fraction: number): void

  clone(): IntervalAction | null {
    return null
  }
  reverse(): IntervalAction | null {
    return null
  }

  protected eased(fraction: number): number {
    let value = fraction
    for (let index = 0; index < this.easings.length; index++) value = this.easings[index]!(value)
    return value
  }

  /** For `clone` and `reverse`: the same curves and speed on a new action. */
  protected handOn<T extends IntervalAction>(other: T, reversed = false): T {
    other.easings = reversed ? [...this.easings].reverse() : [...this.easings]
    other._speed = this._speed
    return other
  }
}
