import type { Object3D } from 'three'
import { FadingProp } from './FadingProp'

/** A red mark that grows paler with each rub. */
export class AcneMark extends FadingProp {
  static readonly MODEL = 'ty_douyin'
  /** So many of the marked points of the face, from the first on, carry one. */
  static readonly COUNT = 3

  progress = 0
  lastRubTime = 0

  constructor(node: Object3D) {
    super(AcneMark.MODEL, node)
  }

  clear(amount = 1): void {
    if (this.isClear) return
    this.progress += amount
    this.isClear = this.progress >= 1
    this.fadeTo(Math.min(this.progress, 1), 0.15)
  }
}
