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
const MEMORY = ['--single-threaded-gc', '--max-semi-space-size=64']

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

  constructor(size: number) {
    this.size = size
  }

  make(order: Order, seconds: number): Promise<Answer> {
    return new Promise((done) => {
      this.waiting.push({ order, seconds, done })
      this.assign()
    })
  }

  close(): void {
    for (const worker of this.all.keys()) worker.kill()
  }

  private assign(): void {
    while (this.waiting.length && (this.idle.length || this.all.size < this.size)) {
      const worker = this.idle.pop() ?? this.hire()
      const task = this.choose(this.all.get(worker)!)
      this.waiting.splice(this.waiting.indexOf(task), 1)
      this.all.set(worker, task.order.recipe)
      this.run(worker, task)
    }
  }

  /**
   * The longest job of the recipe that a worker has read and whose code already runs fast. When that is done, she goes
   * where most is left for each. What is so long that it would be left for the end, when the others have nothing to do,
   * comes before all.
   */
  private choose(known: string): Task {
    this.waiting.sort((a, b) => b.seconds - a.seconds)
    const left = new Map<string, number>()
    let all = 0
    for (const { order, seconds } of this.waiting) {
      left.set(order.recipe, (left.get(order.recipe) ?? 0) + seconds)
      all += seconds
    }
    const first = this.waiting[0]!
    if (first.seconds > all / this.size / 2) return first
    const others = [...this.all.values()]
    const share = (recipe: string) => left.get(recipe)! / (1 + others.filter((one) => one === recipe).length)
    const recipe = left.has(known) ? known : [...left.keys()].reduce((a, b) => (share(b) > share(a) ? b : a))
    return this.waiting.find(({ order }) => order.recipe === recipe)!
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
