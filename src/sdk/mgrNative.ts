import { Base64 } from '../core/util/Base64'
import { Timer } from '../core/Timer'
import { getNativeShell } from '../engine/host/nativeShell'
import type { NativeClass } from '../engine/host/nativeShell'
import { visibility } from '../engine/host/visibility'
import { QXNativeControllerHtml5 } from './qx/QXNativeControllerHtml5'

export interface SdkMessage {
  cmd?: string
  data?: any
}

const ANDROID_CLASS = 'demo/QXNativeController'
const IOS_CLASS = 'QXNativeController'
const ANDROID_CALLBACK = 'JAVACALLBACK'
const IOS_CALLBACK = 'OCCALLBACK'
const PAGE_CALLBACK = 'ONHTML5CALLBACK'
/** What the console calls the platforms. */
const LANGUAGES: Record<string, string> = { [ANDROID_CALLBACK]: 'Java', [IOS_CALLBACK]: 'Objc', [PAGE_CALLBACK]: 'Js' }
const SECONDS_BETWEEN_DRAINS = 1 / 60

/**
 * Carries messages between the game and the SDK, which runs in the same page or in a native shell. Results come in at
 * any moment, even inside the call that asked for them; the game gets them from a queue, in a later frame.
 */
export class mgrNative {
  private static nativeCallbackPending: SdkMessage[] = []
  private static bRegisterNativeCallback = false
  private static receiver: ((message: SdkMessage) => void) | undefined
  private static android: NativeClass | undefined
  private static ios: NativeClass | undefined

  static onLoad(): void {
    const globals = globalThis as Record<string, unknown>
    for (const name of [ANDROID_CALLBACK, IOS_CALLBACK])
      globals[name] = (text: string) => mgrNative.onShellText(name, text)

    const shell = getNativeShell()
    mgrNative.android = shell?.os === 'android' ? shell.openClass(ANDROID_CLASS) : undefined
    mgrNative.ios = shell?.os === 'ios' ? shell.openClass(IOS_CLASS) : undefined
    mgrNative.nativeCallbackPending = []
    mgrNative.registerNativeCallback()
    Timer.callLoop(SECONDS_BETWEEN_DRAINS, () => mgrNative.onTimer())
  }

  static setReceiver(receiver: (message: SdkMessage) => void): void {
    mgrNative.receiver = receiver
  }

  /** What the controller answers: its parsed JSON, `{error}` when the call failed, null without a controller. */
  static callNative(name: string, data: object = {}): unknown {
    console.log('mgrNative.callNative:', name)
    const text = JSON.stringify(data)
    const { android, ios } = mgrNative
    if (mgrNative.isHtml5Platform()) return attempt('Html5', () => callPage(name, text))
    if (android) return attempt('Java', () => JSON.parse(android.call(name, text)))
    if (ios) return attempt('Objc', () => JSON.parse(ios.call(`${name}:`, text)))
    console.warn('mgrNative.callNative: this platform has no native controller')
    return null
  }

  /** Whether the platform lets the game start; a native shell always does. */
  static isAllowStartGame(): boolean {
    return !mgrNative.isHtml5Platform() || QXNativeControllerHtml5.isAllowStartGame()
  }

  static isHtml5Platform(): boolean {
    return QXNativeControllerHtml5.isEnabled()
  }

  static onNativeCallback(message: SdkMessage | null | undefined): void {
    if (!message) return
    mgrNative.nativeCallbackPending.push(message)
    // A hidden page has no frames and may never be seen again, but the call that asked comes to its end first.
    if (!visibility.visible) queueMicrotask(() => mgrNative.onTimer())
  }

  /** A handler that throws ends this round; the rest is delivered in the next one. */
  static onTimer(): void {
    for (;;) {
      const message = mgrNative.nativeCallbackPending.shift()
      if (!message) return
      mgrNative.receiver?.(message)
    }
  }

  private static registerNativeCallback(): void {
    if (mgrNative.bRegisterNativeCallback) return
    mgrNative.bRegisterNativeCallback = true
    if (mgrNative.isHtml5Platform()) {
      QXNativeControllerHtml5.init((text) => {
        console.log(`on ${PAGE_CALLBACK}`, text)
        mgrNative.onNativeCallback(readMessage(PAGE_CALLBACK, text))
      })
      QXNativeControllerHtml5.initQxsdk()
    } else if (mgrNative.android) {
      mgrNative.android.call('setCallFuncName', ANDROID_CALLBACK)
    } else if (mgrNative.ios) {
      mgrNative.ios.call('setCallbackName:', JSON.stringify({ callbackName: IOS_CALLBACK }))
    }
  }

  /** Shells send Base64 of JSON; a text that is none when decoded is taken as it came. */
  private static onShellText(name: string, text = ''): void {
    console.log(`on ${name}`, text)
    const decoded = Base64.decode(text)
    if (isJson(decoded)) return mgrNative.onNativeCallback(JSON.parse(decoded))
    console.warn(`${name} decode base64 faild! direct use base64JsonStr`)
    mgrNative.onNativeCallback(readMessage(name, text))
  }
}

function attempt(platform: string, call: () => unknown): unknown {
  try {
    return call()
  } catch (error) {
    console.warn(`mgrNative._callNative${platform} jsonStr error!`, error)
    return { error }
  }
}

/** The page's SDK has started when its callback was registered, so it has no start operation of its own. */
function callPage(name: string, text: string): unknown {
  if (name === 'initQXSDK') return null
  const controller = QXNativeControllerHtml5 as unknown as Record<string, (text: string) => string>
  return JSON.parse(controller[name]!(text))
}

function isJson(text: string): boolean {
  try {
    JSON.parse(text)
    return true
  } catch {
    return false
  }
}

function readMessage(callback: string, text: string): SdkMessage {
  if (isJson(text)) return JSON.parse(text)
  console.warn(`mgrNative._onNativeCallback${LANGUAGES[callback]} jsonStr error!`, text)
  return { text } as SdkMessage
}
