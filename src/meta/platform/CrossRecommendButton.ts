import type { Node, Point } from '../../engine/2d/Node'
import { stage } from '../../engine/2d/Stage'
import { Timer } from '../../core/Timer'
import { mgrSdk } from '../../sdk/mgrSdk'

/** Seconds after which the anchor has come to its place. */
const SETTLED = 0.5

/** A button that the host itself draws over the game, at the place of a node. Those of the first screen serve all. */
export class CrossRecommendButton {
  private static all: CrossRecommendButton[] = []

  static get isEmpty(): boolean {
    return this.all.length === 0
  }
  static create(anchor: Node, typeId = 0): void {
    this.all.push(new CrossRecommendButton(anchor, typeId))
  }
  static setVisible(visible: boolean): void {
    for (const button of this.all) button.visible = visible
  }

  private typeId: number
  /** In pixels of the device. */
  private place: Point | undefined
  private isVisible = false

  private constructor(anchor: Node, typeId: number) {
    this.typeId = typeId
    Timer.callLater(SETTLED, () => this.measure(anchor))
  }

  private measure(anchor: Node): void {
    if (anchor.destroyed) {
      // The next main screen makes a new one.
      CrossRecommendButton.all = CrossRecommendButton.all.filter((other) => other !== this)
      return
    }
    const { x, y } = anchor.localToGlobal({ x: 0, y: 0 })
    this.place = { x: Math.round(x * stage.clientScaleX), y: Math.round(y * stage.clientScaleY) }
    if (this.isVisible) this.visible = true
  }

  set visible(visible: boolean) {
    this.isVisible = visible
    if (!visible) mgrSdk.closeCrossRecommend()
    else if (this.place) mgrSdk.openCrossRecommend(this.place.x, this.place.y, this.typeId)
  }
}
