import { ColorMatrixFilter } from 'pixi.js'

/** A change of colours that any number of nodes can share. */
export class ColorFilter {
  /** As sharp as the canvas, and with the shadows that stand outside a picture's size. */
  readonly effect = new ColorMatrixFilter({ resolution: 'inherit', padding: 12 })

  /** -100 gives even grey, 0 changes nothing, 100 doubles the distance from grey. */
  adjustContrast(percent: number): this {
    this.effect.reset()
    const factor = 1 + percent / 100
    const shift = 0.5 * (1 - factor)
    this.effect.matrix = [factor, 0, 0, 0, shift, 0, factor, 0, 0, shift, 0, 0, factor, 0, shift, 0, 0, 0, 1, 0]
    return this
  }

  toGray(): this {
    this.effect.reset()
    this.effect.matrix = [0.33, 0.59, 0.11, 0, 0, 0.33, 0.59, 0.11, 0, 0, 0.33, 0.59, 0.11, 0, 0, 0, 0, 0, 1, 0]
    return this
  }
}
