import { EventDispatcher } from '../engine/EventDispatcher'
import { Logger } from './Logger'

export type MsgListener = (payload?: any) => unknown
export type MsgMap = Record<string, MsgListener>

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
  sendMsg(name: string, payload?: unknown): void {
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
