import type { QXEvent } from './QXEvent'

export type QXEventCallback = (event: QXEvent) => unknown

/** One subscription; the identity of its callback makes it unique within a command. */
export class QXEventListener {
  readonly type: string
  readonly priority: number
  readonly callback: QXEventCallback
  readonly bDispatchOnce: boolean
  bNeedRemove = false

  constructor(type: string, priority: number, callback: QXEventCallback, bDispatchOnce: boolean) {
    this.type = type
    this.priority = priority
    this.callback = callback
    this.bDispatchOnce = bDispatchOnce
  }

  isDispatchOnce(): boolean {
    return this.bDispatchOnce
  }

  isNeedRemove(): boolean {
    return this.bNeedRemove
  }

  markNeedRemove(): void {
    this.bNeedRemove = true
  }

  /** True when the callback ran to its end. */
  triggerCallback(event: QXEvent): boolean {
    if (typeof this.callback !== 'function') return false
    try {
      this.callback(event)
      return true
    } catch (error) {
      console.error('QXEventListener.triggerCallback has exception!', error)
      return false
    }
  }
}
