import type { DebugNode, Touch } from './DebugSurface'

/** A finger that ends its touch further away than this does not click. */
const CLICK_RANGE = 20

type TouchHandler = (touch: Touch, x: number, y: number) => void

/** A node in the scene tree of a second engine, which reports touches but no clicks. */
export abstract class SceneNode implements DebugNode {
  abstract x: number
  abstract y: number
  abstract readonly width: number
  abstract readonly height: number
  abstract readonly destroyed: boolean
  abstract setSize(width: number, height: number): void
  abstract setText(text: string): void
  abstract setColor(color: string): void
  abstract setScale(scale: number): void
  abstract destroy(): void

  /** Reports one finger at a time from its beginning to its end, and keeps it from the nodes below. */
  protected abstract watchTouch(handler: TouchHandler): void

  onTouch(handler: TouchHandler): void {
    let [startX, startY] = [0, 0]
    this.watchTouch((touch, x, y) => {
      if (touch === 'began') [startX, startY] = [x, y]
      handler(touch, x, y)
      const isOver = touch === 'ended' || touch === 'cancelled'
      if (isOver && Math.hypot(x - startX, y - startY) <= CLICK_RANGE) handler('click', x, y)
    })
  }
}
