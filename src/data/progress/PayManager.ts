import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { Timer } from '../../core/Timer'
import { mgrSdk } from '../../sdk/mgrSdk'
import { type Order, OrderState } from '../../sdk/PayOrders'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { DataManager } from './DataManager'
import { db } from '../config/db'
import { GoalAction } from '../ids/GoalAction'
import { DataManagerHub } from './DataManagerHub'
import type { ItemCount } from './ItemManager'
import { ItemId } from '../ids/ItemId'
import { ItemReason } from '../ids/ItemReason'
import { screens } from '../screens'
import type { PayRow } from '../tables/items'

/** A price in this item is paid through the platform. */
const REAL_MONEY = '1003'
/** Seconds for which an order that the platform has not decided keeps its good from being ordered again. */
const LONGEST_ORDER = 60
/** The same for a good that is sold once, while somebody else is asked: stores give that up after two days. */
const LONGEST_WAIT = 3 * 24 * 3600
/** How many of each good she was shown when she last ordered it: coins are as many as she earns at that time. */
const COUNTS_KEY = 'pay_counts'

/** The goods of the lucky cat, in `gid`. */
export const CAT_SHOP = 3

type BuyCallback = (success: boolean, items?: ItemCount[]) => void

export const isForMoney = (good: PayRow): boolean => good.costItemId === REAL_MONEY

/** The shop: sells goods for items or for real money, and grants purchases that the platform restores. */
export class PayManager extends DataManager {
  onload(): void {
    this.registerMsg({ SDK_PRE_PAY: (payId) => this.restore(payId) })
    for (const { payId } of mgrSdk.undecidedOrders) this.tellWhenFree(payId)
  }

  /** The good is offered now. */
  getActive(payId: string): boolean {
    const row = db.get_pay_db(payId)
    return row !== undefined && DataManagerHub.mSwitch.check(row.switchId)
  }

  isCostEnough(payId: string): boolean {
    const row = db.get_pay_db(payId)
    if (!row) return false
    if (isForMoney(row)) return true
    return row.firstCostItemId
      ? DataManagerHub.mItem.enoughItem(row.firstCostItemId, row.firstCostCount ?? 0)
      : DataManagerHub.mItem.enoughItem(row.costItemId, row.costCount)
  }

  /**
   * An order of this good waits for the platform, and no tap orders more: until it is decided, but for a minute at most.
   * What is sold once stays ordered for as long as the platform calls its order waiting.
   */
  isOrdered(payId: string): boolean {
    const isSingle = Boolean(db.get_pay_db(payId)?.switchId)
    const longest = ({ state }: Order) => (isSingle && state === OrderState.WAITING ? LONGEST_WAIT : LONGEST_ORDER)
    // The clock may have been set back since.
    const age = ({ since = 0 }: Order) => Math.abs(Timer.time - since)
    return mgrSdk.undecidedOrders.some((order) => order.payId === payId && age(order) < longest(order))
  }

  /**
   * The callback runs once; with real money when the platform has answered, and again when a payment that had failed is
   * made after all.
   */
  buyGoods(payId: string, callback: BuyCallback, reason?: number, free = false): void {
    const row = db.get_pay_db(payId)
    if (!row) {
      callback(false)
    } else if (free || this.payFirstPrice(row, reason)) {
      callback(true, this._onGetGoods(payId, reason))
    } else if (isForMoney(row)) {
      this.payWithMoney(payId, row, callback)
    } else if (DataManagerHub.mItem.subItem(row.costItemId, row.costCount, reason)) {
      callback(true, this._onGetGoods(payId, reason))
    } else {
      callback(false)
    }
  }

  /** Goods of a group that are offered now, in their order. */
  getPays(gid: number): string[] {
    return this.getAllPays(gid)
      .filter((id) => this.getActive(id))
      .sort(this.sort_pay_id_by_order)
  }

  getAllPays(gid: number): string[] {
    const rows = Object.entries(db.get_pay_db_map() ?? {})
    return rows.filter(([, row]) => row.gid === gid).map(([id]) => id)
  }

  sort_pay_id_by_order = (a: string, b: string): number => {
    return (db.get_pay_db(a)?.order ?? 0) - (db.get_pay_db(b)?.order ?? 0)
  }

  /** Goods that are offered come first. */
  sort_pay_id_by_switch = (a: string, b: string): number => {
    return Number(this.getActive(b)) - Number(this.getActive(a)) || this.sort_pay_id_by_order(a, b)
  }

  private payFirstPrice(row: PayRow, reason: number | undefined): boolean {
    return (
      Boolean(row.firstCostItemId) &&
      DataManagerHub.mItem.subItem(row.firstCostItemId!, row.firstCostCount ?? 0, reason)
    )
  }

  private payWithMoney(payId: string, row: PayRow, callback: BuyCallback): void {
    if (this.isOrdered(payId)) return
    FileRecord.setData(COUNTS_KEY, { ...FileRecord.getData<object>(COUNTS_KEY), [payId]: row.getCount })
    mgrSdk.openPay(row.payCode ?? '', payId, (success, message, isPending) => {
      if (isPending) return
      if (success) return callback(true, this.onPaid(payId))
      if (message) GameGlobal.sendMsg('UI_SHOW_TIP', message)
      callback(false)
    })
    this.tellWhenFree(payId)
  }

  /** By the clock: no frames pass while the platform's window hides the game. */
  private tellWhenFree(payId: string): void {
    const watch = Timer.callLoop(1, () => {
      if (this.isOrdered(payId)) return
      watch.stop()
      GameGlobal.sendMsg('PAY_STATE_CHANGE', payId)
    })
  }

  /** When two orders of one dress are both paid, the second brings something else from the same shop. */
  private onPaid(payId: string, reason?: number): ItemCount[] {
    const hasPart = (id: string) => DataManagerHub.mItem.hasPart(db.get_pay_db(id)?.getItemId ?? '')
    const isLacking = (id: string) => !hasPart(id) && !this.isOrdered(id)
    const other = hasPart(payId) && this.getPays(db.get_pay_db(payId)!.gid).find(isLacking)
    return this._onGetGoods(other || payId, reason)
  }

  private restore(payId: string): void {
    const row = db.get_pay_db(payId)
    const count = FileRecord.getData<Record<string, number>>(COUNTS_KEY)?.[payId]
    if (row && count) row.getCount = count
    const items = this.onPaid(payId, ItemReason.RESTORED_PURCHASE)
    screens.alertItemsAtRest(items)
    // She needs one for each of her goods, and none can be bought again.
    if (row?.gid === CAT_SHOP) DataManagerHub.mItem.addItem(ItemId.CAT_EXP, 1)
  }

  private _onGetGoods(payId: string, reason?: number): ItemCount[] {
    const row = db.get_pay_db(payId)
    if (!row) return []
    DataManagerHub.mSwitch.active(row.switchId)
    if (!row.getItemId) return []
    if (row.statistics) mgrStatistics.statisOnItemBought(row.statistics, 1)
    const items = DataManagerHub.mItem.addWrapItemToList(row.getItemId, row.getCount ?? 1, reason)
    DataManagerHub.mGoal.commit(GoalAction.PAY_SUC, 1, payId)
    GameGlobal.sendMsg('PAY_SUC', payId)
    return items
  }
}
