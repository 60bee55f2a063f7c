/*
 * Fills one entry of a suit list with icon, progress and tip, and opens the fishing game for its
 * suit. The scene is requested in the constructor, while setData may come earlier or later and can
 * be repeated for another suit.
 */
import { db } from '../../data/config/db'
import { lotteryParts } from '../../data/outfits/lottery'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { UITip } from '../../ui/alerts/UITip'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'
import { withScene } from '../../ui/views/withScene'
import { mgrDream } from './mgrDream'

const TAP_EVENT = 3022

/** A suit and how much of it has been fished; a tap leads to its pond. */
export class DreamSuitItem extends withScene(UIView, 'res/prefab/DreamSuitItem.json', {
  cc_icon: 'Image',
  cc_bar: 'UIBarMask',
  cc_value: 'Label',
  cc_tip: 'Image',
}) {
  static readonly FILE = 'res/prefab/DreamSuitItem.json'

  suitId = ''

  constructor() {
    super()
    this.create()
  }

  override onCreateComplete(): void {
    UITip.playTipAnim(this.tip)
    // Reads suitId at the tap, so a reused item leads to the suit it shows now.
    UIHelper.addScrollViewClick(this.resNode!, () => {
      mgrStatistics.statisCommonEvent(TAP_EVENT)
      mgrAlert.openGameLoading('PanelFishGame', this.suitId)
    })
  }

  setData(suitId: string): void {
    this.suitId = suitId
    this.callIfLoaded(() => {
      // The fallback of 1 avoids a division by zero for a suit without lottery parts. With 3 of 8
      // parts the share is 0.375 and the label reads 38%.
      const share = mgrDream.hasPartCount(suitId) / (lotteryParts(suitId).length || 1)
      this.icon.skin = db.get_suit_db(suitId)?.icon
      this.bar.progress = share
      this.value.text = `${Math.round(share * 100)}%`
      this.tip.visible = mgrDream.checkSuitTip(suitId)
    })
  }
}
