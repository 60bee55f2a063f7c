import { AnimName } from '../../../avatar/models/AnimName'
import { PaintState } from '../../../avatar/paint/PaintState'
import { TweenUtil } from '../../../ui/toolkit/TweenUtil'
import { PeelOpt } from './PeelOpt'

/** Peeling the face mask, which then fades in the air. */
export class PeelFaceMaskOpt extends PeelOpt {
  protected modelId = 'ty_mianmo'
  protected length = 300
  protected enough = 1

  protected override onFinish(): void {
    const material = this.avatar?.getView('mianmo_fill')?.material
    if (material) {
      material.setState(PaintState.MASK_ALPHA)
      material.transition = 0
      TweenUtil.tween(material).to(0.5, { transition: 1 }).start()
    }
    this.praise(AnimName.HUFU_ZANTONG3)
  }

  override dispose(): void {
    this.avatar?.getView('mianmo_fill')?.clearMaterialMask()
    super.dispose()
  }
}
