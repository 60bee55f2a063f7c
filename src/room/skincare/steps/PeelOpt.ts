import type { Point } from '../../../engine/2d/Node'
import { stage } from '../../../engine/2d/Stage'
import { MathUtil } from '../../../core/util/MathUtil'
import { SoundId } from '../../../data/ids/SoundId'
import type { CartoonModel } from '../../../avatar/models/CartoonModel'
import { CareOpt } from './CareOpt'

/** Holds a sheet's own clip at a point between lying on her skin (0) and off (1). */
export function showPeeled(sheet: CartoonModel | null | undefined, progress: number): void {
  const animator = sheet?.getAnimator()
  if (!animator) return
  animator.speed = 0
  animator.play(undefined, 0, progress)
}

/** Pulling a sheet off with the bare finger: to the left it comes off, to the right it lies down again. */
export abstract class PeelOpt extends CareOpt {
  progress = 0
  protected abstract modelId: string
  /** Pixels of the finger's way that take the whole sheet off. */
  protected abstract length: number
  protected abstract enough: number
  private last: Point = { x: 0, y: 0 }

  protected override onTouchDown(): void {
    this.checkEmpty()
    this.last.x = stage.mouseX
    this.last.y = stage.mouseY
  }

  protected override onTouchMove(): void {
    this.hum(SoundId.PEEL, 2)
    const dx = stage.mouseX - this.last.x
    const pull = Math.hypot(dx, stage.mouseY - this.last.y) / this.length
    this.last.x = stage.mouseX
    this.last.y = stage.mouseY
    this.progress = MathUtil.clamp01(this.progress + (dx <= 0 ? pull : -pull))
    showPeeled(this.avatar?.getModelByModelId(this.modelId), this.progress)
    if (this.progress >= this.enough) this.finish()
  }
}
