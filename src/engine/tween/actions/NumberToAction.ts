import { IntervalAction } from '../IntervalAction'

export type NumberFormatter = (value: number) => string

/** Counts a label from one number to another. */
export class NumberToAction extends IntervalAction {
  private _from = 0
  private _to = 0
  private _formater: NumberFormatter = (value) => String(value | 0)

  override initWithDuration(duration: number, from: number, to: number, formatter?: NumberFormatter): this {
    this._from = from
    this._to = to
    if (formatter) this._formater = formatter
    return super.initWithDuration(duration)
  }

  override update(fraction: number): void {
    this.target.text = this._formater(this._from + (this._to - this._from) * this.eased(fraction))
  }

  override clone(): NumberToAction {
    return this.handOn(new NumberToAction().initWithDuration(this.duration, this._from, this._to, this._formater))
  }
  override reverse(): NumberToAction {
    return this.handOn(new NumberToAction().initWithDuration(this.duration, this._to, this._from, this._formater), true)
  }
}
