import { IntervalAction } from '../IntervalAction'

/** Writes a text letter by letter. */
export class StringOneByOne extends IntervalAction {
  private _text = ''

  override initWithDuration(duration: number, text: string): this {
    this._text = text
    return super.initWithDuration(duration)
  }

  override update(fraction: number): void {
    const part = Math.min(1, Math.max(0, this.eased(fraction)))
    this.target.text = this._text.slice(0, Math.floor(this._text.length * part))
  }

  override clone(): StringOneByOne {
    return this.handOn(new StringOneByOne().initWithDuration(this.duration, this._text))
  }
}
