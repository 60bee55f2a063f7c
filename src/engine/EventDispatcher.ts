/** A listener as it was bound: who hears, with which `this`, and the arguments put before those of the event. */
interface Listener {
  callback: (...args: any[]) => unknown
  caller: unknown
  args: unknown[] | undefined
  once: boolean
  removed: boolean
}

/**
 * Named events, delivered inside the call of `event`, in the order in which the listeners were bound.
 * Listeners may bind and unbind anything while an event runs: one that is removed hears nothing more,
 * one that is added hears the next event.
 */
export class EventDispatcher {
  private listeners: Map<string, Listener[]> | undefined

  on(type: string, caller: unknown, callback: (...args: any[]) => unknown, args?: unknown[]): this {
    return this.bind(type, caller, callback, args, false)
  }

  once(type: string, caller: unknown, callback: (...args: any[]) => unknown, args?: unknown[]): this {
    return this.bind(type, caller, callback, args, true)
  }

  /** Binding the same owner and function again replaces the arguments and keeps the place in the order. */
  private bind(
    type: string,
    caller: unknown,
    callback: (...args: any[]) => unknown,
    args: unknown[] | undefined,
    once: boolean,
  ): this {
    this.listeners ??= new Map()
    const list = this.listeners.get(type)
    const known = list?.find((entry) => entry.callback === callback && entry.caller === caller)
    if (known) {
      known.args = args
      known.once = once
      return this
    }
    const entry: Listener = { callback, caller, args, once, removed: false }
    // A new list each time: an event that is running goes on with the one it began with.
    this.listeners.set(type, list ? [...list, entry] : [entry])
    return this
  }

  off(type: string, caller: unknown, callback: (...args: any[]) => unknown): this {
    return this.remove(type, (entry) => entry.callback === callback && entry.caller === caller)
  }

  /** Removes all listeners of one event, or of every event. */
  offAll(type?: string): this {
    if (type !== undefined) return this.remove(type, () => true)
    for (const name of Array.from(this.listeners?.keys() ?? [])) this.remove(name, () => true)
    return this
  }

  /** Removes everything that one owner has bound here. */
  offAllCaller(caller: unknown): this {
    for (const name of Array.from(this.listeners?.keys() ?? [])) this.remove(name, (entry) => entry.caller === caller)
    return this
  }

  /** Raises an event; a list is spread into separate arguments. True when somebody listened. */
  event(type: string, data?: unknown): boolean {
    const list = this.listeners?.get(type)
    if (!list) return false
    const sent = Array.isArray(data) ? data : data === undefined ? [] : [data]
    for (const entry of list) {
      if (entry.removed) continue
      if (entry.once) this.remove(type, (other) => other === entry)
      entry.callback.apply(entry.caller, entry.args ? [...entry.args, ...sent] : sent)
    }
    return true
  }

  private remove(type: string, matches: (entry: Listener) => boolean): this {
    const list = this.listeners?.get(type)
    if (!list) return this
    const kept: Listener[] = []
    for (const entry of list) {
      if (matches(entry)) entry.removed = true
      else kept.push(entry)
    }
    if (kept.length === 0) this.listeners!.delete(type)
    else if (kept.length < list.length) this.listeners!.set(type, kept)
    return this
  }
}
