import type { Object3D } from 'three'
import { PaintState } from '../../../avatar/paint/PaintState'
import { TweenUtil } from '../../../ui/toolkit/TweenUtil'
import { FaceProp } from './FaceProp'

/** A flat picture on a marked point of her skin that goes by fading. */
export abstract class FadingProp extends FaceProp {
  readonly nodeName: string

  constructor(modelId: string, node: Object3D) {
    super(modelId, node)
    this.nodeName = node.name
    this.model?.setRotation(0, 90, 0)
    this.model?.initPaint()
  }

  /** At 1 nothing is left of it. */
  protected fadeTo(transition: number, seconds: number): void {
    const material = this.model?.sharedMaterial
    if (!material) return
    material.setState(PaintState.MASK_ALPHA)
    TweenUtil.tween(material, true).to(seconds, { transition }).start()
  }

  override dispose(): void {
    const material = this.model?.sharedMaterial
    if (material) {
      material.setToNormal()
      material.transition = 0
    }
    super.dispose()
  }
}
