import { timer } from '../../../engine/frame'
import { GameGlobal } from '../../../core/GameGlobal'
import { MathUtil } from '../../../core/util/MathUtil'
import { mgrSound } from '../../../core/mgrSound'
import { Timer } from '../../../core/Timer'
import { SoundId } from '../../../data/ids/SoundId'
import { AnimName } from '../../../avatar/models/AnimName'
import { BaseOpt } from '../../../avatar/models/BaseOpt'
import type { Effect3D } from '../../../ui/effects/Effect3D'
import { mgrAlert } from '../../../ui/alerts/mgrAlert'
import type { AcneMark } from '../props/AcneMark'
import { CareEffect } from '../senses'
import { CareOpt } from './CareOpt'

/** How near the cream must come, in the room. */
const REACH = 0.022
/** What one rub takes away, and the seconds until the next one counts. */
const RUB = { amount: 0.35, pause: 0.2 }
/** Seconds. */
const FINALE = 5

const isUnderCream = (mark: AcneMark) =>
  !mark.isClear && MathUtil.point2line(BaseOpt.rayStart, BaseOpt.rayEnd, mark.position) <= REACH

/** Rubbing the acne marks away with cream; the last step. */
export class AcneMarkOpt extends CareOpt {
  private marks: readonly AcneMark[] = []
  private finale: Effect3D | undefined

  setDouYin(marks: readonly AcneMark[]): this {
    this.marks = marks
    return this
  }

  protected override onTouchMove(): void {
    const mark = this.marks.find(isUnderCream)
    if (!mark || Timer.time - mark.lastRubTime <= RUB.pause) return
    mark.lastRubTime = Timer.time
    mark.clear(RUB.amount)
    this.sparkleAt(mark, CareEffect.TWINKLE)
    mgrSound.playSound(mark.isClear ? SoundId.PLUCK : SoundId.SPREAD)
    if (this.marks.every((other) => other.isClear)) this.finish()
  }

  protected override onFinish(): void {
    this.avatar?.playAnimation(AnimName.HUFU_WANCHENG)
    this.withDelight(() => {
      const middle = { x: GameGlobal.canvasWidth / 2, y: GameGlobal.canvasHeight / 2 }
      this.finale = mgrAlert.playParticleEffect(CareEffect.FINALE, middle)
      timer.once(FINALE * 1000, this, () => this.finale?.stop())
    })
  }

  override dispose(): void {
    // Its petals would go on falling over the next screen.
    this.finale?.putBack()
    super.dispose()
  }
}
