/*
 * Lets the player collect one egg's reward, either by waiting for a countdown to end or at once by
 * watching a video. The panel stays open only if the egg's advert is active when it is built; a
 * one-second timer then redraws the time left and swaps the video button for the collect button at
 * zero. The message that the video was shown and the collect button end in the same claim, which
 * closes the panel.
 */
import { mgrColorEgg } from '../../data/activities/mgrColorEgg'
import type { AdvUserData } from '../../sdk/AdvUserData'
import { mgrAdv } from '../../sdk/mgrAdv'
import { PanelBase } from '../../ui/panels/PanelBase'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { claimEgg, EGG_ADVERT, waitingWords, watchEggVideo } from './eggClaims'

/** All three clues are found: the egg's reward comes after a while, or at once for a video. */
export class PanelColorEggGet extends withScene(PanelBase, 'res/ui/PanelColorEggGet.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_spriteTitle: 'Image',
  cc_buttonClose: 'UIButton',
  cc_spriteLight: 'Sprite',
  cc_labelTime: 'Label',
  cc_buttonAdvGet: 'UIButton',
  cc_buttonGet: 'UIButton',
}) {
  protected override openAndCloseAnimEnabled = true
  /** The egg. */
  declare context: string

  override buildUi(): void {
    if (!mgrAdv.checkActive(EGG_ADVERT)) {
      this.close(true)
      return
    }
    mgrAdv.statisVideoShow(EGG_ADVERT)
    UIHelper.playBreathe(this.buttonAdvGet.owner)
    // The timer is set before the first manual update, because that update removes it when no time
    // is left; in the other order it would tick on.
    this.schedule(1, this.updateTime)
    this.updateTime()
    this.registerMsg({ ADV_SHOW_SUC: ({ advName }: AdvUserData) => advName === EGG_ADVERT && this.claim(true) })
  }

  updateTime(): void {
    const left = mgrColorEgg.getLeftTime(this.context)
    this.labelTime.text = waitingWords(left, 'panelColorEggGet.1')
    this.labelTime.visible = this.buttonAdvGet.owner.visible = left > 0
    this.buttonGet.owner.visible = left <= 0
    if (left > 0) return
    UIHelper.playBreathe(this.buttonGet.owner)
    this.unschedule(this.updateTime)
  }

  private claim(byVideo: boolean): void {
    this.close()
    claimEgg(this.context, byVideo)
  }

  on_click_buttonAdvGet(): void {
    watchEggVideo()
  }
  on_click_buttonGet(): void {
    this.claim(false)
  }
  on_click_buttonClose(): void {
    this.close()
  }
}
