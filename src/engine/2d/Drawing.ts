import { Graphics, type Texture } from 'pixi.js'
import { paintOf } from './color'

const DEGREES = Math.PI / 180

/** Vector drawing of a node: shapes collect until `clear`. Colours are "#rrggbb" or "#rrggbbaa". */
export class Drawing {
  readonly display = new Graphics()

  clear(): this {
    this.display.clear()
    return this
  }

  drawRect(x: number, y: number, width: number, height: number, fill: string): this {
    this.display.rect(x, y, width, height).fill(paintOf(fill))
    return this
  }

  drawRoundRect(x: number, y: number, width: number, height: number, radius: number, fill: string): this {
    this.display.roundRect(x, y, width, height, radius).fill(paintOf(fill))
    return this
  }

  drawCircle(x: number, y: number, radius: number, fill: string): this {
    this.display.circle(x, y, radius).fill(paintOf(fill))
    return this
  }

  /** A sector between two angles in degrees: 0 is right, clockwise, -90 is up. */
  drawPie(x: number, y: number, radius: number, start: number, end: number, fill: string): this {
    if (end - start >= 360) return this.drawCircle(x, y, radius, fill)
    this.display
      .moveTo(x, y)
      .arc(x, y, radius, start * DEGREES, end * DEGREES)
      .lineTo(x, y)
      .fill(paintOf(fill))
    return this
  }

  drawLine(fromX: number, fromY: number, toX: number, toY: number, color: string, width = 1): this {
    this.display
      .moveTo(fromX, fromY)
      .lineTo(toX, toY)
      .stroke({ ...paintOf(color), width, cap: 'round' })
    return this
  }

  /** A line through points given as x, y, x, y, ... */
  drawLines(points: readonly number[], color: string, width = 1): this {
    this.display.moveTo(points[0]!, points[1]!)
    for (let index = 2; index < points.length; index += 2) this.display.lineTo(points[index]!, points[index + 1]!)
    this.display.stroke({ ...paintOf(color), width, cap: 'round', join: 'round' })
    return this
  }

  drawTexture(texture: Texture, x = 0, y = 0, width: number = texture.width, height: number = texture.height): this {
    this.display.texture(texture, 0xffffff, x, y, width, height)
    return this
  }

  contains(x: number, y: number): boolean {
    return this.display.context.bounds.isValid && this.display.containsPoint({ x, y } as never)
  }

  destroy(): void {
    this.display.destroy()
  }
}
