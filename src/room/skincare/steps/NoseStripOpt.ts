import { AnimName } from '../../../avatar/models/AnimName'
import { type Sheet, SheetOpt } from './SheetOpt'

/** Putting on the nose strip. */
export class NoseStripOpt extends SheetOpt {
  protected get sheet(): Sheet {
    return { empty: 'heitou', filled: 'heitoutie', maskScale: 0.5, part: 'heitoutie', clip: AnimName.HUFU_ZANTONG1 }
  }
}
