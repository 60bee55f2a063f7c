import { Image } from '../../engine/2d/Image'
import type { Node, Point } from '../../engine/2d/Node'
import { timer } from '../../engine/frame'
import { ResType } from '../../engine/loader/ResType'
import { format } from '../../core/texts/format'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrRes } from '../../core/loading/mgrRes'
import { getChild } from '../views/getChild'

type Picture = NonNullable<Image['texture']>

/** A pooled picture that plays a numbered series of images. */
export class SpriteSheetAnim extends Image {
  frameRate = 30
  isLoop = false
  private frames: (Picture | undefined)[] = []
  private frameIndex = 0

  /** `pattern` holds "%d" for the number. */
  loadTextures(pattern: string, first: number, last: number): void {
    if (first > last) {
      console.error('SpriteSheet size error.')
      return
    }
    this.frames = Array.from({ length: last - first + 1 })
    const { frames } = this
    for (let number = first; number <= last; number++) {
      mgrRes.loadRes<Picture>(format(pattern, number) ?? pattern, ResType.IMAGE, (texture) => {
        if (!this.destroyed && texture) frames[number - first] = texture
      })
    }
  }

  /** With a duration in seconds it goes back to its pool, `delay` seconds after that. */
  play(position?: Readonly<Point> | null, duration?: number, delay = 0, parent?: Node): void {
    parent?.addChild(this)
    if (position) this.pos(position.x, position.y)
    this.frameIndex = 0
    this.showFrame()
    timer.loop(1000 / this.frameRate, this, this.step)
    if (duration) timer.once(duration * 1000, this, this.end, [delay])
  }
  stop(): void {
    timer.clear(this, this.step)
  }

  private end(delay: number): void {
    this.stop()
    if (delay) timer.once(delay * 1000, this, this.putBack)
    else this.putBack()
  }
  private putBack(): void {
    GameGlobal.poolManager.put(this)
  }

  private step(): void {
    if (this.frameIndex + 1 < this.frames.length) this.frameIndex++
    else if (this.isLoop) this.frameIndex = 0
    else {
      this.stop()
      return
    }
    this.showFrame()
  }
  private showFrame(): void {
    this.texture = this.frames[this.frameIndex] ?? null
  }

  // Other objects of screens are placed by these names.
  get enable(): boolean {
    return this.visible && this.active
  }
  set enable(value: boolean) {
    this.visible = value
    this.active = value
  }
  show(): void {
    this.enable = true
  }
  hide(): void {
    this.enable = false
  }
  setName(name: string): void {
    this.name = name
  }
  addNodeChild(object: { setParent(parent: Node): void }): void {
    object.setParent(this)
  }
  getChild(path: string): Node | null {
    return getChild(this, path)
  }
  setParent(parent: Node): void {
    parent.addChild(this)
  }
  getParent(): Node | null {
    return this.parent
  }
  removeFromParent(): void {
    this.removeSelf()
  }
  setSize(width: number, height: number): void {
    this.size(width, height)
  }
  setPosition(x: number | Readonly<Point>, y = 0): void {
    if (typeof x === 'object') this.pos(x.x, x.y)
    else this.pos(x, y)
  }
  setScale(x: number | Readonly<Point>, y?: number): void {
    if (typeof x === 'object') this.scale(x.x, x.y)
    else this.scale(x, y)
  }
  setRotation(degrees: number): void {
    this.rotation = degrees
  }
  setAlpha(alpha: number): void {
    this.alpha = alpha
  }
  setSiblingIndex(index: number): void {
    this.parent?.setChildIndex(this, index)
  }
  setTop(): void {
    this.setSiblingIndex(-1)
  }
  setBottom(): void {
    this.setSiblingIndex(0)
  }
  convertToWorldSpaceOut(point: Readonly<Point>, out: Point = { x: 0, y: 0 }): Point {
    out.x = point.x
    out.y = point.y
    return this.localToGlobal(out)
  }

  reuse(): void {
    this.enable = true
  }
  unuse(): void {
    timer.clearAll(this)
    this.removeSelf()
    this.enable = false
  }
  dispose(): void {
    timer.clearAll(this)
    this.frames = []
    this.destroy()
  }
}
