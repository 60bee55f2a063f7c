import { Timer } from '../../core/Timer'
import { db } from '../../data/config/db'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import type { ItemCount } from '../../data/progress/ItemManager'
import { isForMoney } from '../../data/progress/PayManager'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { Panel3D } from '../../ui/panels/Panel3D'
import { whenAtRest } from '../dialogs/whenCalm'
import { SHOP_ADVERT } from './goods'

const Reason = { BOUGHT: 25, FILM: 26 } as const
/** Seconds after a purchase in which no tap buys: another good has moved under the finger. */
const PAUSE = 0.5

/** Buys what its rows ask for, and what a film was watched for. */
export abstract class ShopPanel extends Panel3D {
  /** All of them hear every row and every film; the last one buys. */
  private static open: ShopPanel[] = []

  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  protected override openAndCloseAnimEnabled = true
  private nextTapTime = 0

  /** The items are in the bag. With real money this comes later, when the shop may be closed. */
  protected abstract onBought(items: ItemCount[], byFilm: boolean): void

  /** What is paid for when she has left may come in the middle of a game. */
  protected alertItems(...items: Parameters<typeof mgrAlert.alertItems>): void {
    const alert = () => mgrAlert.alertItems(...items)
    if (this.callable) alert()
    else whenAtRest(alert)
  }

  protected startSelling(): void {
    ShopPanel.open.push(this)
    this.registerMsg({
      UI_CLICK_SHOP_ITEM: (payId) => Timer.time >= this.nextTapTime && this.buy(payId, false),
      ADV_SHOW_SUC: ({ advName, params }) => advName === SHOP_ADVERT && this.buy(String(params), true),
    })
  }

  private buy(payId: string, byFilm: boolean): void {
    const { mPay } = DataManagerHub
    // The gifts of coins and diamonds use the same film, with words in the place of a good's id.
    const good = db.get_pay_db_map()?.[payId]
    if (!good || ShopPanel.open.at(-1) !== this || !mPay.getActive(payId)) return
    const onAnswer = (ok: boolean, items: ItemCount[] = []): void => {
      this.nextTapTime = Timer.time + PAUSE
      if (ok) this.onBought(items, byFilm)
      else if (!isForMoney(good)) mgrAlert.alertNotEnough(good.costItemId)
    }
    mPay.buyGoods(payId, onAnswer, byFilm ? Reason.FILM : Reason.BOUGHT, byFilm)
  }

  on_click_buttonClose(): void {
    this.close()
  }

  override dispose(): void {
    ShopPanel.open = ShopPanel.open.filter((shop) => shop !== this)
    super.dispose()
  }
}
