import type { ManicurePartRow } from '../../data/tables/manicure'
import type { Image } from '../../engine/2d/Image'
import type { Node, Point } from '../../engine/2d/Node'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { stage } from '../../engine/2d/Stage'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'

export interface HeldPartOptions {
  /** The plate on which the part lies, with its icon and its brush in it. */
  box: Node
  icon: Image
  brush: Image
  onTake(): void
  onMove(touch: Readonly<Point>): void
  /** Unless the part is put on now, it must be sent back. */
  onRelease(touch: Readonly<Point>): void
}

/** What is held shows so far above and to the left of the finger. */
const HOLD_OFFSET = -30
/** Pixels that an icon takes on the plate, and the most that it is enlarged for that. */
const ICON = { size: 124, largest: 1.2 }
const FLY_BACK = 0.3

const local: Point = { x: 0, y: 0 }

/** The part that is next: it lies on a plate, follows the finger, and flies back when it is let go too early. */
export class HeldPart {
  bTouched = false
  /** It is flying back, and touches are ignored. */
  bAction = false
  /** The last place of the finger on the stage. */
  readonly curPos: Point = { x: 0, y: 0 }
  private options: HeldPartOptions
  /** The icon, or the brush of a part that has one. */
  private held: Image

  constructor(options: HeldPartOptions) {
    this.options = options
    this.held = options.icon
    // The whole plate takes the touch: some icons are thin.
    options.box.on(NodeEvent.MOUSE_DOWN, this, this.onDown)
    const { watch } = stage.pointer
    watch.on(NodeEvent.MOUSE_MOVE, this, this.onMove)
    watch.on(NodeEvent.MOUSE_UP, this, this.release)
    watch.on(NodeEvent.MOUSE_OUT, this, this.release)
  }

  /** Where it is on the stage. */
  get position(): Point {
    return UIHelper.getSelfGlobalPos(this.held)
  }

  offer(part: ManicurePartRow): void {
    const { icon, brush } = this.options
    this.held = part.brushIcon ? brush : icon
    brush.skin = part.brushIcon || part.icon
    icon.loadImage(part.icon, () => icon.scale(Math.min(ICON.largest, ICON.size / Math.max(icon.width, icon.height))))
    this.rest()
  }

  private rest(): void {
    const { box, icon, brush } = this.options
    icon.pos(box.width / 2, box.height / 2).visible = true
    brush.visible = false
  }

  private onDown(): void {
    if (this.bAction) return
    this.bTouched = true
    this.options.icon.visible = false
    this.held.visible = true
    this.follow()
    this.options.onTake()
  }

  private onMove(): void {
    if (!this.bTouched) return
    this.follow()
    this.options.onMove(this.curPos)
  }

  private follow(): void {
    local.x = this.curPos.x = stage.mouseX
    local.y = this.curPos.y = stage.mouseY
    this.options.box.globalToLocal(local)
    this.held.pos(local.x + HOLD_OFFSET, local.y + HOLD_OFFSET)
  }

  release(): void {
    if (!this.bTouched) return
    this.bTouched = false
    this.options.onRelease(this.curPos)
  }

  sendBack(done: () => void): void {
    const { width, height } = this.options.box
    this.bAction = true
    TweenUtil.tween(this.held)
      .to(FLY_BACK, { x: width / 2, y: height / 2 })
      .call(() => {
        this.bAction = false
        this.rest()
        done()
      })
      .start()
  }

  dispose(): void {
    stage.pointer.watch.offAllCaller(this)
  }
}
