import type { Object3D } from 'three'
import { FaceProp } from './FaceProp'

/** A hair beside her brow that waits for the tweezers. */
export class StrayHair extends FaceProp {
  static readonly MODELS = Array.from({ length: 12 }, (_, index) => `ty_zamao${String(index + 1).padStart(2, '0')}`)

  constructor(modelId: string, node: Object3D) {
    super(modelId, node)
    this.model?.initPaint()
  }

  /** The first child of its model marks where it is gripped. */
  protected override get spot(): Object3D | undefined {
    return super.spot?.children[0]
  }

  clear(): void {
    this.isClear = true
    this.dispose()
  }
}
