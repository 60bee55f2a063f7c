import { fork, type ChildProcess } from 'node:child_process'
import { existsSync, readFileSync, rmSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { noteOf } from './noteOf'
import type { Answer, Order } from './worker'

interface Task {
  order: Order
  /** That it will take about. */
  seconds: number
  done: (answer: Answer) => void
}

/**
 * All cores are busy with jobs, so nothing is gained by collecting garbage on several; and the more room young things
 * have, the more of them are gone before anybody looks.
 */
const MEMORY = ['--single-threaded-gc', '--max-semi-space-size=32']

/** Seconds that a worker needs to read a recipe, and until its code runs fast. */
const READING = 3
/** Seconds of work for each that make it worth joining others at a recipe while further ones are still to come. */
const WORTH_JOINING = 12

/**
 * Worker processes that take the next job when free. Processes, not threads: a drawing library that aborts,
 * or a source that loops for ever, takes down one job and not the workshop.
 */
export class Crew {
  private waiting: Task[] = []
  private idle: ChildProcess[] = []
  /** Everybody, with the recipe that each knows best. */
  private all = new Map<ChildProcess, string>()
  private size: number
  private isComplete = false
  private isDue = false

  constructor(size: number) {
    this.size = size
  }

  make(order: Order, seconds: number): Promise<Answer> {
    return new Promise((done) => {
      // Work comes in heaps: it is given out when all of a heap is there to choose from.
      this.waiting.push({ order, seconds, done })
      if (this.isDue) return
      this.isDue = true
      setImmediate(() => {
        this.isDue = false
        this.assign()
      })
    })
  }

  /** Tells that no further recipes are to come: whoever waited for one helps the others. */
  complete(): void {
    this.isComplete = true
    this.assign()
  }

  close(): void {
    for (const worker of this.all.keys()) worker.kill()
  }

  private assign(): void {
    for (const worker of this.idle.slice()) {
      const task = this.choose(this.all.get(worker)!)
      if (!task) continue
      this.idle.splice(this.idle.indexOf(worker), 1)
      this.run(worker, task)
    }
    while (this.all.size < this.size) {
      const task = this.choose()
      if (!task) break
      this.run(this.hire(), task)
    }
  }

  /**
   * The longest job of the recipe that a worker knows. When that is done, she goes where most is left for each, unless
   * the others there are done before she has read the recipe. What is so long that it would be left for the end, when
   * the others have nothing to do, comes before all.
   */
  private choose(known?: string): Task | undefined {
    this.waiting.sort((a, b) => b.seconds - a.seconds)
    const left = new Map<string, number>()
    let all = 0
    for (const { order, seconds } of this.waiting) {
      left.set(order.recipe, (left.get(order.recipe) ?? 0) + seconds)
      all += seconds
    }
    const first = this.waiting[0]
    if (this.isComplete && first && first.seconds > Math.max(READING, all / this.size / 2)) return first
    let recipe = known
    if (!recipe || !left.has(recipe)) {
      let most = 0
      for (const [one, seconds] of left) {
        const busy = [...this.all].filter(([worker, its]) => its === one && !this.idle.includes(worker)).length
        const share = seconds / (busy + 1)
        if (busy && (this.isComplete ? seconds / busy < READING : share < WORTH_JOINING)) continue
        if (share <= most) continue
        recipe = one
        most = share
      }
    }
    return this.waiting.find(({ order }) => order.recipe === recipe)
  }

  private hire(): ChildProcess {
    const file = fileURLToPath(new URL('./worker.ts', import.meta.url))
    const worker = fork(file, { execArgv: [...MEMORY, '--import', 'tsx'], serialization: 'advanced' })
    this.all.set(worker, '')
    worker.once('exit', () => {
      this.all.delete(worker)
      this.idle = this.idle.filter((other) => other !== worker)
    })
    return worker
  }

  private run(worker: ChildProcess, task: Task): void {
    this.waiting.splice(this.waiting.indexOf(task), 1)
    this.all.set(worker, task.order.recipe)
    const finish = (answer: Answer, reusable: boolean) => {
      worker.removeListener('message', onAnswer)
      worker.removeListener('exit', onExit)
      if (reusable) this.idle.push(worker)
      else this.all.delete(worker)
      task.done(answer)
      this.assign()
    }
    const onAnswer = (answer: Answer) => finish(answer, true)
    const onExit = (code: number | null, signal: string | null) => {
      const place = takeNote(worker.pid!)
      const error =
        place === undefined
          ? `its process ended (${signal ?? `code ${code}`}) before the job was done`
          : `not done after ${task.order.limit} seconds${place && `, busy at ${place}`}`
      finish({ error }, false)
    }
    worker.on('message', onAnswer)
    worker.on('exit', onExit)
    worker.send(task.order)
  }
}

/** What the watch of a worker has left when it ended the process: the place where that was busy, if it was. */
function takeNote(pid: number): string | undefined {
  const note = noteOf(pid)
  if (!existsSync(note)) return undefined
  const place = readFileSync(note, 'utf8')
  rmSync(note)
  return place
}
