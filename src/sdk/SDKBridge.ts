import { Logger } from '../core/Logger'
import { mgrNative } from './mgrNative'
import type { SdkMessage } from './mgrNative'

type Handler = (data: any) => void

/** The game's way to the SDK: it sends commands, and hands each result to the one handler of its command. */
export class SDKBridge {
  private static m_callbacks = new Map<string, Handler>()
  private static m_msgSender: (message: SdkMessage) => void = () => {}
  private static bInited = false

  /** Starts the SDK. Commands sent before are lost; handlers may be registered at any time. */
  static init(): void {
    if (SDKBridge.bInited) return
    SDKBridge.bInited = true
    mgrNative.onLoad()
    mgrNative.setReceiver(SDKBridge.recieveFromSdk)
    mgrNative.callNative('initQXSDK', {})
    SDKBridge.m_msgSender = (message) => mgrNative.callNative('sendMsgToSdk', message)
  }

  /** A second handler of a command replaces the first. */
  static registerCmd(cmd: string, handler: Handler): void {
    if (SDKBridge.m_callbacks.has(cmd)) Logger.warn('the cmd has registed:', cmd)
    SDKBridge.m_callbacks.set(cmd, handler)
  }

  /** Results come later, through the handler of the result's command. */
  static sendToSdk(cmd: string, data?: unknown): void {
    SDKBridge.m_msgSender({ cmd, data })
  }

  static recieveFromSdk(this: void, message: SdkMessage): void {
    const handler = SDKBridge.m_callbacks.get(message.cmd!)
    if (handler) handler(message.data)
    else Logger.warn(`SDKBridge.recieveFromSdk can't find callback with cmd: ${message.cmd}`)
  }
}
