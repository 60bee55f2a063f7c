import { PanelBase } from '../../ui/panels/PanelBase'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { withScene } from '../../ui/views/withScene'

const USUAL_TURNS = 3

/** A clock whose hand goes round so many times, a second each; then it leaves. */
export class PanelWaitTime extends withScene(PanelBase, 'res/ui/PanelWaitTime.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_rotSprite: 'Sprite',
}) {
  protected override openAndCloseAnimEnabled = true
  declare context: number | undefined

  override buildUi(): void {
    const turns = this.context || USUAL_TURNS
    TweenUtil.tween(this.rotSprite)
      .to(turns, { rotation: 360 * turns })
      .call(() => this.close())
      .start()
  }
}
