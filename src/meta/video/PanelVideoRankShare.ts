import { withScene } from '../../ui/views/withScene'
import { ShareStep, VideoSharePanel } from './VideoSharePanel'

/** Invites the player to share her recording for a part of the share suit. */
export class PanelVideoRankShare extends withScene(VideoSharePanel, 'res/ui/PanelVideoRankShare.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_buttonShare: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  protected override eventId = 7601

  on_click_buttonShare(): void {
    if (this.share()) this.count(ShareStep.TAPPED)
  }
}
