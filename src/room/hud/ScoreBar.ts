import type { Node, Point } from '../../engine/2d/Node'
import { timer } from '../../engine/frame'
import { ColorEggId, ColorEggStep } from '../../data/activities/ColorEgg'
import { game_cnf } from '../../data/config/game_cnf'
import { mgrOutside } from '../../data/activities/mgrOutside'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import type { Effect3D } from '../../ui/effects/Effect3D'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'
import { placeClue } from './placeClue'
import { withScene } from '../../ui/views/withScene'

const { tween, PROP, OPTION } = TweenUtil
const SLIDE = 0.3
const HIDDEN = -100
const STARS = { count: 6, picture: 'res/icon/star.png', first: 0.7, step: 0.05 }
const BOX_OPENS = { effect: '115', scale: 0.4, stops: 2, ends: 3 }

/** The gauge of a small game: stars fly in and fill it, and on its way up it opens three boxes. */
export class ScoreBar extends withScene(UIView, 'res/prefab/ScoreBar.json', {
  cc_barMask: 'UIBarMask',
  cc_box0: 'Image',
  cc_box1: 'Image',
  cc_box2: 'Image',
  cc_icon0: 'Image',
  cc_icon1: 'Image',
  cc_icon2: 'Image',
  cc_colorEggMianJu: 'UIButton',
}) {
  value: number | undefined
  private opened = 0
  private isIn = true
  private bursts = new Set<Effect3D>()

  constructor() {
    super()
    this.create()
  }

  override onCreateComplete(): void {
    this.barMask.progress = 0
  }

  private get prizes(): [box: Node, icon: Node][] {
    return [
      [this.box0, this.icon0],
      [this.box1, this.icon1],
      [this.box2, this.icon2],
    ]
  }
  private get share(): number {
    return (this.value ?? 0) / game_cnf.game_bar_max_score
  }

  /** `flyFrom` is a point of the stage. */
  setValue(score: number, delay = 0, flyFrom?: Readonly<Point>): void {
    this.callIfLoaded(() => {
      if (score === this.value) return
      this.value = score
      this.unscheduleAllCallbacks()
      const rise = () => (flyFrom ? this.flyStars(flyFrom) : this.fill())
      if (score === 0) {
        TweenUtil.clearTween(this.barMask)
        this.barMask.progress = 0
      } else if (delay) this.scheduleOnce(delay, rise)
      else rise()
    })
  }

  private flyStars(from: Readonly<Point>): void {
    const { bar } = this.barMask
    const to = bar.localToGlobal({ x: bar.width / 2, y: this.barMask.getProgressPosition(this.share) })
    for (let star = 0; star < STARS.count; star++) {
      UIHelper.playBezierTo(STARS.picture, from, to, STARS.first + STARS.step * star)
    }
    this.scheduleOnce(STARS.first, this.fill)
  }

  private fill(): void {
    const earned = mgrOutside.getGameAwardCount(this.value ?? 0)
    this.barMask.progressTo(this.share, () => {
      while (this.opened < earned) this.openBox(...this.prizes[this.opened++]!)
    })
  }

  private openBox(box: Node, icon: Node): void {
    tween(box).to(0.1, PROP.ALPHA0).start()
    UIHelper.playRotShake(icon, 0.5)
    tween(icon).to(0.5, PROP.SCALE1_2, OPTION.BACK_OUT).to(0.1, PROP.ALPHA0).start()
    // The last stars may come when the bar has gone.
    if (this.isIn) this.playBurst(UIHelper.getSelfGlobalPos(icon))
  }

  private playBurst(at: Readonly<Point>): void {
    const burst = mgrAlert.playParticleEffect(BOX_OPENS.effect, at, undefined, undefined, BOX_OPENS.scale)
    if (!burst) return
    this.bursts.add(burst)
    timer.once(BOX_OPENS.stops * 1000, burst, () => burst.stop())
    timer.once(BOX_OPENS.ends * 1000, burst, () => this.endBurst(burst))
  }
  private endBurst(burst: Effect3D): void {
    if (this.bursts.delete(burst)) burst.putBack()
  }
  /** Without the bar, half a burst would stand at the edge of the screen. */
  private endBursts(): void {
    for (const burst of this.bursts) this.endBurst(burst)
  }

  getProgress(): number {
    return this.callable ? this.barMask.progress : 0
  }

  /** For a new game: the boxes are closed again. */
  moveIn(): void {
    this.isIn = true
    this.callIfLoaded(() => {
      this.show()
      tween(this.resNode, true).to(SLIDE, { x: 0 }, OPTION.SINE_IN).start()
      this.opened = 0
      for (const node of this.prizes.flat()) {
        TweenUtil.clearTween(node)
        Object.assign(node, PROP.SCALE_ALPHA1, { rotation: 0 })
      }
    })
  }
  moveOut(): void {
    this.isIn = false
    this.endBursts()
    this.callIfLoaded(() => UIHelper.playMoveOut(this.resNode!, HIDDEN, SLIDE))
  }

  checkColorEggMianJu(): void {
    this.callIfLoaded(() => placeClue(this.colorEggMianJu, ColorEggId.MIAN_JU, ColorEggStep.FIRST))
  }

  override dispose(): void {
    this.endBursts()
    super.dispose()
  }
}
