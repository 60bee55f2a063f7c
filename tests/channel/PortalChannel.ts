import { storage } from '../../src/engine/host/storage'
import type { QXAdvItem } from '../../src/sdk/qx/adverts/QXAdvItem'
import { QXChannelModuleBase } from '../../src/sdk/qx/modules/QXChannelModuleBase'
import { QXSdkConst } from '../../src/sdk/qx/QXSdkConst'

/** What the platform's own script offers to the page; every platform has other names for it. */
export interface Portal {
  showFilm(tell: (what: 'started' | 'seen' | 'skipped' | 'none') => void): void
  /** "waiting": somebody else decides, a parent perhaps. `words` speak to the player. */
  pay(payPoint: string, note: string, tell: (outcome: 'paid' | 'waiting' | 'failed', words?: string) => void): void
  /** Tells, by its note, of each order that was decided while the game was closed. */
  decidedMeanwhile(tell: (note: string, outcome: 'paid' | 'failed') => void): void
  /** A gift code brings diamonds; a bad one none. */
  redeem(code: string, tell: (diamonds: number) => void): void
}

/** Without the platform's script there is nothing to be had, and the game goes on. */
const NO_PORTAL: Portal = {
  showFilm: (tell) => tell('none'),
  pay: (_payPoint, _note, tell) => tell('failed'),
  decidedMeanwhile() {},
  redeem: (_code, tell) => tell(0),
}

/** Before the game's own modules, which would answer some of these requests. */
const FIRST = 2
const PAY_CODES = { failed: 0, paid: 1, waiting: 2 }
const DIAMONDS = '1000'

/** The channel module of a platform that shows films and takes money. */
export class PortalChannel extends QXChannelModuleBase {
  private readonly portal = (globalThis as { portal?: Portal }).portal ?? NO_PORTAL

  override init(): void {
    super.init()
    Object.assign(this.sdk.channelInfo, {
      channelName: 'portal',
      appName: 'portal',
      uuid: this.sdkUserId,
      isPayEnabled: true,
      payInfo: { 1: { proName: 'A bag of diamonds', price: '600', payCode: 1 } },
    })
    this.listen(QXSdkConst.CMD_SDK_SHOW_VIDEO_ADV, FIRST, ({ data: film }) => this.showFilm(film))
    this.listen(QXSdkConst.CMD_OPEN_PAY, FIRST, ({ data: order }) => this.pay(order))
    this.listen(QXSdkConst.CMD_USE_CDKEY, FIRST, (request) => {
      request.stopImmediatePropagation()
      this.redeem(request.data.cdkStr)
    })
    this.portal.decidedMeanwhile((userData, outcome) =>
      this.sdk.response(QXSdkConst.CMD_PRE_PAY_RESULT, { code: PAY_CODES[outcome], userData }),
    )
  }

  /** A film pays when it is closed after it was shown: one that was broken off has failed. */
  private showFilm(film: QXAdvItem): void {
    const { advManager } = this.sdk
    film.showAdvType = 'video'
    this.portal.showFilm((what) => {
      if (what === 'started') advManager.onAdvShow(film)
      else if (what === 'seen') advManager.onAdvClose(film)
      else advManager.onAdvFailed(film)
    })
  }

  /** The answer names its order by the text that came with it. "waiting" is followed by another answer. */
  private pay({ payId, userData }: { payId: string | number; userData: string }): void {
    this.portal.pay(String(payId), userData, (outcome, msg = '') => {
      this.sdk.response(QXSdkConst.CMD_PAY_RESULT, { code: PAY_CODES[outcome], msg, payId, userData })
    })
  }

  private redeem(code: string): void {
    this.portal.redeem(code, (count) => {
      const answer = count ? { code: 1, data: [{ goodsid: DIAMONDS, count }] } : { code: 0 }
      this.sdk.response(QXSdkConst.CMD_USE_CDKEY_RESULT, answer)
    })
  }

  // What the game and its platform layer keep. Reading the clipboard is left out.

  protected _hook_getStorage(key: string): string | null {
    return storage.getItem(key)
  }
  protected _hook_setStorage(key: string, value: string): void {
    storage.setItem(key, value)
  }
  protected _hook_isSupportClipboard(): boolean {
    return false
  }
  protected _hook_getClipboardData(finished: (text: string) => void): void {
    finished('')
  }
  protected _hook_setClipboardData(_text: string, finished: (kept: boolean) => void): void {
    finished(false)
  }
}
