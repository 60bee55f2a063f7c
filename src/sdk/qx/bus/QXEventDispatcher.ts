import { QXSdkConst } from '../QXSdkConst'
import { QXEvent } from './QXEvent'
import { QXEventListener } from './QXEventListener'
import type { QXEventCallback } from './QXEventListener'

/**
 * The SDK's own bus: a command goes to its listeners from the highest priority down, until one takes it. So a channel
 * module overrides a generic one, and a hook finds whoever serves it.
 */
export class QXEventDispatcher {
  private static instance: QXEventDispatcher | undefined
  private allListeners = new Map<string, QXEventListener[]>()

  static getInstance(): QXEventDispatcher {
    return (QXEventDispatcher.instance ??= new QXEventDispatcher())
  }

  addListener(type: string, priority: number, callback: QXEventCallback): boolean | undefined {
    return this.add(type, priority, callback, false)
  }

  /** The subscription ends with its first call. */
  once(type: string, priority: number, callback: QXEventCallback): boolean | undefined {
    return this.add(type, priority, callback, true)
  }

  removeListenerByCallback(type: string, callback: QXEventCallback): void {
    const list = this.allListeners.get(type)
    if (list) removeWhere(list, (listener) => listener.callback === callback)
  }

  removeListenersByType(type: string): void {
    this.allListeners.delete(type)
  }

  /** True when at least one listener ran to its end. */
  dispatch(typeOrEvent: string | QXEvent, data?: unknown): boolean {
    return this.run('dispatch', toEvent(typeOrEvent, data))
  }

  /** What the listeners have answered, or null. */
  dispatchWithReturn(typeOrEvent: string | QXEvent, data?: unknown): any {
    const event = toEvent(typeOrEvent, data)
    this.run('dispatchWithReturn', event)
    return event.getReturnValue()
  }

  private add(type: string, priority: number, callback: QXEventCallback, once: boolean): boolean | undefined {
    if (priority < QXSdkConst.PRIORITY_NONE) {
      this.removeListenerByCallback(type, callback)
      return undefined
    }
    const list = this.allListeners.get(type) ?? []
    this.allListeners.set(type, list)
    if (list.some((listener) => listener.callback === callback)) {
      console.warn('QXEventDispatcher._addListener callback already exists:', type)
      return false
    }
    const lower = list.findIndex((listener) => listener.priority < priority)
    list.splice(lower < 0 ? list.length : lower, 0, new QXEventListener(type, priority, callback, once))
    return true
  }

  private run(operation: string, event: QXEvent): boolean {
    if (QXSdkConst.B_INNER_DEBUG) console.log(`QXEventDispatcher.${operation}`, event.type, brief(event.data))
    const list = this.allListeners.get(event.type)
    if (!list) {
      if (QXSdkConst.B_INNER_DEBUG) console.log('  listeners not found')
      return false
    }
    let bCalled = false
    for (let at = 0; at < list.length; at++) {
      const listener = list[at]!
      if (listener.isNeedRemove()) continue
      if (listener.isDispatchOnce()) listener.markNeedRemove()
      if (listener.triggerCallback(event)) bCalled = true
      if (event.isPropagationStoped()) break
    }
    removeWhere(list, (listener) => listener.isNeedRemove())
    return bCalled
  }
}

/** Storage commands carry whole records: the console keeps what it shows, so it gets their beginning only. */
function brief(data: unknown): unknown {
  const text = (data as { data?: unknown } | undefined)?.data
  return typeof text === 'string' && text.length > 200 ? { ...(data as object), data: `${text.slice(0, 200)}..` } : data
}

function toEvent(typeOrEvent: string | QXEvent, data: unknown): QXEvent {
  return typeof typeOrEvent === 'string' ? new QXEvent(typeOrEvent, data) : typeOrEvent
}

function removeWhere(list: QXEventListener[], matches: (listener: QXEventListener) => boolean): void {
  for (let at = list.length - 1; at >= 0; at--) if (matches(list[at]!)) list.splice(at, 1)
}
