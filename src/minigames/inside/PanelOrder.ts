import { GameGlobal } from '../../core/GameGlobal'
import type { ResLoader } from '../../core/loading/ResLoader'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { mgrInside, MOST_STARS, type OrderData } from '../../data/activities/mgrInside'
import { db } from '../../data/config/db'
import type { AdvUserData } from '../../sdk/AdvUserData'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { mgrPanel } from '../../ui/panels/mgrPanel'
import { PanelBase } from '../../ui/panels/PanelBase'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { HuDongPartItem, ORDER_TRY_ADVERT } from '../../ui/widgets/HuDongPartItem'
import { mgrGuide } from '../../meta/guide/mgrGuide'
import { OrderCustomer } from './OrderCustomer'
import { OrderPartItem, SLOT_CELL } from './OrderPartItem'
import { OrderSheet } from './OrderSheet'

const CHANGE_ADVERT = 'order_change'
const DELIVERED = 3064
const SLOT_PITCH = 128
const Guided = { PART: 'PanelOrder.orderItem', OK: 'PanelOrder.buttonOk' } as const
const MoneyColor = { LEFT: '#5B2A55', OVER: '#EF2446' } as const

const { tween, OPTION } = TweenUtil

/** A customer's order: the player fills its slots with parts whose prices come as near to the budget as she can. */
export class PanelOrder extends withScene(PanelBase, 'res/ui/PanelOrder.json', {
  cc_counter: 'Sprite',
  cc_bg: 'Sprite',
  cc_nodeInfo1: 'Sprite',
  cc_name: 'Label',
  cc_head: 'Image',
  cc_tears: 'Sprite',
  cc_moneyCount: 'Label',
  cc_nodeInfo2: 'Sprite',
  cc_parts: 'Sprite',
  cc_hearts: 'Sprite',
  cc_buttonOk: 'UIButton',
  cc_buttonAdvChange: 'UIButton',
  cc_bottomNode: 'Sprite',
  cc_reuseScrollParts: 'ReuseScrollList',
  cc_emptyText: 'Label',
}) {
  declare context: OrderData
  protected override openAndCloseAnimEnabled = true
  sheet!: OrderSheet
  partItems: OrderPartItem[] = []
  private customer!: OrderCustomer
  private curSelectIdx = 0
  /** Delivered, or left for another one. */
  private done = false

  override addPreloadRes(loader: ResLoader): void {
    loader.addPrefab2D([SLOT_CELL, 'res/prefab/HuDongPartItem.json'])
    loader.addImage(OrderCustomer.facesOf(this.context.roleId))
  }

  override buildUi(): void {
    const order = this.context
    mgrGuide.dispatchGuide('ENTER_ORDER')
    this.name.text = mgrI18n.getText(db.get_role_db(order.roleId)?.tlite ?? '')
    this.customer = new OrderCustomer(this.head, this.tears, order.roleId)
    this.sheet = new OrderSheet(order, !GameGlobal.isGuiding && mgrAdv.getActive(ORDER_TRY_ADVERT))
    this.partItems = order.parts.map((_, slot) => this.makeSlot(slot))
    this.moneyCount.text = String(order.czDb.money)

    const strip = this.reuseScrollParts
    strip.width = GameGlobal.canvasFitWidth
    strip.onItemCreate = () => new HuDongPartItem({ bOrder: true })
    strip.onItemChange = (cell: HuDongPartItem, index) => {
      const candidate = this.sheet.candidatesOf(this.curSelectIdx)[index]!
      cell.setOrderPart(candidate, candidate.partId === this.sheet.usedItem[this.curSelectIdx])
    }
    this.selectSlot(0)

    const canChange = mgrInside.curOrders.length > 1 && mgrAdv.checkActive(CHANGE_ADVERT, true)
    this.buttonAdvChange.owner.visible = canChange
    if (canChange) mgrAdv.statisVideoShow(CHANGE_ADVERT)
    else this.buttonOk.owner.x = 0
    this.enter()
    this.registerMsg({
      UI_SELECT_ORDER_PART_ITEM: (cell: HuDongPartItem) => this.onPartChosen(cell),
      ADV_SHOW_SUC: (advert: AdvUserData) => this.onAdvert(advert),
    })
  }

  private makeSlot(slot: number): OrderPartItem {
    if (this.sheet.candidatesOf(slot).some(({ bAdv }) => bAdv)) mgrAdv.statisVideoShow(ORDER_TRY_ADVERT)
    const cell = new OrderPartItem()
    cell.setParent(this.parts)
    cell.setPosition((slot - (this.context.parts.length - 1) / 2) * SLOT_PITCH, 0)
    cell.callIfLoaded(() => UIHelper.addClickEvent(cell.node, () => this.selectSlot(slot), undefined, 0, true))
    return cell
  }

  /** The card unfolds; then come the customer, her wishes, the buttons and the parts. */
  private enter(): void {
    tween(this.counter).set({ y: 400 }).to(0.2, { y: 0 }, OPTION.SINE_OUT).start()
    UIHelper.playScaleOnce(this.nodeInfo1, 0.3, 0.3)
    UIHelper.playFadein(this.nodeInfo2, 0.4)
    UIHelper.playScaleOnce(this.buttonOk.owner.parent!, 0.6, 0.3)
    tween(this.bottomNode).set({ y: 400, alpha: 0 }).delay(0.6).to(0.3, { y: 0, alpha: 1 }, OPTION.SINE_OUT).start()
    this.scheduleOnce(1.2, this.showToGuide)
  }

  override onOpenComplete(): void {
    GameGlobal.sendMsg('ORDRE_OPENED')
  }

  private showToGuide(): void {
    const first = this.reuseScrollParts.getItem<HuDongPartItem>(0)
    if (first?.callable) mgrGuide.registerGuideNode(Guided.PART, first.node, true)
    mgrGuide.registerGuideNode(Guided.OK, this.buttonOk.owner, true)
  }

  // ---- filling it

  private selectSlot(slot: number): void {
    this.curSelectIdx = slot
    this.showCandidates()
    this.refresh()
  }

  private onPartChosen(cell: HuDongPartItem): void {
    if (this.done) return
    const slot = this.curSelectIdx
    if (this.sheet.toggle(slot, cell.partId)) {
      const to = this.partItems[slot]!.getIconWorldPos()
      UIHelper.playItemScaleAndJump(
        cell.partId,
        cell.getIconPos(),
        to,
        undefined,
        () => this.callable && this.refresh(),
      )
    } else this.refresh()
    this.markCandidates()
  }

  private showCandidates(): void {
    const { length } = this.sheet.candidatesOf(this.curSelectIdx)
    this.reuseScrollParts.updateList(length, 0)
    this.emptyText.visible = length === 0
  }

  private markCandidates(): void {
    const chosen = this.sheet.usedItem[this.curSelectIdx]
    this.reuseScrollParts.foreachItems((cell?: HuDongPartItem) => {
      if (cell?.callable) cell.select.visible = cell.partId === chosen
    })
  }

  private refresh(): void {
    const { sheet, moneyCount } = this
    this.partItems.forEach((cell, slot) => {
      const partId = sheet.usedItem[slot]
      if (partId) cell.fillPart(partId)
      else cell.fillTypeOnly(this.context.parts[slot]!, sheet.candidatesOf(slot).length > 0)
      cell.setSelected(slot === this.curSelectIdx)
    })
    moneyCount.color = sheet.moneyLeft < 0 ? MoneyColor.OVER : MoneyColor.LEFT
    tween(moneyCount, true)
      .then(TweenUtil.numberTo(0.3, Number(moneyCount.text), sheet.moneyLeft))
      .start()
    UIHelper.changeStars({ node: this.hearts }, sheet.stars, MOST_STARS)
    this.customer.answer(sheet)
  }

  // ---- leaving it

  on_click_buttonOk(): void {
    if (this.done) return
    this.done = true
    const items = this.sheet.usedItem.flatMap((itemId, slot) =>
      itemId ? [{ itemId, pos: this.partItems[slot]!.getIconWorldPos() }] : [],
    )
    tween(this.bottomNode, true).to(0.2, { y: 360, alpha: 0 }).start()
    tween(this.counter, true).to(0.2, { y: 400 }).start()
    this.buttonOk.owner.parent!.visible = false
    this.close()
    mgrStatistics.statisCommonEvent(DELIVERED)
    GameGlobal.sendMsg('ORDRE_FINISH', { star: this.sheet.stars, order: this.context, items })
  }

  on_click_buttonAdvChange(): void {
    const orders = mgrInside.curOrders
    if (orders.length < 2) {
      mgrAlert.alertText(mgrI18n.getText('panelOrder.5'))
      return
    }
    mgrAdv.statisVideoClick(CHANGE_ADVERT)
    mgrAdv.dispatchAdv(CHANGE_ADVERT, { nextIndex: (orders.indexOf(this.context) + 1) % orders.length }, true)
  }

  private onAdvert({ advName, params }: AdvUserData): void {
    if (advName !== CHANGE_ADVERT || this.done) return
    const next = mgrInside.curOrders[(params as { nextIndex?: number } | null)?.nextIndex ?? -1]
    if (!next) return
    this.done = true
    this.close(true)
    mgrPanel.openPanel('PanelOrder', next)
  }

  override dispose(): void {
    for (const key of Object.values(Guided)) mgrGuide.unregisterGuideNode(key)
    for (const cell of this.partItems) cell.dispose()
    this.reuseScrollParts?.clearAllItems()
    super.dispose()
  }
}
