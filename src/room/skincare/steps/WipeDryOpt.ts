import { Timer } from '../../../core/Timer'
import { SoundId } from '../../../data/ids/SoundId'
import { AnimName } from '../../../avatar/models/AnimName'
import type { WaterDrop } from '../props/WaterDrop'
import { CareEffect } from '../senses'
import { CareOpt } from './CareOpt'

const ENOUGH = 0.6
/** Seconds in which the towel soaks up one drop; a single stroke would dry her whole face. */
const SOAKING = 0.15

/** Drying: the towel takes the drops away. */
export class WipeDryOpt extends CareOpt {
  private drops: readonly WaterDrop[] = []
  private soakedAt = -SOAKING

  protected override onCreate(): void {
    this.shutEyes(false)
  }

  setShuiDiEffects(drops: readonly WaterDrop[]): this {
    this.drops = drops
    return this
  }

  protected override onTouchDown(): void {
    super.onTouchDown()
    if (this.isTouched) this.shutEyes(true)
  }

  protected override onTouchMove(): void {
    this.hum(SoundId.TOWEL, 0.25)
    this.shutEyes(true)
    if (Timer.time - this.soakedAt < SOAKING) return
    const wiped = this.sweep(this.drops, ENOUGH)
    if (!wiped) return
    this.soakedAt = Timer.time
    this.sparkleAt(wiped, CareEffect.SPLASH)
  }

  protected override onTouchUp(): void {
    this.shutEyes(false)
  }

  protected override onFinish(): void {
    for (const drop of this.drops) drop.clear()
    this.praise(AnimName.HUFU_ZANTONG2)
  }
}
