import { MsgHandler } from '../../core/MsgHandler'
import { cop } from '../../data/config/cop'
import { ItemId } from '../../data/ids/ItemId'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import type { AdvUserData } from '../../sdk/AdvUserData'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from './mgrAlert'

export interface PaymentOptions<Params> {
  /** The video's placement. */
  advName: string
  /** Runs once, in the frame of the payment, with what was given to `watch`, `pay` or `ask`. */
  onPaid(by: 'video' | 'diamonds', params: Params): void
  /** Statistics event that tells with 1 or 0 whether the diamonds were enough. */
  costEvent?: number
  /** Of the change in the bag. */
  reason?: number
}

/**
 * Sells one thing for a video or for diamonds. Once it is paid, second taps and videos that end late buy nothing and
 * cost nothing, until `reopen` puts the next one on sale.
 */
export class VideoOrDiamonds<Params = void> {
  static readonly PRICE = 300

  isPaid = false
  private readonly options: PaymentOptions<Params>
  private readonly messages = new MsgHandler()
  private awaitsVideo = false
  private disposed = false

  /** Whether the remote configuration offers diamonds beside videos. */
  static get offersDiamonds(): boolean {
    return cop.b_show_adv_cost === 1
  }

  constructor(options: PaymentOptions<Params>) {
    this.options = options
    this.messages.registerListeners({
      ADV_SHOW_SUC: ({ advName, params }: AdvUserData) => {
        if (advName === options.advName && this.awaitsVideo) this.settle('video', params as Params)
      },
    })
    this.messages.startProcMsg()
  }

  private get onSale(): boolean {
    return !this.isPaid && !this.disposed
  }

  /** Lets the player choose in the pay-or-watch dialog; where diamonds are not offered, the video starts at once. */
  ask(texts: { desc: string; costText: string; advText: string }, params: Params): void {
    if (!this.onSale) return
    if (!VideoOrDiamonds.offersDiamonds) {
      this.watch(params)
      return
    }
    const choices = { fOnClickCost: () => this.pay(params), fOnClickAdv: () => this.watch(params) }
    mgrAlert.openPanelLoading('PanelAdvCostDialog', { ...texts, ...choices })
  }

  /** The params travel with the video as JSON. */
  watch(params: Params): void {
    if (!this.onSale) return
    this.awaitsVideo = true
    mgrAdv.statisVideoClick(this.options.advName)
    mgrAdv.dispatchAdv(this.options.advName, params, true)
  }

  /** True when the diamonds were taken; a player who is short of them is told so. */
  pay(params: Params): boolean {
    if (!this.onSale) return false
    const { costEvent, reason } = this.options
    const enough = DataManagerHub.mItem.subItem(ItemId.DIAMOND, VideoOrDiamonds.PRICE, reason)
    if (costEvent) mgrStatistics.statisCommonEvent(costEvent, enough ? 1 : 0)
    if (enough) this.settle('diamonds', params)
    else mgrAlert.alertNotEnough(ItemId.DIAMOND)
    return enough
  }

  reopen(): void {
    this.isPaid = false
  }

  private settle(by: 'video' | 'diamonds', params: Params): void {
    this.isPaid = true
    this.awaitsVideo = false
    this.options.onPaid(by, params)
  }

  dispose(): void {
    this.disposed = true
    this.messages.stopProcMsg()
  }
}
