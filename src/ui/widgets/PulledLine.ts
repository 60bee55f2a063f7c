import { Image } from '../../engine/2d/Image'
import type { Point } from '../../engine/2d/Node'

export interface PulledLineOptions {
  /** A picture that lies from left to right, and the insets of its ends that do not stretch. */
  skin: string
  sizeGrid?: string
  /** The point of the picture that stays on the start. */
  pivot?: Point
  /** So much longer than the distance, for its round ends. */
  extra?: number
}

/** A picture that is held at one point and pulled to another, both in its parent's space. */
export class PulledLine extends Image {
  private extra: number

  constructor(from: Readonly<Point>, { skin, sizeGrid = '', pivot = { x: 15, y: 15 }, extra = 20 }: PulledLineOptions) {
    super()
    this.extra = extra
    this.sizeGrid = sizeGrid
    this.skin = skin
    this.mouseEnabled = this.visible = false
    this.pivot(pivot.x, pivot.y).pos(from.x, from.y)
  }

  /** It shows from the first pull on. */
  pullTo({ x, y }: Readonly<Point>): this {
    this.width = Math.hypot(x - this.x, y - this.y) + this.extra
    this.rotation = (Math.atan2(y - this.y, x - this.x) * 180) / Math.PI
    this.visible = true
    return this
  }
}
