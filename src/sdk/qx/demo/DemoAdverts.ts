/*
 * Answers the advert commands with simulated outcomes and feeds the statistics as it goes. A
 * request to open is counted first, then one question picks the native or the ordinary path, and a
 * second one decides success. Both paths send the general open result; the native path adds its
 * content, the ordinary one may go on to a click. Opening and closing share one flag, which lets
 * only one native banner show at a time.
 */
import { QXAdvItem } from '../adverts/QXAdvItem'
import { searchAdvTypeByAdvId } from '../adverts/advTypes'
import { QXSdkConst } from '../QXSdkConst'
import { DemoPart } from './DemoPart'
import { nativeData } from './demoData'

interface AdvRequest {
  advId: string
  userData?: string
  tag?: string
}

const SHOW = '模拟广告 确定（成功） 取消（失败）'
const NATIVE = { channel: 'QXSdkDemoNative', advId: 'qxsdkdemo_nativeId', title: '原生标题' }

/** Simulated adverts: native ones, whose content the game shows itself, or ordinary ones that may be clicked. */
export class DemoAdverts extends DemoPart {
  /**
   * Set only by a native banner that opened successfully, and cleared by either close command for
   * a banner id. The ordinary path neither reads nor sets it.
   */
  private bannerIsShowing = false

  listen(): void {
    this.take(QXSdkConst.CMD_OPEN_ADV, (request) => this.open(request))
    this.take(QXSdkConst.CMD_CLICK_NATIVE_ADV, (request: AdvRequest) => {
      // The item made on opening is not kept, so the click builds a new one and fills in the
      // native source by hand for the statistics.
      const item = new QXAdvItem(request.advId, request.userData, request.tag)
      item.statisChannelName = NATIVE.channel
      item.statisSdkAdvId = NATIVE.advId
      item.statisNativeAdTitle = NATIVE.title
      const outcome = this.decide('模拟原生广告点击 确定（成功） 取消（失败）')
      if (outcome.ok) this.sdk.statisManager.reportAdvClicked(item)
      this.answer(QXSdkConst.CMD_CLICK_NATIVE_ADV_RESULT, outcome, request)
    })
    this.take(QXSdkConst.CMD_CLOSE_ADV, (request) =>
      this.close(request, '模拟关闭广告 确定（成功） 取消（失败）', QXSdkConst.CMD_CLOSE_ADV_RESULT),
    )
    this.take(QXSdkConst.CMD_CLOSE_NATIVE_ADV, (request) =>
      this.close(request, '模拟关闭原生广告 确定（成功） 取消（失败）', QXSdkConst.CMD_CLOSE_NATIVE_ADV_RESULT),
    )
  }

  private open(request: AdvRequest): void {
    const statistics = this.sdk.statisManager
    const item = new QXAdvItem(request.advId, request.userData, request.tag)
    statistics.reportAdvTotalRequest(item)
    statistics.reportAdvBranchRequest(item, NATIVE.channel, NATIVE.advId)
    console.log('QXModuleQxsdkDemo.onCmdOpenAdv bannerIsShowing:', this.bannerIsShowing, item.advType)
    // In the mode where every question is answered with yes, this picks the native path each time;
    // ordinary adverts need another debug mode.
    if (this.decide('模拟广告 确定（原生） 取消（普通）').ok) this.openNative(request, item)
    else this.openOrdinary(request, item)
  }

  private openNative(request: AdvRequest, item: QXAdvItem): void {
    const isBanner = item.advType === 'banner'
    let { ok, code, msg } = this.decide(SHOW)
    // The question has been asked already, but a banner on show overrules its answer. Two opens in
    // a row therefore give code 1 for the first and code 0 for the second.
    if (isBanner && this.bannerIsShowing) [ok, code, msg] = [false, 0, '模拟失败']
    // The general result goes out before the native one, and both carry the same code. A listener
    // gets the content only with the second, also when the code is 0.
    this.answer(QXSdkConst.CMD_OPEN_ADV_RESULT, { code, msg }, request)
    if (ok && isBanner) this.bannerIsShowing = true
    const extra = { tag: request.tag, nativeData }
    this.answer(QXSdkConst.CMD_OPEN_NATIVE_ADV_RESULT, { code, msg }, request, extra)
    if (ok) this.sdk.statisManager.reportAdvSuccess(item, NATIVE.title)
    else this.sdk.statisManager.reportAdvFail(item, msg)
  }

  private openOrdinary(request: AdvRequest, item: QXAdvItem): void {
    const statistics = this.sdk.statisManager
    statistics.reportAdvBranchRequest(item, 'QXSdkDemo', 'qxsdkdemo_advId')
    const outcome = this.decide(SHOW)
    this.answer(QXSdkConst.CMD_OPEN_ADV_RESULT, outcome, request)
    if (!outcome.ok) return statistics.reportAdvFail(item, outcome.msg)
    statistics.reportAdvSuccess(item)
    // Asked only after a successful show. Declining sends no click result at all, rather than one
    // with code 0.
    const click = this.decide('是否点击？ 确定（点击） 取消（不点）')
    if (!click.ok) return
    this.answer(QXSdkConst.CMD_CLICK_ADV_RESULT, click, request)
    statistics.reportAdvClicked(item)
  }

  private close(request: AdvRequest, prompt: string, result: string): void {
    // The flag falls before the question, so the next banner can open whichever outcome the close
    // reports.
    if (searchAdvTypeByAdvId(request.advId) === 'banner') this.bannerIsShowing = false
    this.answer(result, this.decide(prompt), request)
  }

  private answer(command: string, outcome: { code: 0 | 1; msg: string }, request: AdvRequest, extra = {}): void {
    // Picks code and msg only, so that the internal ok does not reach the game. The extra members
    // come last and would win over one of the same name.
    const { code, msg } = outcome
    this.response(command, { code, msg, advId: request.advId, userData: request.userData ?? '', ...extra })
  }
}
