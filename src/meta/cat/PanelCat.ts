import { mgrSound } from '../../core/mgrSound'
import { Timer } from '../../core/Timer'
import { MathUtil } from '../../core/util/MathUtil'
import { mgrOffline } from '../../data/activities/mgrOffline'
import { cop } from '../../data/config/cop'
import { ItemId } from '../../data/ids/ItemId'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import type { Node } from '../../engine/2d/Node'
import { SoundId } from '../../data/ids/SoundId'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelCatDialog } from '../dialogs/PanelCatDialog'
import { CatRound } from './CatRound'
import { cheerCat } from './cheerCat'

const REASON = 20
const EVENT = 7911
/** Seconds between two taps that count. */
const TAP_PAUSE = 0.1
/** Taps after which the heaps beside the cat have their full size. */
const FULL_HEAPS = 20

const { tween, PROP, OPTION } = TweenUtil

/** For a few seconds every tap shakes coins out of the lucky cat. */
export class PanelCat extends withScene(Panel3D, 'res/ui/PanelCat.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_catSprite: 'Sprite',
  cc_catBody: 'Sprite',
  cc_heaps: 'Sprite',
  cc_barTime: 'UIBarMask',
  cc_coinCount: 'Label',
  cc_coinSprite: 'Image',
  cc_buttonGet: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  protected override openAndCloseAnimEnabled = true
  protected override adverts = new InstOrBanner('enter_cat', 'banner_cat')
  private round = new CatRound(MathUtil.random(3, 8), mgrOffline.offlinePerSecond)
  private spareCoins: Node[] = []
  private catSize = 1
  private nextTapTime = 0

  override buildUi(): void {
    this.buttonGet.clickDelta = TAP_PAUSE
    this.catSize = this.catBody.scaleX
    UIHelper.registerTouchEvent(this.catBody, () => this.on_click_buttonGet())
    const wobble = tween().to(0.1, { rotation: 5 }).to(0.2, { rotation: -5 }).to(0.1, { rotation: 0 }).delay(1)
    tween(this.catSprite).repeatForever(wobble).start()
  }

  /** The cat herself may be tapped as well; both together count no faster than one. */
  on_click_buttonGet(): void {
    const { round } = this
    if (Timer.time < this.nextTapTime || !round.tap()) return
    this.nextTapTime = Timer.time + TAP_PAUSE * 0.9
    if (round.taps === 1) mgrStatistics.statisCommonEvent(EVENT, 1)
    this.coinCount.text = String(round.coins)
    mgrSound.playSoundIfTimeout(SoundId.KITTEN_COINS, 'lucky_cat', 0.4)
    cheerCat(this.catBody, this.catSize)
    const size = 0.6 + 0.4 * Math.min(1, round.taps / FULL_HEAPS)
    for (const heap of this.heaps.children)
      tween(heap, true).to(0.2, { scaleX: size, scaleY: size }, OPTION.BACK_OUT).start()
    this.throwCoin()
  }

  private throwCoin(): void {
    const coin = this.spareCoins.pop() ?? this.bg.addChild(UIHelper.cloneSprite(this.coinSprite)!)
    coin.pos(MathUtil.random(-200, 200), MathUtil.random(-120, 190))
    coin.alpha = 1
    coin.visible = true
    tween(coin)
      .parallel(tween().by(0.8, { y: -50 }, OPTION.SINE_OUT), tween().delay(0.65).to(0.3, PROP.ALPHA0))
      .hide()
      .call(() => this.spareCoins.push(coin))
      .start()
  }

  override update(): void {
    const { round } = this
    const isUp = round.pass(Timer.deltaTime)
    this.barTime.progress = round.timeLeft / round.duration
    if (!isUp) return
    this.buttonGet.interactable = false
    DataManagerHub.mItem.addItem(ItemId.COIN, round.coins, REASON)
    mgrAlert.playItemToCurrency(ItemId.COIN, UIHelper.getSelfGlobalPos(this.coinCount), 14)
    mgrStatistics.statisCommonEvent(EVENT, 2)
    this.close()
  }

  on_click_buttonClose(): void {
    this.close()
  }

  override close(immediate?: boolean): void {
    this.round.isOver = true
    PanelCatDialog.nextTime = Timer.time + cop.cat_delta_time
    super.close(immediate)
  }
}
