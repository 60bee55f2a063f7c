import { AnimName } from '../../../avatar/models/AnimName'
import { PeelOpt } from './PeelOpt'

/** Peeling the nose strip; the blackheads go with it. */
export class PeelNoseStripOpt extends PeelOpt {
  protected modelId = 'ty_heitou'
  protected length = 200
  protected enough = 0.95

  protected override onFinish(): void {
    // The picture first: it must not lie on a model that is in the pool again.
    this.avatar?.removePart('heitoutie')
    this.avatar?.removePart('ty_heitou')
    this.praise(AnimName.HUFU_ZANTONG3)
  }
}
