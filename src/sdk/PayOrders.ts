import { FileRecord } from '../core/FileRecord'
import { Logger } from '../core/Logger'
import { createRandomOrderId } from './qx/tools/ids'
import { parseObject } from './qx/tools/values'

export type PayCallback = (success: boolean, msg: string, isPending: boolean) => void

/** Codes of a payment's result; results may carry them as texts. */
const Code = { FAILED: 0, PAID: 1, PENDING: 2 } as const
export const OrderState = { OPEN: 0, REFUSED: 1, PAID: 2 } as const

const RECORD_KEY = 'pay_orders'
/** Orders that are remembered; results of older ones are understood by what they say themselves. */
const MOST = 50

interface Order {
  /** The mark that travels with it. */
  id: string
  /** The good. */
  payId: string
  /** What the platform calls it. */
  payCode?: string
  state?: number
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

  /** Gives the text that travels with the order. */
  add(payCode: number | string, payId: number | string, callback: PayCallback, reason?: unknown): string {
    const order = createRandomOrderId()
    this.callbacks.set(order, callback)
    this.keep({ id: order, payId: String(payId), payCode: String(payCode) }, OrderState.OPEN)
    return JSON.stringify({ payId, reason, order })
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
    if (code === Code.PAID) this.keep(order, OrderState.PAID)
    else if (code === Code.FAILED) this.keep(order, OrderState.REFUSED)
    const callback = this.callbacks.get(order.id)
    if (code === Code.PAID) this.callbacks.delete(order.id)
    if (callback) callback(code === Code.PAID, result.msg ?? '', code === Code.PENDING)
    else if (code === Code.PAID) this.restore(order.payId)
  }

  /**
   * By its mark. A platform that has changed the text speaks of the latest order of that good: of one that is open, if
   * there is any. An order that is not remembered any more is taken as the text tells it.
   */
  private find({ userData = '', payId: payCode }: PayResult): Order | undefined {
    const { order: id, payId } = parseObject(userData)
    const told: Order | undefined = payId ? { id: String(id ?? userData), payId: String(payId) } : undefined
    if (id !== undefined) return this.orders.find((order) => order.id === id) ?? told
    const meant = this.orders.filter((order) =>
      told ? order.payId === told.payId : payCode === undefined || order.payCode === String(payCode),
    )
    return meant.findLast(({ state }) => state === OrderState.OPEN) ?? meant.at(-1) ?? told
  }

  private keep(order: Order, state: number): void {
    order.state = state
    const { orders } = this
    FileRecord.setData(RECORD_KEY, orders.includes(order) ? orders : [...orders, order].slice(-MOST))
  }
}
