import type { Object3D } from 'three'
import { FadingProp } from './FadingProp'

/** A drop that the shower leaves on her skin. */
export class WaterDrop extends FadingProp {
  static readonly MODEL = 'ty_shuidi'

  constructor(node: Object3D) {
    super(WaterDrop.MODEL, node)
  }

  clear(): void {
    if (this.isClear) return
    this.isClear = true
    this.fadeTo(1, 0.5)
  }
}
