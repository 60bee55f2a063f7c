/*
 * Shows a dialog that offers sharing and shapes itself by the mode its `ShareButton` reports. The
 * texts, the place of the offer and the callbacks come from the context, which may be missing
 * altogether. The panel ends in one of two ways: a success message runs the success callback,
 * while both of its own buttons run the close callback. Either way the callback comes before the
 * panel closes.
 */
import { cop } from '../../data/config/cop'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { Panel3D } from '../panels/Panel3D'
import { PanelLayer } from '../panels/PanelLayer'
import { ShareButton, ShareMode } from '../widgets/ShareButton'
import { withScene } from '../views/withScene'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { EffectId } from '../../data/ids/EffectId'

interface ShareContext {
  /** Place of the offer in the remote configuration. */
  shareIdx?: number
  desc?: string
  descWithoutShare?: string
  shareSucCallback?: () => void
  closeCallback?: () => void
}

const DEFAULT_PLACE = 5
/** How much lower the offer stands when no other button is below it. */
const ALONE = 44

/** Asks whether the player wants to share the moment. */
export class PanelShare extends withScene(Panel3D, 'res/ui/PanelShare.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_buttonFullScreenShare: 'UIButton',
  cc_buttonClose: 'UIButton',
  cc_titleLabel: 'Label',
  cc_picture: 'Sprite',
  cc_descLabel: 'Label',
  cc_buttonOk: 'UIButton',
  cc_shareLayout: 'Sprite',
}) {
  override panelLayer: PanelLayer = PanelLayer.DIALOG
  protected override openAndCloseAnimEnabled = true
  declare context: ShareContext | undefined
  protected override adverts = new InstOrBanner('enter_share', 'banner_share')
  private shareBtn: ShareButton | undefined

  override buildUi(): void {
    const { shareIdx, desc, descWithoutShare } = this.context ?? {}
    // An empty description counts as none and gets the default text.
    this.descLabel.text = desc || mgrI18n.getText('prompts.22')
    const refuse = () => this.on_click_buttonOk()
    // A place of 0 also falls back to 5. The button's mode is known as soon as it is built, and
    // the layout below depends on it.
    this.shareBtn = new ShareButton(this.shareLayout, shareIdx || DEFAULT_PLACE, refuse, this.buttonFullScreenShare)
    const { shareMode } = this.shareBtn
    // Without an offer the dialog only informs: it can be closed, may use its own wording, and the
    // picture grows into the free room.
    if (shareMode === ShareMode.None) {
      this.buttonClose.node.visible = true
      if (descWithoutShare) this.descLabel.text = descWithoutShare
      this.fillSpace()
    } else if (shareMode === ShareMode.Normal) {
      this.buttonOk.node.visible = false
      // The OK button has just been hidden, so the share row moves 44 down towards its place.
      this.shareLayout.y += ALONE
    } else {
      this.buttonClose.node.visible = false
      if (cop.b_video_share_finger) this.pointAtOk()
    }
    const succeeded = () => {
      // Listening ends before the callback runs, so that a second success message, of either kind,
      // does not reward the player again.
      this.stopProcMsg()
      this.context?.shareSucCallback?.()
      this.close()
    }
    this.registerMsg({ SDK_SHARE_SUC: succeeded, SDK_VIDEO_SHARE_SUC: succeeded })
  }

  /** The place of the offer is not left empty. */
  private fillSpace(): void {
    this.picture.scale(1.5, 1.5).y += 40
    this.descLabel.y += 88
  }

  private pointAtOk(): void {
    const hand = this.addEffect(EffectId.FINGER)
    hand.setScale(1, 1, 1)
    hand.followTarget(this.buttonOk.node, this.cameraEffect, this.buttonOk.node.width / 2)
    hand.play()
  }

  on_click_buttonOk(): void {
    this.context?.closeCallback?.()
    this.close()
  }
  on_click_buttonClose(): void {
    this.on_click_buttonOk()
  }
  /** The share row hears this button itself. */
  on_click_buttonFullScreenShare(): void {}

  override dispose(): void {
    // The share button was built by hand in `buildUi`, so it is released by hand; it is missing if
    // the panel goes before it was built.
    this.shareBtn?.dispose()
    super.dispose()
  }
}
