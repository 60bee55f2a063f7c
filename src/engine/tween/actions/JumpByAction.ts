import { IntervalAction } from '../IntervalAction'

/** Moves a node by a distance in arcs, like a ball. A negative height goes up on the screen. */
export class JumpByAction extends IntervalAction {
  protected _startPosition = { x: 0, y: 0 }
  protected _delta = { x: 0, y: 0 }
  protected _height = 0
  protected _jumps = 1

  override initWithDuration(duration: number, dx: number, dy: number, height: number, jumps: number): this {
    this._delta = { x: dx, y: dy }
    this._height = height
    this._jumps = jumps
    return super.initWithDuration(duration)
  }

  override startWithTarget(target: any): void {
    super.startWithTarget(target)
    this._startPosition.x = target.x
    this._startPosition.y = target.y
  }

  override update(fraction: number): void {
    const part = this.eased(fraction)
    const arc = (part * this._jumps) % 1
    const x = this._startPosition.x + this._delta.x * part
    const y = this._startPosition.y + this._delta.y * part + 4 * this._height * arc * (1 - arc)
    this.target.pos(x, y)
  }

  override clone(): JumpByAction {
    const { x, y } = this._delta
    return this.handOn(new JumpByAction().initWithDuration(this.duration, x, y, this._height, this._jumps))
  }
  override reverse(): JumpByAction {
    const { x, y } = this._delta
    return this.handOn(new JumpByAction().initWithDuration(this.duration, -x, -y, this._height, this._jumps), true)
  }
}
