import { EventDispatcher } from '../engine/EventDispatcher'
import { Logger } from './Logger'
import type { KeyEvent } from '../engine/2d/Stage'

/**
 * What each message carries. A folder adds the messages that it sends in a `messages.ts` of its own, for the type
 * checker only.
 */
export interface Messages {
  [MADE_AT_RUN_TIME]: any
  SYS_SHOW: void
  SYS_HIDE: void
  SYS_KEY_DOWN: KeyEvent
  SYS_KEY_UP: KeyEvent
  VIEW_RESIZE: void
  MSG_I18N_REFRESH: void
  /** With the words that the loading screen shows meanwhile. */
  RES_LOAD_START: string | undefined
  RES_LOAD_PROGRESS: number
  RES_LOAD_END: unknown
  UI_SHOW_TIP: string
}
export type MsgName = keyof Messages
export type MsgMap = { [Name in MsgName]?: (payload: Messages[Name]) => unknown }
/** What follows the name when a message is sent. */
export type Payload<Name extends MsgName> = undefined extends Messages[Name]
  ? [payload?: Wrapped<Messages[Name]>]
  : [payload: Wrapped<Messages[Name]>]
type Wrapped<Value> = Value extends unknown[] ? [Value] : Value
type MsgListener = (payload?: any) => unknown

declare const MADE_AT_RUN_TIME: 'made at run time'
/** The one way to a message whose name is not known before the game runs; nothing checks what it carries. */
export const runtimeMsg = (name: string) => name as typeof MADE_AT_RUN_TIME

/** All messages of the game travel here. */
const bus = new EventDispatcher()

/**
 * A group of listeners on the game's message bus, switched on and off as a whole. A listener gets one payload; of a
 * list it gets the first element, so who sends a whole list puts it into a list of one.
 */
export class MsgHandler {
  private _eventTarget = bus
  private _registeredListeners = new Map<string, MsgListener>()
  private _startedListeners = new Map<string, MsgListener>()
  private _bStarted = false

  /** The group stops by itself once the owner is destroyed. */
  registerListeners(map: MsgMap, owner?: unknown): void {
    for (const [name, listener] of Object.entries(map)) {
      if (this._registeredListeners.has(name)) {
        console.warn(`[警告] MsgHandler.registerListeners msg重复注册！ msgName=${name}`)
      }
      this._registeredListeners.set(name, this.wrap(listener, owner))
    }
    if (this._bStarted) this.startProcMsg()
  }

  startProcMsg(): void {
    this._bStarted = true
    for (const [name, listener] of this._registeredListeners) {
      if (this._startedListeners.has(name)) continue
      this._eventTarget.on(name, this, listener)
      this._startedListeners.set(name, listener)
    }
  }

  stopProcMsg(): void {
    for (const [name, listener] of this._startedListeners) this._eventTarget.off(name, this, listener)
    this._startedListeners.clear()
    this._bStarted = false
  }

  /** Returns when every listener has run. One that throws ends this message, not the sender. */
  sendMsg<Name extends MsgName>(name: Name, ...[payload]: Payload<Name>): void {
    try {
      this._eventTarget.event(name, payload)
    } catch (error) {
      Logger.catchError(`MsgHandler.sendMsg:${name}`, error)
    }
  }

  private wrap(listener: MsgListener, owner: unknown): MsgListener {
    return (...sent: unknown[]) => {
      if ((owner as { destroyed?: boolean } | undefined)?.destroyed) this.stopProcMsg()
      else if (sent.length) listener.call(owner, sent[0])
      else listener.call(owner)
    }
  }
}
