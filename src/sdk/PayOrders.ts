import { FileRecord } from '../core/FileRecord'
import { GameGlobal } from '../core/GameGlobal'
import { Logger } from '../core/Logger'
import { Timer } from '../core/Timer'
import { db } from '../data/config/db'
import { createRandomOrderId } from './qx/tools/ids'
import { parseObject } from './qx/tools/values'

export type PayCallback = (success: boolean, msg: string, isPending: boolean) => void

/** Codes of a payment's result; results may carry them as texts. */
const Code = { FAILED: 0, PAID: 1, PENDING: 2 } as const
/** Stored. The platform has said of a waiting order that it is not decided yet. */
export const OrderState = { OPEN: 0, REFUSED: 1, PAID: 2, WAITING: 3 } as const
const isUndecided = ({ state }: Order) => state === OrderState.OPEN || state === OrderState.WAITING

const RECORD_KEY = 'pay_orders'
/**
 * The latest orders, the last one of each good, and what is owed; results of others are understood by what they say
 * themselves.
 */
const MOST = 50
/** The marks of paid orders that are no longer among them: a platform may tell of each at every start. */
const PAID_KEY = 'paid_orders'

export interface Order {
  /** The mark that travels with it. */
  id: string
  /** The good. */
  payId: string
  /** What the platform calls it. */
  payCode?: string
  state?: number
  /** When it was first heard of. */
  since?: number
  /** Paid for, and not handed over yet. */
  isOwed?: boolean
}

export interface PayResult {
  code: number | string
  msg?: string
  /** The pay point. */
  payId?: number | string
  userData?: string
}

/**
 * What was ordered for money, and what became of it. Platforms answer late, more than once, and in another run of the
 * game; a refused order may be paid after all. Each grants its own good, and grants it once.
 */
export class PayOrders {
  /** Who waits in this run, by the order's mark. */
  private callbacks = new Map<string, PayCallback>()
  private readonly restore: (payId: string) => void

  /** `restore` grants what was ordered in an earlier run. */
  constructor(restore: (payId: string) => void) {
    this.restore = restore
  }

  private get orders(): Order[] {
    return FileRecord.getData<Order[]>(RECORD_KEY) ?? []
  }
  private get paid(): string[] {
    return FileRecord.getData<string[]>(PAID_KEY) ?? []
  }

  /** Gives the text that travels with the order. */
  add(payCode: number | string, payId: number | string, callback: PayCallback, reason?: unknown): string {
    const order = createRandomOrderId()
    this.callbacks.set(order, callback)
    this.keep({ id: order, payId: String(payId), payCode: String(payCode) }, OrderState.OPEN)
    return JSON.stringify({ payId, reason, order })
  }

  /** Orders about which the platform has yet to decide. */
  get undecided(): Order[] {
    return this.orders.filter(isUndecided)
  }

  /** Whoever ordered it is there to hear of it. */
  isAwaited(result: PayResult): boolean {
    return this.callbacks.has(this.find(result)?.id ?? '')
  }

  answer(result: PayResult): void {
    const order = this.find(result)
    const code = Number(result.code)
    // What was refused may still be paid, and nothing comes after that.
    if (!order || order.state === OrderState.PAID || (order.state === OrderState.REFUSED && code !== Code.PAID))
      return Logger.log('PayOrders: nobody waits for this result', result.userData)
    const callback = this.callbacks.get(order.id)
    if (code === Code.PAID && !callback) order.isOwed = true
    if (code === Code.PAID) this.keep(order, OrderState.PAID)
    else if (code === Code.FAILED) this.keep(order, OrderState.REFUSED)
    else if (code === Code.PENDING) this.keep(order, OrderState.WAITING)
    if (code === Code.PAID) this.callbacks.delete(order.id)
    if (callback) callback(code === Code.PAID, result.msg ?? '', code === Code.PENDING)
    else if (code === Code.PAID) this.payOwed()
    // The platform takes it for delivered, and the page may end before the next write.
    if (code === Code.PAID) FileRecord.save()
  }

  /** What an earlier version of the game lacks stays owed until a version that has it starts. */
  payOwed(): void {
    for (const order of this.orders) {
      if (!order.isOwed || !db.get_pay_db(order.payId)) continue
      delete order.isOwed
      this.keep(order, OrderState.PAID)
      this.restore(order.payId)
    }
  }

  /**
   * By its mark. A platform that has changed the text speaks of the latest order of that good: of one that is open, if
   * there is any. An order that is not remembered any more is taken as the text tells it.
   */
  private find({ userData = '', payId: payCode }: PayResult): Order | undefined {
    const { order: id, payId } = parseObject(userData)
    const told: Order | undefined = payId ? { id: String(id ?? userData), payId: String(payId) } : undefined
    if (id !== undefined)
      return this.orders.find((order) => order.id === id) ?? (this.paid.includes(String(id)) ? undefined : told)
    const meant = this.orders.filter((order) =>
      told ? order.payId === told.payId : payCode === undefined || order.payCode === String(payCode),
    )
    return meant.findLast(isUndecided) ?? meant.at(-1) ?? told
  }

  private keep(order: Order, state: number): void {
    order.state = state
    order.since ??= Timer.time
    const orders = this.orders.includes(order) ? this.orders : [...this.orders, order]
    const isKept = (one: Order, index: number) =>
      one.isOwed || index >= orders.length - MOST || one === orders.findLast(({ payId }) => payId === one.payId)
    const paid = orders.filter((one, index) => one.state === OrderState.PAID && !isKept(one, index))
    if (paid.length) FileRecord.setData(PAID_KEY, [...this.paid, ...paid.map(({ id }) => id)])
    FileRecord.setData(RECORD_KEY, orders.filter(isKept))
    GameGlobal.sendMsg('PAY_STATE_CHANGE', order.payId)
  }
}
