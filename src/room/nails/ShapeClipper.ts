import type { Texture } from 'pixi.js'
import { Box } from '../../engine/2d/Box'
import { Image } from '../../engine/2d/Image'
import type { Node } from '../../engine/2d/Node'

/** Cuts what is painted on a nail to its outline. */
export class ShapeClipper extends Box {
  /** Its origin is that of the hand, so nodes keep their places in it. */
  readonly content = this.addChild(new Box())
  private turn: Pick<Node, 'rotation' | 'scaleX' | 'scaleY'>

  constructor({ x, y, zOrder, rotation, scaleX, scaleY }: Node) {
    super()
    this.zOrder = zOrder
    this.turn = { rotation, scaleX, scaleY }
    this.moveTo(x, y)
  }

  /** The picture of the nail has come: it lies as the nail does, turned and scaled round its middle. */
  cutTo(texture: Texture): void {
    if (this.destroyed) return
    const { width, height } = texture
    this.size(width, height).moveTo(this.x - width / 2, this.y - height / 2)
    const outline = this.addChild(Object.assign(new Image(), this.turn, { texture }))
    this.mask = outline.anchor(0.5).pos(width / 2, height / 2)
  }

  private moveTo(x: number, y: number): void {
    this.pos(x, y)
    this.content.pos(Math.round(-x), Math.round(-y))
  }
}
