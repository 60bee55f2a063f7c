import type { Action } from './Action'

interface Running {
  action: Action
  target: any
  /** The first step shows the start: an animation begun in a long frame must not jump to its end. */
  fresh: boolean
  removed: boolean
}

/**
 * Steps all running actions. Callbacks may add and remove actions at any moment, also that which is being stepped;
 * added ones begin with the next step. Actions end with their target.
 */
export class ActionManager {
  private running: Running[] = []
  private byTarget = new Map<unknown, Running[]>()

  addAction(action: Action, target: unknown): void {
    const entry = { action, target, fresh: true, removed: false }
    this.running.push(entry)
    const list = this.byTarget.get(target)
    if (list) list.push(entry)
    else this.byTarget.set(target, [entry])
  }

  removeAction(action: Action): void {
    for (const entry of this.running) if (entry.action === action) this.remove(entry)
  }

  removeAllActionsFromTarget(target: unknown): void {
    const list = this.byTarget.get(target)
    if (!list) return
    this.byTarget.delete(target)
    for (const entry of list) this.end(entry)
  }

  getNumberOfRunningActionsInTarget(target: unknown): number {
    return this.byTarget.get(target)?.length ?? 0
  }

  update(seconds: number): void {
    const count = this.running.length
    let index = 0
    try {
      for (; index < count; index++) this.step(this.running[index]!, seconds)
    } catch (error) {
      // Goes to the end of the row: an action that throws in every frame would stop all behind it for ever.
      this.running.push(...this.running.splice(index, 1))
      throw error
    } finally {
      this.close()
    }
  }

  private step(entry: Running, seconds: number): void {
    if (entry.removed) return
    if (entry.target?.destroyed) {
      this.remove(entry)
      return
    }
    if (entry.fresh) {
      entry.fresh = false
      entry.action.startWithTarget(entry.target)
      if (entry.action.advance(0) >= 0) this.remove(entry)
    } else if (entry.action.advance(seconds) >= 0) this.remove(entry)
  }

  private remove(entry: Running): void {
    if (entry.removed) return
    this.end(entry)
    const list = this.byTarget.get(entry.target)
    if (!list) return
    const index = list.indexOf(entry)
    if (index >= 0) list.splice(index, 1)
    if (list.length === 0) this.byTarget.delete(entry.target)
  }

  private end(entry: Running): void {
    entry.removed = true
    entry.action.cancel()
  }

  private close(): void {
    let kept = 0
    for (let index = 0; index < this.running.length; index++) {
      const entry = this.running[index]!
      if (!entry.removed) this.running[kept++] = entry
    }
    this.running.length = kept
  }
}
