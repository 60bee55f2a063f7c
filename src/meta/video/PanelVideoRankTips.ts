import { withScene } from '../../ui/views/withScene'
import { ShareStep, VideoSharePanel } from './VideoSharePanel'

/** Tells how a video gets into the ranking. */
export class PanelVideoRankTips extends withScene(VideoSharePanel, 'res/ui/PanelVideoRankTips.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_buttonShare: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  /** Runs before the ball opens. */
  declare context: { fOnClick?: () => void } | undefined
  protected override eventId = 7602

  on_click_buttonShare(): void {
    this.count(ShareStep.TAPPED)
    this.share(this.context?.fOnClick)
  }
}
