/*
 * Connects the game's clipboard commands with the clipboard manager, whose callbacks produce the
 * results. The request's userData goes back with each result, so the game can match the two.
 */
import type { QXEvent } from '../bus/QXEvent'
import { QXSdkConst } from '../QXSdkConst'
import { QXClipboardManager } from '../storage/QXClipboardManager'
import { QXModuleBase } from './QXModuleBase'

/** Answers the game's clipboard commands for channels that have no answer of their own. */
export class QXModuleClipboard extends QXModuleBase {
  override init(): void {
    super.init()
    this.listen(QXSdkConst.CMD_SET_CLIPBOARD_DATA, 1, (event) => this.onSet(event))
    this.listen(QXSdkConst.CMD_GET_CLIPBOARD_DATA, 1, (event) => this.onGet(event))
    // Leaves the event running, unlike the two clipboard commands, because other listeners may
    // serve the version command too. The flag is set in the shared channel information.
    this.listen(QXSdkConst.CMD_SET_VERSION, 1, () => {
      const isSupported = QXClipboardManager.getInstance().isSupport()
      this.sdk.channelInfo.isSupportClipboardData = isSupported
      console.log('QXModuleClipboard.onCmdSetVersion mark isSupportClipboardData =', isSupported)
    })
  }

  private onSet(event: QXEvent): void {
    event.stopImmediatePropagation()
    const { clipboardData, userData } = event.data
    QXClipboardManager.getInstance().setClipboardData(clipboardData, (kept) => {
      // The text goes back to the game on failure as well; only code and message differ.
      const outcome = kept ? { code: 1, msg: '保存成功' } : { code: 0, msg: '保存失败' }
      this.sdk.response(QXSdkConst.CMD_SET_CLIPBOARD_DATA_RESULT, { ...outcome, clipboardData, userData })
    })
  }

  private onGet(event: QXEvent): void {
    event.stopImmediatePropagation()
    const { userData } = event.data
    QXClipboardManager.getInstance().getClipboardData((text) => {
      // An empty text counts as a failure and is answered with null.
      const outcome = text
        ? { code: 1, msg: '获取成功', clipboardData: text }
        : { code: 0, msg: '获取失败', clipboardData: null }
      this.sdk.response(QXSdkConst.CMD_GET_CLIPBOARD_DATA_RESULT, { ...outcome, userData })
    })
  }
}
