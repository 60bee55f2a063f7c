import type { Node } from '../../engine/2d/Node'
import type { Text } from '../../engine/2d/Text'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { mgrSound } from '../../core/mgrSound'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { ItemId } from '../../data/ids/ItemId'
import { mgrCat } from '../../data/activities/mgrCat'
import { SoundId } from '../../data/ids/SoundId'
import type { UIBarMask } from '../../script/extensions/component/UIBarMask'
import type { UIButton } from '../../script/extensions/component/UIButton'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { CatMoment, PanelCatDialog } from '../dialogs/PanelCatDialog'
import { isAtHome } from '../dialogs/whenCalm'
import { mgrGuide } from '../guide/mgrGuide'

interface Host {
  buttonCoin: UIButton
  buttonDream: UIButton
  coinBar: UIBarMask
  coinCount: Text
  scheduleOnce(seconds: number, run: () => void): void
}

/** Seconds between two looks at the cat's purse. */
const REFRESH = 5
/** Seconds after which a free screen stays free. */
const BREATH = 0.4
const FLYING = 6
/** Coins for a first wish at the dream's lottery. */
const DREAM_COINS = 10000

/** The lucky cat's purse on the main screen: fills by itself, and gives its coins at a tap. */
export class CatCoins {
  private host: Host
  private wasFull = false

  constructor(host: Host) {
    this.host = host
    host.coinBar.progress = 0
  }

  readonly refresh = (): void => {
    const { host } = this
    const progress = mgrCat.getCoinPercent()
    const button: Node = host.buttonCoin.owner
    host.coinBar.progress = progress
    host.coinCount.text = String(mgrCat.curCoinCount)
    host.scheduleOnce(REFRESH, this.refresh)
    const isFull = progress >= 1
    if (isFull && !this.wasFull) UIHelper.playTipRot(button)
    if (!isFull && this.wasFull) {
      TweenUtil.clearTween(button)
      button.rotation = 0
    }
    this.wasFull = isFull
    // Between two dialogs the screen is free for a moment.
    if (isAtHome()) host.scheduleOnce(BREATH, this.pointOut)
  }

  /** A guide leads to what can be had now. */
  private readonly pointOut = (): void => {
    if (!isAtHome()) return
    const { host } = this
    const button: Node = host.buttonCoin.owner
    if (this.wasFull && mgrGuide.dispatchGuide('GOTO_CAT_COIN'))
      mgrGuide.registerGuideNode('PanelMain.buttonCoin', button)
    if (DataManagerHub.mItem.enoughItem(ItemId.COIN, DREAM_COINS) && mgrGuide.dispatchGuide('GOTO_DREAM')) {
      mgrGuide.registerGuideNode('PanelMain.buttonDream', host.buttonDream.owner)
    }
  }

  collect(): void {
    if (mgrCat.curCoinCount <= 0) {
      mgrAlert.alertText(mgrI18n.getText('panelMain.8'))
      return
    }
    const count = mgrCat._RewardCoinCount + 1
    mgrSdk.miniGameTrackEvent(`check_in${count}`)
    mgrCat._RewardCoinCount = count
    const from = this.host.buttonCoin.owner.localToGlobal({ x: 26, y: 26 })
    const to = mgrAlert.uiCoinPos
    for (let i = 0; to && i < FLYING; i++) UIHelper.playBezierTo('res/icon/gold.png', from, to, 0.8 + 0.05 * i, 0.45)
    mgrCat.getCoin()
    this.refresh()
    mgrSound.playTalk(SoundId.KITTEN_COINS)
    PanelCatDialog.tryOpenPanel(CatMoment.CAT_COINS)
  }
}
