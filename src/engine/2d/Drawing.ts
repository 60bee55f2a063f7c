import { Container, Graphics } from 'pixi.js'
import { paintOf } from './color'

const DEGREES = Math.PI / 180
/** A layer is built anew with each shape that it gets, so a long drawing goes on in further layers. */
const SHAPES_PER_LAYER = 48

/** Vector drawing of a node: shapes collect until `clear`. Colours are "#rrggbb" or "#rrggbbaa". */
export class Drawing {
  readonly display = new Container()
  private layers = [this.display.addChild(new Graphics())]

  /** The layer for the next shape. */
  private pen(): Graphics {
    const { layers } = this
    if (layers.at(-1)!.context.instructions.length >= SHAPES_PER_LAYER)
      layers.push(this.display.addChild(new Graphics()))
    return layers.at(-1)!
  }

  clear(): this {
    while (this.layers.length > 1) this.layers.pop()!.destroy()
    this.layers[0]!.clear()
    return this
  }

  drawRect(x: number, y: number, width: number, height: number, fill: string): this {
    this.pen().rect(x, y, width, height).fill(paintOf(fill))
    return this
  }

  drawRoundRect(x: number, y: number, width: number, height: number, radius: number, fill: string): this {
    this.pen().roundRect(x, y, width, height, radius).fill(paintOf(fill))
    return this
  }

  drawCircle(x: number, y: number, radius: number, fill: string): this {
    this.pen().circle(x, y, radius).fill(paintOf(fill))
    return this
  }

  /** A sector between two angles in degrees: 0 is right, clockwise, -90 is up. */
  drawPie(x: number, y: number, radius: number, start: number, end: number, fill: string): this {
    if (end - start >= 360) return this.drawCircle(x, y, radius, fill)
    this.pen()
      .moveTo(x, y)
      .arc(x, y, radius, start * DEGREES, end * DEGREES)
      .lineTo(x, y)
      .fill(paintOf(fill))
    return this
  }

  drawLine(fromX: number, fromY: number, toX: number, toY: number, color: string, width = 1): this {
    this.pen()
      .moveTo(fromX, fromY)
      .lineTo(toX, toY)
      .stroke({ ...paintOf(color), width, cap: 'round' })
    return this
  }

  /** A line through points given as x, y, x, y, ... */
  drawLines(points: readonly number[], color: string, width = 1): this {
    const pen = this.pen().moveTo(points[0]!, points[1]!)
    for (let index = 2; index < points.length; index += 2) pen.lineTo(points[index]!, points[index + 1]!)
    pen.stroke({ ...paintOf(color), width, cap: 'round', join: 'round' })
    return this
  }

  contains(x: number, y: number): boolean {
    return this.layers.some((layer) => layer.context.bounds.isValid && layer.containsPoint({ x, y }))
  }

  destroy(): void {
    for (const layer of this.layers) layer.destroy()
    this.display.destroy()
  }
}
