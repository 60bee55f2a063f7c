/*
 * Passes clipboard requests over the bus to whichever handler serves them. The caller's callback
 * travels inside the payload, and the result of the dispatch tells whether the request was taken;
 * if it was not, the callback is answered here with null or false.
 */
import { QXEventDispatcher } from '../bus/QXEventDispatcher'
import { QXSdkConst } from '../QXSdkConst'

/** The SDK's clipboard, served by the channel module; without one nothing can be read or kept. */
export class QXClipboardManager {
  private static instance: QXClipboardManager | undefined

  static getInstance(): QXClipboardManager {
    return (QXClipboardManager.instance ??= new QXClipboardManager())
  }

  getClipboardData(finishCallback: (text: string | null) => void): void {
    if (typeof finishCallback !== 'function') {
      console.warn('QXClipboardManager.getClipboardData finishCallback not a function')
      return
    }
    const served = QXEventDispatcher.getInstance().dispatch(QXSdkConst.CMD_SDK_GET_CLIPBOARD_DATA, { finishCallback })
    // A handler that took the request answers the callback itself, so calling it here regardless
    // could answer twice.
    if (!served) finishCallback(null)
  }

  setClipboardData(data: string, finishCallback: (kept: boolean) => void): void {
    if (typeof finishCallback !== 'function') {
      console.warn('QXClipboardManager.setClipboardData finishCallback not a function')
      return
    }
    const payload = { data, finishCallback }
    const served = QXEventDispatcher.getInstance().dispatch(QXSdkConst.CMD_SDK_SET_CLIPBOARD_DATA, payload)
    if (!served) finishCallback(false)
  }

  isSupport(): boolean {
    // Any falsy answer, null included, counts as no support.
    return Boolean(QXEventDispatcher.getInstance().dispatchWithReturn(QXSdkConst.CMD_SDK_IS_SUPPORT_CLIPBOARD, {}))
  }
}
