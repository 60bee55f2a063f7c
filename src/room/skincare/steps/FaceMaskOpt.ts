import { AnimName } from '../../../avatar/models/AnimName'
import { type Sheet, SheetOpt } from './SheetOpt'

/** Putting on the face mask. */
export class FaceMaskOpt extends SheetOpt {
  protected get sheet(): Sheet {
    return {
      empty: 'mianmo_empty',
      filled: 'mianmo_fill',
      maskScale: 0.7,
      part: 'mianmo',
      clip: AnimName.HUFU_ZANTONG2,
    }
  }
}
