import { mgrLevel } from '../../data/activities/mgrLevel'
import { mgrPart } from '../../data/outfits/mgrPart'
import { mgrAdv } from '../../sdk/mgrAdv'
import { PanelBase } from '../../ui/panels/PanelBase'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { tryHideFilmMark } from '../../ui/widgets/tryHideFilmMark'
import { MORE_POINTS, orderEnd } from './orderEnd'

/** Offers the missing points for a film, on the card of an order that was lost by little. The card stays usable. */
export class PanelOverRemedy extends withScene(PanelBase, 'res/ui/PanelOverRemedy.json', {
  cc_bg: 'Sprite',
  cc_buttonSuper: 'UIButton',
  cc_spriteAdFlag: 'Sprite',
  cc_labelSuper: 'Label',
  cc_buttonClose: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  /** `fOnClick` shows the new result. */
  declare context: { fOnClick(): void }

  override buildUi(): void {
    tryHideFilmMark(MORE_POINTS.markGroup, this.spriteAdFlag, this.labelSuper)
    UIHelper.playScaleOnce(this.bg!, 0, 0.3)
  }

  private rescue(): boolean {
    if (this.isDisposed) return false
    const result = mgrPart.partScoreResult!
    result.totalScore += MORE_POINTS.points
    result.suc = result.totalScore >= mgrLevel.curLevelDb!.score
    mgrLevel.endLevel(result.suc)
    orderEnd.noteRewards(true)
    this.context.fOnClick()
    this.close()
    return true
  }

  on_click_buttonSuper(): void {
    if (mgrAdv.dispatchAdv(MORE_POINTS.advert, null, true)) orderEnd.awaitPoints(() => this.rescue())
  }

  on_click_buttonClose(): void {
    this.close()
  }
}
