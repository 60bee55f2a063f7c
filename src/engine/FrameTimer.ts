type Callback = (...args: any[]) => unknown

interface Task {
  caller: unknown
  callback: Callback
  args: unknown[]
  /** Milliseconds, or frames for a frame task. */
  period: number
  next: number
  byFrame: boolean
  repeat: boolean
  /** Tasks made during a frame begin with the next one. */
  bornAt: number
  removed: boolean
}

/**
 * The engine's timers: calls after or every so many milliseconds or frames, and calls at the end of the frame.
 * A task is known by its owner and function; asking again replaces the pending one.
 */
export class FrameTimer {
  /** Length of the last frame in milliseconds. */
  delta = 0
  /** Milliseconds since the start, as frames have counted them. */
  currTimer = 0
  currFrame = 0
  /** 0 stops the time of all tasks, 1 is normal. */
  scale = 1
  /** Gets what a task throws; the other tasks go on. */
  onError: (error: unknown) => void = (error) => {
    throw error
  }

  private tasks = new Map<Callback, Task[]>()
  private order: Task[] = []
  private later: Task[] = []

  once(delay: number, caller: unknown, callback: Callback, args: unknown[] = []): void {
    this.add(delay, caller, callback, args, false, false)
  }

  loop(delay: number, caller: unknown, callback: Callback, args: unknown[] = []): void {
    this.add(delay, caller, callback, args, false, true)
  }

  frameOnce(frames: number, caller: unknown, callback: Callback, args: unknown[] = []): void {
    this.add(frames, caller, callback, args, true, false)
  }

  frameLoop(frames: number, caller: unknown, callback: Callback, args: unknown[] = []): void {
    this.add(frames, caller, callback, args, true, true)
  }

  /** Runs once at the end of this frame, however often it is asked for; the last arguments win. */
  callLater(caller: unknown, callback: Callback, args: unknown[] = []): void {
    const known = this.later.find((task) => !task.removed && task.callback === callback && task.caller === caller)
    if (known) {
      known.args = args
      return
    }
    this.later.push(this.task(0, caller, callback, args, true, false))
  }

  /** Runs a pending `callLater` now instead of at the end of the frame. */
  runCallLater(caller: unknown, callback: Callback): void {
    const known = this.later.find((task) => !task.removed && task.callback === callback && task.caller === caller)
    if (!known) return
    known.removed = true
    this.run(known)
  }

  clear(caller: unknown, callback: Callback): void {
    for (const task of this.tasks.get(callback) ?? []) if (task.caller === caller) this.drop(task)
    for (const task of this.later) if (task.callback === callback && task.caller === caller) task.removed = true
  }

  clearAll(caller: unknown): void {
    for (const task of this.order) if (task.caller === caller) this.drop(task)
    for (const task of this.later) if (task.caller === caller) task.removed = true
  }

  /** One frame: due tasks in the order in which they were made. */
  update(delta: number): void {
    this.delta = delta * this.scale
    this.currTimer += this.delta
    this.currFrame++
    const due = this.order
    const count = due.length
    for (let index = 0; index < count; index++) {
      const task = due[index]!
      if (task.removed || task.bornAt === this.currFrame) continue
      const now = task.byFrame ? this.currFrame : this.currTimer
      if (now < task.next) continue
      if (task.repeat) {
        // At most one call a frame; a task that lags behind does not make up for lost calls.
        task.next = Math.max(task.next + task.period, now + (task.byFrame ? 1 : 0))
      } else {
        this.drop(task)
      }
      this.run(task)
    }
    let kept = 0
    for (let index = 0; index < this.order.length; index++) {
      const task = this.order[index]!
      if (!task.removed) this.order[kept++] = task
    }
    this.order.length = kept
  }

  /** The end of the frame; calls that these calls ask for run in the same round. */
  runLater(): void {
    for (let index = 0; index < this.later.length; index++) {
      const task = this.later[index]!
      if (task.removed) continue
      task.removed = true
      this.run(task)
    }
    this.later.length = 0
  }

  private add(
    period: number,
    caller: unknown,
    callback: Callback,
    args: unknown[],
    byFrame: boolean,
    repeat: boolean,
  ): void {
    for (const task of this.tasks.get(callback) ?? []) if (task.caller === caller) this.drop(task)
    const task = this.task(period, caller, callback, args, byFrame, repeat)
    const list = this.tasks.get(callback)
    if (list) list.push(task)
    else this.tasks.set(callback, [task])
    this.order.push(task)
  }

  private task(
    period: number,
    caller: unknown,
    callback: Callback,
    args: unknown[],
    byFrame: boolean,
    repeat: boolean,
  ): Task {
    const safe = Number.isFinite(period) ? Math.max(period, byFrame ? 1 : 0) : 0
    const next = (byFrame ? this.currFrame : this.currTimer) + safe
    return { caller, callback, args, period: safe, next, byFrame, repeat, bornAt: this.currFrame, removed: false }
  }

  private drop(task: Task): void {
    if (task.removed) return
    task.removed = true
    const list = this.tasks.get(task.callback)
    if (!list) return
    const rest = list.filter((other) => other !== task)
    if (rest.length) this.tasks.set(task.callback, rest)
    else this.tasks.delete(task.callback)
  }

  private run(task: Task): void {
    try {
      task.callback.apply(task.caller, task.args)
    } catch (error) {
      this.onError(error)
    }
  }
}
