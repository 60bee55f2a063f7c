import type { Node, Point } from '../../engine/2d/Node'
import { timer } from '../../engine/frame'
import { GameGlobal } from '../../core/GameGlobal'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { above } from '../above'
import { HintHand } from '../HintHand'
import type { Gesture } from './SkincareStep'

/** Ways of the finger from the middle of the screen, in pixels of a screen that is `DESIGN_HEIGHT` high. */
const WAYS: Record<Gesture, readonly (readonly [x: number, y: number])[]> = {
  OPT_IDLE_TU_LIAN: [[-100, -100], [100, -100], [-100, 0], [100, 0], [-70, 100], [70, 100]],
  OPT_IDLE_TU_BI_ZI: [[-50, 10], [50, 10], [-50, 20], [50, 20]],
  OPT_IDLE_XIU_MEI_MAO: [[130, -130], [30, -130], [-30, -130], [-130, -130]],
  OPT_IDLE_SI_MIAN_MO: [[160, -20], [-180, 10]],
} // prettier-ignore
const DESIGN_HEIGHT = 1024
/** Milliseconds until the tutorial is asked, and seconds without a touch until the hand comes. */
const ASK = 50
const PATIENCE = 1.4

/** Shows a player who hesitates what to do in a step, unless the tutorial does so. */
export class GestureHint {
  private hand: HintHand
  private gesture: Gesture | undefined
  private holder: Node | undefined

  constructor(finger: Node) {
    this.hand = new HintHand(finger, () => this.findWay())
  }

  /** A product is fetched from its holder first. */
  show(gesture: Gesture, holder?: Node): void {
    this.end()
    this.holder = holder
    timer.once(ASK, this, () => {
      if (!above.guide.dispatchGuide(gesture)) this.gesture = gesture
      this.resume()
    })
  }

  private findWay(): Point[] | undefined {
    if (!this.gesture) return undefined
    const { canvasWidth, canvasHeight } = GameGlobal
    const scale = canvasHeight / DESIGN_HEIGHT
    const way = WAYS[this.gesture].map(([x, y]) => ({
      x: canvasWidth / 2 + x * scale,
      y: canvasHeight / 2 + y * scale,
    }))
    return this.holder ? [UIHelper.getSelfGlobalPos(this.holder), ...way] : way
  }

  /** She is trying by herself. */
  pause(): void {
    this.hand.hide()
  }

  resume(): void {
    if (this.gesture) this.hand.offer(PATIENCE)
  }

  end(): void {
    timer.clearAll(this)
    this.gesture = undefined
    this.pause()
  }
}
