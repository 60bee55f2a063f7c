import { GameGlobal } from '../core/GameGlobal'
import { MsgHandler } from '../core/MsgHandler'
import { cop } from '../data/config/cop'
import type { AdvUserData } from './AdvUserData'
import { mgrAdv } from './mgrAdv'

const Mode = { NORMAL: 0, GUIDE_INTERSTITIAL: 1, SILENT: 2 } as const

/**
 * The adverts of one panel: an interstitial when it first gets the focus, and a banner while it has the focus. The
 * panel passes its focus on and disposes it. Of stacked panels only one shows its banner.
 */
export class InstOrBanner extends MsgHandler {
  private readonly instAdvName: string
  private readonly bannerAdvName: string
  private readonly mode: 0 | 1 | 2
  private bFirst = true
  private bFocus = true
  /** This panel shows its banner, or would if it had the focus. */
  private bBanner = false

  /** Empty names leave the interstitial or the banner out. */
  constructor(instAdvName = '', bannerAdvName = '') {
    super()
    this.instAdvName = instAdvName
    this.bannerAdvName = bannerAdvName
    const guideMode = cop.b_inst_in_guide ? Mode.GUIDE_INTERSTITIAL : Mode.SILENT
    this.mode = GameGlobal.isGuiding ? guideMode : Mode.NORMAL
    this.registerListeners({ READY_OPEN_NEW_BANNER: (other) => this.onOtherBanner(other) })
  }

  onFocus(focused: boolean): void {
    this.bFocus = focused
    this.check()
  }

  dispose(): void {
    this.stopProcMsg()
  }

  private check(): void {
    if (this.mode === Mode.SILENT) return
    if (!this.bFirst) return this.followFocus()
    this.bFirst = false
    const isShown = mgrAdv.dispatchAdv(this.instAdvName)
    if (this.mode === Mode.GUIDE_INTERSTITIAL) return
    if (isShown && cop.b_inst_or_banner) {
      this.registerListeners({ ADV_SHOW_FAIL: (userData: AdvUserData) => this.onInterstitialFailed(userData) })
    } else {
      this.bBanner = true
      // Before this group listens, so that it does not hear itself.
      GameGlobal.sendMsg('READY_OPEN_NEW_BANNER', { bannerAdvName: this.bannerAdvName })
      mgrAdv.dispatchAdv(this.bannerAdvName)
      this.registerListeners({ SDK_VIDEO_VISIBLE: (visible: boolean) => this.onVideo(visible) })
    }
    this.startProcMsg()
  }

  private followFocus(): void {
    if (this.bBanner) this.showBanner(this.bFocus)
  }

  private showBanner(show: boolean): void {
    if (show) mgrAdv.dispatchAdv(this.bannerAdvName)
    else mgrAdv.closeAdv(this.bannerAdvName)
  }

  private onInterstitialFailed({ advName }: AdvUserData): void {
    if (advName !== this.instAdvName) return
    this.bBanner = true
    if (this.bFocus) this.showBanner(true)
  }

  private onOtherBanner({ bannerAdvName }: { bannerAdvName: string | undefined }): void {
    if (bannerAdvName !== this.bannerAdvName) this.onFocus(false)
  }

  /** A rewarded video has the screen for itself. */
  private onVideo(visible: boolean): void {
    if (this.bFocus && this.bBanner) this.showBanner(!visible)
  }
}
