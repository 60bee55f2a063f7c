import { GameGlobal } from '../../core/GameGlobal'
import type { ResLoader } from '../../core/loading/ResLoader'
import { mgrSound } from '../../core/mgrSound'
import { MathUtil } from '../../core/util/MathUtil'
import { mgrOutside } from '../../data/activities/mgrOutside'
import { SoundId } from '../../data/ids/SoundId'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { PanelBase } from '../../ui/panels/PanelBase'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { mgrGuide } from '../../meta/guide/mgrGuide'
import { LingGanSuitItem, SUIT_CARD } from './LingGanSuitItem'
import { SUIT_TRY_ADVERT, SuitHand } from './SuitHand'

const OPENED = 3053

const { tween, OPTION } = TweenUtil

/** The inspiration that the last butterfly has brought: the player lays suits that fit it, for more points. */
export class PanelLingGan extends withScene(PanelBase, 'res/ui/PanelLingGan.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_lingGanIcon: 'Image',
  cc_tag1: 'Image',
  cc_tag2: 'Image',
  cc_barMaskValue: 'UIBarMask',
  cc_barLabel: 'Label',
  cc_buttonOk: 'UIButton',
  cc_reuseScrollView: 'ReuseScrollList',
  cc_bottomNode: 'Sprite',
}) {
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  protected override openAndCloseAnimEnabled = true
  hand!: SuitHand
  /** The card whose suit is being replaced. */
  private chooseSuitIndex = 0
  private shownValue = 0
  private confirmed = false

  override addPreloadRes(loader: ResLoader): void {
    loader.addPrefab2D(SUIT_CARD)
    loader.addImage(mgrOutside.lingGan.level.lingGanIcon)
  }

  override buildUi(): void {
    mgrGuide.dispatchGuide('ENTER_LINGGAN')
    mgrStatistics.statisCommonEvent(OPENED)
    const { level } = mgrOutside.lingGan
    this.lingGanIcon.skin = level.lingGanIcon
    UIHelper.loadTagIconWithData(level, this.tag1, this.tag2)
    for (const tag of [this.tag1, this.tag2]) tag.parent!.visible = !!tag.skin

    this.hand = new SuitHand(mgrAdv.getActive(SUIT_TRY_ADVERT))
    if (this.hand.unusedSuits.some(({ bAdv }) => bAdv)) mgrAdv.statisVideoShow(SUIT_TRY_ADVERT)
    const list = this.reuseScrollView
    list.onItemCreate = () => new LingGanSuitItem((card) => this.offerSuits(card.index))
    list.onItemChange = (card: LingGanSuitItem, slot) => card.setData(this.hand.cards[slot]!, slot)
    list.updateList(this.hand.cards.length, 0)
    this.showValue(false)

    const { y } = this.bottomNode
    Object.assign(this.bottomNode, { y: y + 500, alpha: 0 })
    tween(this.bottomNode).delay(0.3).to(0.5, { y, alpha: 1 }, OPTION.SINE_IN).start()
    this.registerMsg({ UI_CLICK_LING_GAN_ITEM: (chosen: LingGanSuitItem) => this.onChosen(chosen) })
  }

  private offerSuits(slot: number): void {
    if (this.confirmed || !this.isFocus) return
    this.chooseSuitIndex = slot
    const replacedValue = mgrOutside.calcSuitShiShangZhi(this.hand.cards[slot]!.suitId)
    mgrAlert.openPanelLoading('PanelSuitSelect', { suits: this.hand.unusedSuits, replacedValue })
  }

  private onChosen(chosen: LingGanSuitItem): void {
    const { entry } = chosen
    if (!entry || !this.hand.swap(this.chooseSuitIndex, entry)) return
    if (this.hand.value > this.shownValue) mgrSound.playSound(SoundId.WORN)
    this.showValue(true)
    this.reuseScrollView.getItem<LingGanSuitItem>(this.chooseSuitIndex)?.flyIconIn(chosen, this.node)
  }

  private showValue(animated: boolean): void {
    const { value } = this.hand
    const target = mgrOutside.lingGan.level.score
    const share = MathUtil.clamp01(value / target)
    const words = (count: number) => `${Math.trunc(count)}/${target}`
    if (animated) {
      this.barMaskValue.progressTo(share)
      tween(this.barLabel, true)
        .then(TweenUtil.numberTo(0.3, this.shownValue, value, words))
        .start()
    } else {
      this.barMaskValue.progress = share
      this.barLabel.text = words(value)
    }
    this.shownValue = value
  }

  on_click_buttonOk(): void {
    if (this.confirmed) return
    this.confirmed = true
    mgrOutside.addCardScore(this.hand.value)
    GameGlobal.sendMsg('ADD_SCORE', UIHelper.getSelfGlobalPos(this.buttonOk.owner))
    this.close()
  }

  override dispose(): void {
    this.reuseScrollView?.clearAllItems()
    super.dispose()
  }
}
