/*
 * Sends a gift code to the configured address and turns the outcome into one result command for
 * the game. A redeemed code, a refusal and a failed request are each first reported to the
 * statistics and then answered.
 */
import { QXSdkConst } from '../QXSdkConst'
import { QXSdkConfig } from '../settings/QXSdkConfig'
import { httpGet } from '../tools/http'
import { readGiftCodeReply } from './giftCodeReply'
import { QXModuleBase } from './QXModuleBase'

/** Redeems gift codes at the maker's service, for channels without gift codes of their own. */
export class QXModuleCdk extends QXModuleBase {
  override init(): void {
    super.init()
    this.listen(QXSdkConst.CMD_USE_CDKEY, 1, (event) => {
      // Ends the event here, so listeners further down do not answer the same code again.
      event.stopImmediatePropagation()
      const { userId, cdkStr, channelId } = event.data
      this.requestUseCdk(userId, cdkStr, channelId)
    })
  }

  requestUseCdk(userId: string, code: string, channelId: string): void {
    const settings = QXSdkConfig.getConfig()
    const query = new Map([
      ['userId', userId],
      ['cdkStr', code],
      ['appId', settings.s_sdk_cdk_app_id],
      ['channelId', channelId],
    ])
    const values = [...query].map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    // An empty address stays empty instead of becoming a bare query. Values are encoded: the code
    // "a b&c" is sent as "a%20b%26c".
    const url = settings.s_sdk_cdk_url && `${settings.s_sdk_cdk_url}?${values.join('&')}`
    console.log('QXModuleCdk.requestUseCdk', url)
    httpGet({
      url,
      timeoutMillisecond: settings.i_net_timeout,
      success: (text) => this.onReply(text),
      fail: () => {
        this.sdk.statisManager.reportOpenCdk(0)
        this.answer({ code: 0, message: '请求超时' })
      },
    })
  }

  private onReply(text: string): void {
    const reply = readGiftCodeReply(text)
    const isRedeemed = 'goods' in reply
    // Success is noted as the number 1 and a refusal as the text of its code, so a service code
    // "1" stays distinct from success.
    this.sdk.statisManager.reportOpenCdk(isRedeemed ? 1 : String(reply.code))
    if (isRedeemed) this.answer({ code: 1, data: reply.goods, message: '兑换成功' })
    else this.answer({ code: 0, data: [], message: reply.reason })
  }

  private answer(result: object): void {
    this.sdk.response(QXSdkConst.CMD_USE_CDKEY_RESULT, result)
  }
}
