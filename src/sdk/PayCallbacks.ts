export type PayCallback = (success: boolean, msg: string, isPending: boolean) => void

/** Codes of a payment's result; results may carry them as texts. */
const Code = { FAILED: 0, PAID: 1, PENDING: 2 } as const

/**
 * The purchases under way. A result names the purchase by the text that its request sent along, so that each payment
 * grants its own goods, and grants them once.
 */
export class PayCallbacks {
  private pending: { userData: string; callback: PayCallback }[] = []
  private sent = new Set<string>()

  add(userData: string, callback: PayCallback): void {
    this.sent.add(userData)
    this.pending.push({ userData, callback })
  }

  /** A result without a text of ours belongs to the latest purchase. False when the result belongs to none. */
  answer(code: number, msg: string, userData = ''): boolean {
    // A second result of a finished purchase must not pay for another one.
    const index = this.sent.has(userData)
      ? this.pending.findIndex((purchase) => purchase.userData === userData)
      : this.pending.length - 1
    const purchase = this.pending[index]
    if (!purchase) return false
    // A pending payment is heard of again.
    if (code === Code.PAID || code === Code.FAILED) this.pending.splice(index, 1)
    purchase.callback(code === Code.PAID, msg, code === Code.PENDING)
    return true
  }
}
