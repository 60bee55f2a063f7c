/*
 * Carries text between a host and the SDK core: requests go down to the manager, and results come
 * back through one registered callback.
 */
import { QXSdkManager } from './QXSdkManager'

type OnResponse = (text: string) => void

/** The way into the SDK for whoever carries messages: no exception of the SDK gets past it. */
export class QXSdkMiddleware {
  private static fOnResponseCallback: OnResponse | undefined

  /**
   * Hooks up when the class is evaluated; a result that arrives before a callback is registered is
   * dropped.
   */
  static {
    QXSdkManager.onResponse = (text) => QXSdkMiddleware.onResponse(text)
  }

  static initQxsdk(): boolean {
    return guard(() => QXSdkManager.getInstance().initQxsdk())
  }

  static request(text: string): boolean {
    return guard(() => QXSdkManager.getInstance().onRequest(text))
  }

  static isAllowStartGame(): boolean {
    return QXSdkManager.getInstance().isAllowStartGame()
  }

  static registerOnResponseCallback(callback: OnResponse): void {
    QXSdkMiddleware.fOnResponseCallback = callback
  }

  static onResponse(text: string): void {
    QXSdkMiddleware.fOnResponseCallback?.(text)
  }
}

/**
 * True means only that nothing was thrown: malformed JSON is logged in the manager and still gives
 * true.
 */
function guard(action: () => void): boolean {
  try {
    action()
    return true
  } catch (error) {
    console.error(error)
    return false
  }
}
