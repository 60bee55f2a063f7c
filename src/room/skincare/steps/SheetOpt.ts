import { db } from '../../../data/config/db'
import { SoundId } from '../../../data/ids/SoundId'
import { BaseOpt } from '../../../avatar/models/BaseOpt'
import { CareOpt } from './CareOpt'

const ENOUGH = 0.6

export interface Sheet {
  /** The picture that the sheet shows while it is empty, and the one that is painted over it. */
  empty: string
  filled: string
  /** Size of the paint mask as a share of the picture's. */
  maskScale: number
  /** What she wears, and how she moves, when it is on. */
  part: string
  clip: string
}

/** Putting a sheet on her face by painting it there. */
export abstract class SheetOpt extends CareOpt {
  protected abstract get sheet(): Sheet

  protected override onCreate(): void {
    const { empty, filled, maskScale } = this.sheet
    const view = this.avatar!.getView(empty)
    const path = db.get_model_db(filled)?.resPath
    if (!view?.depModel || !path) return
    view.depModel.show()
    BaseOpt.renderMask?.setPaintMaterail(view.depModel, view.viewDb?.matIndex ?? 0, path, maskScale)
  }

  protected override onTouchMove(): void {
    const mask = BaseOpt.renderMask
    // Without a target the mask still tells how far the sheet before this one had come.
    if (!mask?.model) return
    if (mask.startPos) this.hum(SoundId.SPREAD, 0.25)
    if (mask.fillPercent > ENOUGH) this.finish()
  }

  protected override onFinish(): void {
    this.avatar?.setPart(this.sheet.part)
    this.praise(this.sheet.clip)
  }
}
