/*
 * Answers the demo channel's remaining commands, most of them by asking for a decision and sending
 * the matching result command. Two tables cover the uniform cases: commands that merely raise an
 * alert, and requests whose answers differ only in their members. The others get handlers of their
 * own because their answers need data, such as a stored text, a rank list or a pay point. User
 * data and clipboard go through the storage and clipboard managers, so what a successful save
 * wrote can be read back later.
 */
import { dialogs } from '../../../engine/host/dialogs'
import { QXSdkConst } from '../QXSdkConst'
import { QXClipboardManager } from '../storage/QXClipboardManager'
import { QXStorageManager } from '../storage/QXStorageManager'
import { DemoPart } from './DemoPart'
import { rankList } from './demoData'
import { simpleAnswers, unsupported } from './simpleAnswers'

const SAVED_USER_DATA = 'QXModuleQxsdkDemo.userData'
const RECORDER_CODES: Record<string, number> = { start: 1, pause: 2, resume: 3, stop: 4 }

/** Everything the demo channel answers besides adverts and other games; statistics it leaves to their module. */
export class DemoCommands extends DemoPart {
  listen(): void {
    // These commands end with the alert; no result command follows, so a caller waiting for one
    // gets nothing from here.
    for (const [command, name] of Object.entries(unsupported)) {
      this.take(command, () => dialogs.alert(`h5 qxsdkv6 暂不支持${name}`))
    }
    for (const { request, result, prompt, members } of simpleAnswers) {
      this.take(request, ({ userData }) => {
        const { code, msg } = this.decide(prompt)
        // Offers the user data under two names: as it came, and as a text that is empty when none
        // came. A table row picks by member name, and the suffix is cut off on sending:
        // 'userDataText' without user data arrives as userData ''.
        const all = { msg, userData, userDataText: userData ?? '' }
        this.response(result, {
          code,
          ...Object.fromEntries(members.map((name) => [name.replace('Text', ''), all[name]])),
        })
      })
    }
    this.listenForUserData()
    this.take(QXSdkConst.CMD_OPEN_PAY, (request) => this.pay(request))
    this.take(QXSdkConst.CMD_USE_CDKEY, () => {
      // This result carries its text as message, not msg, and has a data member only on success.
      const { ok, code, msg: message } = this.decide('模拟使用cdk 确定（成功） 取消（失败）')
      const goods = ok ? { data: [{ goodsid: 2, count: 100 }] } : {}
      this.response(QXSdkConst.CMD_USE_CDKEY_RESULT, { code, ...goods, message })
    })
    this.take(QXSdkConst.CMD_GET_RANK_DATA, ({ rankType }) => {
      const { ok, code, msg } = this.decide('模拟获取排行榜 确定（成功） 取消（失败）')
      // A refusal replaces the text as well and sends an empty object as the list, the same kind
      // of value as the filled one, which is keyed by rank.
      const result = ok ? { code, msg, rankType, list: rankList } : { code, msg: '模拟空白', list: {} }
      this.response(QXSdkConst.CMD_GET_RANK_DATA_RESULT, result)
    })
    this.take(QXSdkConst.CMD_JUMP_TO_VIDEO_VIEW, ({ userData = '' }) => {
      const { ok, code } = this.decide('模拟跳转视频 确定（成功） 取消（失败）')
      const msg = ok ? '跳转视频成功' : '跳转视频失败'
      this.response(QXSdkConst.CMD_JUMP_TO_VIDEO_VIEW_RESULT, { code, msg, userData })
    })
    this.take(QXSdkConst.CMD_RECORDER_GAME_VIDEO, ({ action }) => {
      const { ok, msg } = this.decide('模拟录屏行为 确定（成功） 取消（失败）')
      // Success is told by the action's own number, so 'stop' gives 4. A refusal and an action
      // outside the table both give 0.
      const code = ok ? (RECORDER_CODES[action] ?? 0) : 0
      this.response(QXSdkConst.CMD_RECORDER_GAME_VIDEO_RESULT, { code, action, msg })
    })
    const shortcut = { state: 1, bHasPrompt: true }
    // Answers with a fixed state and asks nothing. It passes its own priority in place of the one
    // that the other commands here share.
    this.take(
      QXSdkConst.CMD_GET_SHORTCUT_STATE,
      () => this.response(QXSdkConst.CMD_GET_SHORTCUT_STATE_RESULT, shortcut),
      QXSdkConst.PRIORITY_NONE,
    )
    this.take(QXSdkConst.CMD_GET_FOLLOW_OFFICIAL_ACCOUNT_STATE, ({ userData }) =>
      this.response(QXSdkConst.CMD_GET_FOLLOW_OFFICIAL_ACCOUNT_STATE_RESULT, {
        code: 1,
        msg: '成功',
        state: 2,
        userData,
      }),
    )
  }

