import { Container, Graphics, RenderTexture, Sprite } from 'pixi.js'
import type { Texture } from 'pixi.js'
import { ExternalTexture } from 'three'
import { graphics } from '../2d/graphics'
import type { Node } from '../2d/Node'

/** Holds what is drawn into a canvas; the parent is needed, or the place of the child would be ignored. */
const hand = new Container()
const brush = new Sprite()
const nothing = new Container()

/** A canvas that collects brush strokes over many frames, while a 3D material shows it. */
export class PaintCanvas {
  readonly width: number
  readonly height: number
  readonly texture: ExternalTexture
  private target: RenderTexture

  constructor(width: number, height: number) {
    this.width = width
    this.height = height
    this.target = RenderTexture.create({ width, height, resolution: 1 })
    this.draw(nothing, true)
    this.texture = new ExternalTexture(graphics.pixi.texture.getGlSource(this.target.source).texture)
  }

  /** Draws a picture with its upper left corner at a whole pixel. */
  stamp(picture: Texture, x: number, y: number, alpha = 1): void {
    brush.texture = picture
    brush.alpha = alpha
    brush.position.set(Math.trunc(x), Math.trunc(y))
    hand.addChild(brush)
    this.draw(hand)
    hand.removeChild(brush)
  }

  /** Draws what a node shows, moved by whole pixels from where it stands. */
  drawNode({ display }: Node, byX: number, byY: number): void {
    display.updateLocalTransform()
    const transform = display.localTransform.clone().translate(Math.trunc(byX), Math.trunc(byY))
    graphics.pixi.render({ container: display, target: this.target, clear: false, transform })
  }

  fillRect(x: number, y: number, width: number, height: number, color: string): void {
    const rect = new Graphics().rect(x, y, width, height).fill(color)
    hand.addChild(rect)
    this.draw(hand)
    rect.destroy()
  }

  private draw(container: Container, clear = false): void {
    graphics.pixi.render({ container, target: this.target, clear, clearColor: [0, 0, 0, 0] })
  }

  destroy(): void {
    this.target.destroy(true)
    this.texture.dispose()
  }
}
