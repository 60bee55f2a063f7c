import type { Node, Point } from '../../engine/2d/Node'
import { timer } from '../../engine/frame'
import { GameGlobal } from '../../core/GameGlobal'
import { MathUtil } from '../../core/MathUtil'
import { TweenUtil } from '../../ui/TweenUtil'
import { UIHelper } from '../../ui/UIHelper'
import { above } from '../above'
import type { Gesture } from './SkincareStep'

/** Ways of the finger from the middle of the screen, in pixels of a screen that is `DESIGN_HEIGHT` high. */
const WAYS: Record<Gesture, readonly (readonly [x: number, y: number])[]> = {
  OPT_IDLE_TU_LIAN: [[-100, -100], [100, -100], [-100, 0], [100, 0], [-70, 100], [70, 100]],
  OPT_IDLE_TU_BI_ZI: [[-50, 10], [50, 10], [-50, 20], [50, 20]],
  OPT_IDLE_XIU_MEI_MAO: [[130, -130], [30, -130], [-30, -130], [-130, -130]],
  OPT_IDLE_SI_MIAN_MO: [[160, -20], [-180, 10]],
} // prettier-ignore
const DESIGN_HEIGHT = 1024
/** Pixels a second. */
const SPEED = 420
/** Milliseconds until the tutorial is asked, and seconds without a touch until the finger comes. */
const ASK = 50
const PATIENCE = 1.4

const { tween, PROP, OPTION } = TweenUtil

/** A finger that shows a player who hesitates what to do, unless the tutorial does so. */
export class GestureHint {
  private finger: Node
  private way: Point[] = []

  constructor(finger: Node) {
    this.finger = finger
  }

  /** A product is fetched from its holder first. */
  show(gesture: Gesture, holder?: Node): void {
    this.end()
    const fetch = holder ? [UIHelper.getSelfGlobalPos(holder)] : []
    timer.once(ASK, this, () => {
      if (above.guide.dispatchGuide(gesture) || GameGlobal.isGuiding) return
      const { canvasWidth, canvasHeight } = GameGlobal
      const scale = canvasHeight / DESIGN_HEIGHT
      const onFace = WAYS[gesture].map(([x, y]) => ({
        x: canvasWidth / 2 + x * scale,
        y: canvasHeight / 2 + y * scale,
      }))
      this.way = [...fetch, ...onFace].map((point) => this.finger.parent!.globalToLocal(point))
      this.resume()
    })
  }

  /** She is trying by herself. */
  pause(): void {
    TweenUtil.clearTween(this.finger)
    this.finger.visible = false
  }

  resume(): void {
    const [start, ...rest] = this.way
    if (!start) return
    const round = tween()
      .set({ ...start, ...PROP.SCALE1_2 })
      .to(0.25, PROP.SCALE_ALPHA1)
    for (const [index, point] of rest.entries()) {
      round.to(MathUtil.distance(this.way[index]!, point) / SPEED, { ...point }, OPTION.SINE_IN_OUT)
    }
    round.to(0.25, PROP.ALPHA0).delay(0.5)
    tween(this.finger, true).set(PROP.ALPHA0).delay(PATIENCE).show().repeatForever(round).start()
  }

  end(): void {
    timer.clearAll(this)
    this.way = []
    this.pause()
  }
}
