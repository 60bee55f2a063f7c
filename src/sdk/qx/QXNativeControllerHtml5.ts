import { getNativeShell } from '../../engine/host/nativeShell'
import { findMiniGameHost } from '../../engine/host/visibility'
import { QXSdkMiddleware } from './QXSdkMiddleware'

type OnResult = (text: string) => void

/** The controller of an SDK that runs in the same page as the game; called by operation name, as a shell's is. */
export class QXNativeControllerHtml5 {
  private static fOnGameCallback: OnResult | undefined

  static init(gameCallback: OnResult): void {
    if (!QXNativeControllerHtml5.isEnabled(true)) {
      console.warn('QXNativeControllerHtml5.init !isEnabled()')
      return
    }
    QXNativeControllerHtml5.fOnGameCallback = gameCallback
    QXSdkMiddleware.registerOnResponseCallback((text) => QXNativeControllerHtml5.sendMsgToGame(text))
  }

  /** Everywhere but in a native shell, which brings a controller of its own. */
  static isEnabled(verbose = false): boolean {
    const shell = getNativeShell()
    const host = findMiniGameHost()
    if (verbose) console.log('QXNativeControllerHtml5.isEnabled shell:', shell?.os, 'host:', host?.name)
    return !shell || host !== undefined
  }

  static initQxsdk(): string {
    return JSON.stringify({ ret: QXSdkMiddleware.initQxsdk() })
  }

  static sendMsgToSdk(text: string): string {
    return JSON.stringify({ ret: QXSdkMiddleware.request(text) })
  }

  static sendMsgToGame(text: string): void {
    QXNativeControllerHtml5.fOnGameCallback?.(text)
  }

  static isAllowStartGame(): boolean {
    return QXSdkMiddleware.isAllowStartGame()
  }
}
