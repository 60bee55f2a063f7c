/** One command on its way through the listeners. */
export class QXEvent {
  readonly type: string
  /** Listeners may read and write it; what it holds depends on the command. */
  readonly data: any
  bPropagationStoped = false
  private returnValue: unknown = null

  constructor(type: string, data?: unknown) {
    this.type = type
    this.data = data
  }

  /** No listener after the current one is called. */
  stopImmediatePropagation(): void {
    this.bPropagationStoped = true
  }

  isPropagationStoped(): boolean {
    return this.bPropagationStoped
  }

  /** A value answers the command and ends it, unless `keepGoing` lets others add to it. Null changes nothing. */
  setReturnValue(value: unknown, keepGoing = false): void {
    if (value === null || value === undefined) return
    this.returnValue = value
    if (!keepGoing) this.stopImmediatePropagation()
  }

  getReturnValue(): any {
    return this.returnValue
  }
}
