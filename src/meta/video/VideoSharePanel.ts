/*
 * Carries the common course of the sharing dialogs and counts each step under the eventId of the
 * subclass. share either hands the recording to the platform or offers the ball. The outcome of
 * sharing comes back as a message, which counts the last step and closes the dialog.
 */
import { GameGlobal } from '../../core/GameGlobal'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { Panel3D } from '../../ui/panels/Panel3D'

export const ShareStep = { SHOWN: 0, TAPPED: 1, SHARED: 2, FAILED: 3 } as const

/** A dialog that shares the recording, or leads to the ball when there is none worth sharing. */
export abstract class VideoSharePanel extends Panel3D {
  protected override openAndCloseAnimEnabled = true
  /** Of the statistics. */
  protected eventId = 0

  override buildUi(): void {
    const end = (step: number) => {
      this.count(step)
      this.close()
    }
    this.count(ShareStep.SHOWN)
    this.registerMsg({
      SDK_VIDEO_SHARE_SUC: () => end(ShareStep.SHARED),
      SDK_VIDEO_SHARE_FAIL: () => end(ShareStep.FAILED),
    })
  }

  protected count(step: number): void {
    mgrStatistics.statisCommonEvent(this.eventId, step)
  }

  /** False when the recording is too short. */
  protected share(beforeBall?: () => void): boolean {
    // Recording ends in either case, even if only the question about the ball follows.
    mgrSdk.stopRecordVideo()
    if (mgrSdk._videoRecordTime >= mgrSdk.min_record_time) {
      mgrSdk.shareVideo()
      return true
    }
    // beforeBall runs first, and this dialog closes only if the preview did open.
    const goToBall = () => {
      beforeBall?.()
      mgrAlert.openPanelLoading('PanelDancePreview', {}, (ok) => ok && this.close())
    }
    mgrAlert.alertDialog(mgrI18n.getText('video.7'), mgrI18n.getText('video.16'), goToBall, GameGlobal.EMPTY_FUN)
    // This returns while the question is still open, so false says nothing of the player's choice.
    return false
  }

  on_click_buttonClose(): void {
    this.close()
  }
}
