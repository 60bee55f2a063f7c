import { GameGlobal } from '../../../core/GameGlobal'
import { MathUtil } from '../../../core/util/MathUtil'
import { mgrSound } from '../../../core/mgrSound'
import { SoundId } from '../../../data/ids/SoundId'
import { AnimName } from '../../../avatar/models/AnimName'
import { BaseOpt } from '../../../avatar/models/BaseOpt'
import type { StrayHair } from '../props/StrayHair'
import { CareEffect } from '../senses'
import { CareOpt } from './CareOpt'

/** How near the tweezers must come, in the room. */
const GRIP = 0.015

const isGripped = (hair: StrayHair) =>
  !hair.isClear && MathUtil.point2line(BaseOpt.rayStart, BaseOpt.rayEnd, hair.position) <= GRIP

/** Trimming her brows: the tweezers pull one stray hair after another, and she flinches. */
export class EyebrowTrimOpt extends CareOpt {
  private hairs: readonly StrayHair[] = []

  setZaMao(hairs: readonly StrayHair[]): this {
    this.hairs = hairs
    return this
  }

  protected override onTouchMove(): void {
    const hair = this.hairs.find(isGripped)
    if (!hair) return
    this.sparkleAt(hair, CareEffect.TWINKLE)
    mgrSound.playSound(SoundId.PLUCK)
    hair.clear()
    if (this.hairs.every((other) => other.isClear)) this.finish()
    const isRight = BaseOpt.anchorPos.x > GameGlobal.canvasWidth / 2
    this.avatar?.playAnimation(isRight ? AnimName.HUFU_ZAMAO_L : AnimName.HUFU_ZAMAO_R)
  }

  protected override onFinish(): void {
    this.praise(AnimName.HUFU_ZANTONG3)
  }
}