  private listenForUserData(): void {
    this.take(QXSdkConst.CMD_SAVE_USER_DATA, ({ userData }) => {
      const { ok, code, msg } = this.decide('模拟用户存档 确定（成功） 取消（失败）')
      if (ok) QXStorageManager.getInstance().setStorage(SAVED_USER_DATA, userData)
      this.response(QXSdkConst.CMD_SAVE_USER_DATA_RESULT, { code, msg })
    })
    this.take(QXSdkConst.CMD_GET_USER_DATA, () => {
      const { ok, code, msg } = this.decide('模拟获取用户存档 确定（成功） 取消（失败）')
      // A refusal and a missing save both end as the empty text; only the code tells them apart.
      const userData = (ok && QXStorageManager.getInstance().getStorage(SAVED_USER_DATA)) || ''
      this.response(QXSdkConst.CMD_GET_USER_DATA_RESULT, { code, msg, userData })
    })
    this.take(QXSdkConst.CMD_SET_CLIPBOARD_DATA, ({ clipboardData, userData }) => {
      const { ok, code, msg } = this.decide('模拟设置剪切板内容 确定（成功） 取消（失败）')
      if (ok) QXClipboardManager.getInstance().setClipboardData(clipboardData, () => {})
      // Sent without waiting for the clipboard's callback, so the code reflects the decision
      // alone.
      this.response(QXSdkConst.CMD_SET_CLIPBOARD_DATA_RESULT, { code, msg, clipboardData, userData })
    })
    this.take(QXSdkConst.CMD_GET_CLIPBOARD_DATA, ({ userData }) => {
      const { ok, code, msg } = this.decide('模拟获取剪切板内容 确定（成功） 取消（失败）')
      // The clipboard is read even after a refusal, but its text is then dropped. The answer
      // leaves from the callback, with the code decided before the reading.
      QXClipboardManager.getInstance().getClipboardData((text) => {
        const clipboardData = (ok && text) || ''
        this.response(QXSdkConst.CMD_GET_CLIPBOARD_DATA_RESULT, { code, msg, clipboardData, userData })
      })
    })
  }

  private pay({ payId, userData = '' }: { payId: string | number; userData?: string }): void {
    // Failure is the text '0' while success is the number 1, so a strict comparison with the
    // number 0 misses a failure.
    const answer = (code: number | string, msg: string) =>
      this.response(QXSdkConst.CMD_PAY_RESULT, { code, msg, payId, userData })
    const payPoint = this.sdk.channelInfo.payInfo[payId]
    // An unknown pay point is answered before any question or statistics. With points 1 and 2 on
    // offer, payId 3 ends here.
    if (!payPoint) return answer('0', '计费点未找到')
    const statistics = this.sdk.statisManager
    statistics.reportPayRequest()
    const { ok, msg } = this.decide('模拟支付 确定（成功） 取消（失败）')
    // Pay points hold the price as a text, so '600' becomes the number 600 for the statistics.
    if (ok) statistics.reportPaySuccess('模拟', Number(payPoint.price))
    else statistics.reportPayFail('模拟', Number(payPoint.price))
    answer(ok ? 1 : '0', msg)
  }
}
