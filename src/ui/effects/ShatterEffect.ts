import { cutPicture } from '../../engine/2d/capture'
import { Image } from '../../engine/2d/Image'
import { Node } from '../../engine/2d/Node'
import { Timer } from '../../core/Timer'
import { pictures } from '../toolkit/pictures'
import { TweenUtil } from '../toolkit/TweenUtil'

const COLUMNS = 20
const ROWS = 30
const VANISH = 0.3
/** Seconds by which each piece follows its neighbour. */
const WAVE = 0.015

/** A frozen picture of a node that breaks into small pieces. */
export class ShatterEffect extends Node {
  private texture: Image['texture']
  private paperNodes: Image[] = []

  constructor(sprite: Node) {
    super()
    this.name = 'effectNode'
    this.texture = pictures.spriteScreenShot(sprite) ?? null
    if (this.texture) this.cut(this.texture)
  }

  private cut(texture: NonNullable<Image['texture']>): void {
    const width = Math.ceil(texture.width / COLUMNS)
    const height = Math.ceil(texture.height / ROWS)
    for (let column = 0; column < COLUMNS; column++) {
      for (let row = 0; row < ROWS; row++) {
        const [x, y] = [column * width, row * height]
        if (x >= texture.width || y >= texture.height) continue
        const piece = this.addChild(new Image())
        piece.name = `${column}_${row}`
        piece.texture = cutPicture(texture, x, y, width, height)
        piece.anchor(0.5).pos(x + piece.width / 2, y + piece.height / 2)
        this.paperNodes.push(piece)
      }
    }
  }

  /** Piece by piece from the upper left corner on. */
  playEffect(callback?: () => void): this {
    for (const piece of this.paperNodes) {
      const [column, row] = piece.name.split('_').map(Number)
      vanish(piece, WAVE * (column! + row!))
    }
    Timer.callLater(WAVE * (COLUMNS + ROWS) + VANISH, () => this.end(callback), this)
    return this
  }

  playEffectRnd(callback?: () => void): this {
    for (const piece of this.paperNodes) vanish(piece, Math.random() * 0.25)
    Timer.callLater(0.25 + VANISH, () => this.end(callback), this)
    return this
  }

  private end(callback?: () => void): void {
    this.dispose()
    callback?.()
  }

  dispose(): void {
    for (const piece of this.paperNodes) piece.texture?.destroy()
    this.paperNodes = []
    this.destroy()
    this.texture?.destroy(true)
  }
}

function vanish(piece: Node, delay: number): void {
  TweenUtil.tween(piece).delay(delay).to(VANISH, TweenUtil.PROP.SCALE_ALPHA0).start()
}
