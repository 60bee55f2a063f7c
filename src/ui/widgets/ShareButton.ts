import { Label } from '../../engine/2d/Label'
import type { Node } from '../../engine/2d/Node'
import { GameGlobal } from '../../core/GameGlobal'
import { MsgHandler } from '../../core/MsgHandler'
import { Timer } from '../../core/Timer'
import { cop } from '../../data/config/cop'
import { mgrRole } from '../../data/role/mgrRole'
import { UIButton } from '../../script/extensions/component/UIButton'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { clicks } from '../toolkit/clicks'
import { TweenUtil } from '../toolkit/TweenUtil'
import { mgrI18n } from '../../core/texts/mgrI18n'

/** What the remote configuration offers at a share place. */
export const ShareMode = { None: 0, Normal: 1, Video: 2 } as const
export type ShareMode = (typeof ShareMode)[keyof typeof ShareMode]

const Event = { SHOWN: 0, CLICKED: 1, SUCCEEDED: 2, FAILED: 3 } as const
const NORMAL_EVENTS = 7513
const VIDEO_EVENTS = 7518
/** Places from here on have no event numbers of their own for ordinary shares. */
const NORMAL_PLACES = 5
/** Shares of a day that bring a reward. */
const REWARDED = 3

/** Turns a row of "buttonShare", "buttonNoTks" and "shareTip" into an offer to share the moment, or hides it. */
export class ShareButton extends MsgHandler {
  shareMode: ShareMode = ShareMode.None
  readonly copIdx: number
  destroyed = false
  private statistics: number | undefined
  private readonly row: Node

  constructor(row: Node, copIdx: number, onNoThanks?: () => void, fullScreenButton?: UIButton | null) {
    super()
    this.row = row
    this.copIdx = copIdx
    if (fullScreenButton) fullScreenButton.node.visible = false
    row.visible = false
    const mode = GameGlobal.isGuiding ? ShareMode.None : (cop.share_mode[copIdx] as ShareMode | undefined)
    if (mode === ShareMode.Normal && cop.isShareEnabled) this.offerShare()
    else if (mode === ShareMode.Video && this.hasVideo()) this.offerVideo(onNoThanks, fullScreenButton)
    else return
    this.shareMode = mode
    this.show()
  }

  get isViedoShare(): boolean {
    return this.shareMode === ShareMode.Video
  }

  private child(name: string): Node {
    return this.row.getChildByName(name)!
  }

  private setLabel(text: string): void {
    const label = this.child('buttonShare').getChildByName('shareBtnName')
    if (label instanceof Label) label.text = text
  }

  private offerShare(): void {
    this.setLabel(mgrI18n.getText('prompts.18'))
    this.child('buttonNoTks').visible = false
    clicks.addClickEvent(this.child('buttonShare'), () => this.share(), undefined, 0.5, true)
    if (this.copIdx < NORMAL_PLACES) this.statistics = NORMAL_EVENTS
  }

  private hasVideo(): boolean {
    if (!cop.isSupportRecordShare) return false
    mgrSdk.stopRecordVideo()
    const isLongEnough = mgrSdk._videoRecordTime >= mgrSdk.min_record_time
    if (!isLongEnough) console.log('录屏时间不足，不显示分享按钮')
    return isLongEnough
  }

  private offerVideo(onNoThanks?: () => void, fullScreenButton?: UIButton | null): void {
    this.setLabel(mgrI18n.getText('prompts.19'))
    const noThanks = this.child('buttonNoTks')
    if (!noThanks.getComponent(UIButton)) noThanks.addComponent(UIButton)
    clicks.addUIButtonClick(noThanks, () => onNoThanks?.())
    if (cop.share_close_delta_time) {
      noThanks.visible = false
      Timer.callLater(cop.share_close_delta_time, () => (noThanks.visible = true), noThanks)
    }
    clicks.addClickEvent(this.child('buttonShare'), () => this.shareVideo(), undefined, 0.5, true)
    this.statistics = VIDEO_EVENTS
    if (!fullScreenButton || !cop.b_video_share_full_screen) return
    fullScreenButton.node.visible = true
    clicks.addUIButtonClick(fullScreenButton.node, () => this.shareVideo())
  }

  private show(): void {
    const { tween, PROP } = TweenUtil
    tween(this.child('buttonShare')).repeatForever(tween().to(0.6, PROP.SCALE1_2).to(0.6, PROP.SCALE1)).start()
    this.row.visible = true
    const tip = this.row.getChildByName('shareTip')
    if (tip && mgrRole.shareAwardCount >= REWARDED) tip.visible = false
    const [succeeded, failed] = [() => this.count(Event.SUCCEEDED), () => this.count(Event.FAILED)]
    this.registerListeners(
      {
        SDK_SHARE_SUC: succeeded,
        SDK_VIDEO_SHARE_SUC: succeeded,
        SDK_SHARE_FAIL: failed,
        SDK_VIDEO_SHARE_FAIL: failed,
      },
      this,
    )
    this.startProcMsg()
    this.count(Event.SHOWN)
  }

  private share(): void {
    mgrSdk.share()
    this.count(Event.CLICKED)
  }
  private shareVideo(): void {
    mgrSdk.shareVideo('', cop.share_tags[this.copIdx] ?? '')
    this.count(Event.CLICKED)
  }

  private count(event: number): void {
    if (this.statistics !== undefined) mgrStatistics.statisCommonEvent(this.statistics + this.copIdx, event)
  }

  dispose(): void {
    this.destroyed = true
    this.stopProcMsg()
  }
}
