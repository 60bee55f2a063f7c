import type { Point } from '../../engine/2d/Node'
import { GameGlobal } from '../../core/GameGlobal'
import type { ResLoader } from '../../core/loading/ResLoader'
import { MathUtil } from '../../core/util/MathUtil'
import { mgrInside, type OrderData } from '../../data/activities/mgrInside'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { PanelBase } from '../../ui/panels/PanelBase'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { withScene } from '../../ui/views/withScene'
import { mgrGuide } from '../../meta/guide/mgrGuide'
import { ORDER_ROW, OrderItem } from './OrderItem'

const ORDER_CHOSEN = 3062
const GUIDED_ROW = 'PanelOutside.orderItem'

/** The open orders of the promotion, on the sheet that comes out of the letter. */
export class PanelOrderList extends withScene(PanelBase, 'res/ui/PanelOrderList.json', {
  cc_sheet: 'Sprite',
  cc_list: 'ReuseScrollList',
  cc_buttonClose: 'UIButton',
}) {
  /** Where the letter is seen on the stage. */
  declare context: Point | undefined
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  private chosen = false

  override addPreloadRes(loader: ResLoader): void {
    loader.addPrefab2D(ORDER_ROW)
  }

  override buildUi(): void {
    const { sheet, list } = this
    const { canvasWidth, canvasHeight, centerX, centerY } = GameGlobal
    // The letter is larger on narrow phones.
    const scale = MathUtil.lerpFromInverseLerp(0.95, 0.8, 0.46, 0.5, canvasWidth / canvasHeight)
    const { x, y } = sheet.parent!.globalToLocal({ x: centerX, y: centerY, ...this.context })
    sheet.pos(x, y).scale(scale, scale / 3)
    TweenUtil.tween(sheet).to(0.3, { scaleY: scale }, TweenUtil.OPTION.BACK_OUT).start()

    const orders = mgrInside.curOrders
    list.onItemCreate = () => new OrderItem((order) => this.choose(order))
    list.onItemChange = (row: OrderItem, index) => row.setData(orders[index]!)
    list.updateList(orders.length, 0)
    this.scheduleOnce(0.5, this.showToGuide)
    this.registerMsg({ ORDRE_OPENED: () => this.close() })
  }

  private showToGuide(): void {
    const row = this.list.getItem<OrderItem>(0)
    if (row?.callable) mgrGuide.registerGuideNode(GUIDED_ROW, row.node, true)
    else if (GameGlobal.isGuiding) this.scheduleOnce(0.1, this.showToGuide)
  }

  private choose(order: OrderData): void {
    if (this.chosen) return
    this.chosen = true
    mgrStatistics.statisCommonEvent(ORDER_CHOSEN)
    mgrAlert.openPanelLoading('PanelOrder', order, (ok) => {
      this.chosen = ok
      if (ok && this.callable) TweenUtil.tween(this.sheet).to(0.2, TweenUtil.PROP.ALPHA0).start()
    })
  }

  on_click_buttonClose(): void {
    if (this.chosen) return
    this.close()
    GameGlobal.sendMsg('UI_CLOSE_ORDRE_LIST')
  }

  override dispose(): void {
    mgrGuide.unregisterGuideNode(GUIDED_ROW)
    this.list?.clearAllItems()
    super.dispose()
  }
}
