import { Component } from '../../../engine/2d/Component'
import { Node } from '../../../engine/2d/Node'
import { NodeEvent } from '../../../engine/2d/NodeEvent'
import { MathUtil } from '../../../core/util/MathUtil'
import { TweenUtil } from '../../../ui/toolkit/TweenUtil'

const WHITE = '#ffffff'

/** Shows a part of an image as a progress bar, or of a round one as a gauge. */
export class UIBarMask extends Component {
  static readonly STYLE_HORIZON = 'horizon'
  static readonly STYLE_VERTICAL = 'vertical'
  static readonly STYLE_RADIAL = 'radial'

  style: string = UIBarMask.STYLE_HORIZON
  /** Fills from the right, or from the top. */
  reverse = false
  /** Where the moving edge stands in the bar, for a marker on it. */
  progressPosition = 0

  private _progress = 1
  private startAngle = -90
  private _originWidth = 0
  private _originHeight = 0
  private mask: Node | undefined

  get bar(): Node {
    return this.owner
  }

  get progress(): number {
    return this._progress
  }
  set progress(value: number) {
    const progress = MathUtil.clamp01(value)
    if (progress === this._progress) return
    this._progress = progress
    this.draw()
  }

  /** Moves there in so many seconds. */
  progressTo(value: number, callback?: () => void, time = 0.3): void {
    TweenUtil.tween(this, true).to(time, { progress: value }).call(callback).start()
  }

  /** Of a gauge, in degrees: -90 is up, angles grow clockwise. */
  setStartAngle(degrees: number): void {
    this.startAngle = degrees
    this.draw()
  }

  override onAwake(): void {
    if (this.bar.width && this.bar.height) this.setUp()
    else this.bar.on(NodeEvent.RESIZE, this, this.setUp)
  }

  override onDestroy(): void {
    TweenUtil.clearTween(this)
    if (!this.bar.destroyed) this.bar.mask = null
    this.mask?.destroy()
  }

  private setUp(): void {
    const { width, height } = this.bar
    if (!width || !height) return
    this.bar.off(NodeEvent.RESIZE, this, this.setUp)
    this._originWidth = width
    this._originHeight = height
    this.mask = new Node()
    this.bar.mask = this.mask
    this.draw()
  }

  getProgressPosition(value: number): number {
    const part = MathUtil.clamp01(value)
    if (this.style === UIBarMask.STYLE_HORIZON) return this._originWidth * (this.reverse ? 1 - part : part)
    if (this.style === UIBarMask.STYLE_VERTICAL) return this._originHeight * (this.reverse ? part : 1 - part)
    return 0
  }

  private draw(): void {
    if (!this.mask) return
    const { _originWidth: fullWidth, _originHeight: fullHeight, _progress: part, style } = this
    const drawing = this.mask.graphics.clear()
    if (style === UIBarMask.STYLE_RADIAL && part > 0) {
      const [x, y] = [fullWidth / 2, fullHeight / 2]
      drawing.drawPie(x, y, x, this.startAngle, this.startAngle + 360 * part, WHITE)
      return
    }
    this.progressPosition = this.getProgressPosition(part)
    if (part === 0) {
      // A mask that has drawn nothing would hide nothing.
      drawing.drawRect(0, 0, 1, 1, WHITE)
      return
    }
    const width = style === UIBarMask.STYLE_HORIZON ? fullWidth * part : fullWidth
    const height = style === UIBarMask.STYLE_VERTICAL ? fullHeight * part : fullHeight
    const x = this.reverse ? fullWidth - width : 0
    const y = this.reverse ? 0 : fullHeight - height
    drawing.drawRect(x, y, width + 1, height, WHITE)
  }
}
