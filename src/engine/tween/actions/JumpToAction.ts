import { JumpByAction } from './JumpByAction'

/** Jumps to a point from wherever the node stands when the jump begins. */
export class JumpToAction extends JumpByAction {
  private _endPosition = { x: 0, y: 0 }

  override initWithDuration(duration: number, x: number, y: number, height: number, jumps: number): this {
    this._endPosition = { x, y }
    return super.initWithDuration(duration, 0, 0, height, jumps)
  }

  override startWithTarget(target: any): void {
    super.startWithTarget(target)
    this._delta.x = this._endPosition.x - this._startPosition.x
    this._delta.y = this._endPosition.y - this._startPosition.y
  }

  override clone(): JumpToAction {
    const { x, y } = this._endPosition
    return this.handOn(new JumpToAction().initWithDuration(this.duration, x, y, this._height, this._jumps))
  }
}
