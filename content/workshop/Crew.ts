import { fork, type ChildProcess } from 'node:child_process'
import { fileURLToPath } from 'node:url'
import type { Answer, Order } from './worker'

interface Task {
  order: Order
  limit: number
  done: (answer: Answer) => void
}

/**
 * Worker processes that take the next job when free. Processes, not threads: a drawing library that aborts,
 * or a source that loops for ever, takes down one job and not the workshop.
 */
export class Crew {
  private waiting: Task[] = []
  private idle: ChildProcess[] = []
  private all = new Set<ChildProcess>()
  private size: number

  constructor(size: number) {
    this.size = size
  }

  make(order: Order, limit: number): Promise<Answer> {
    return new Promise((done) => {
      this.waiting.push({ order, limit, done })
      this.assign()
    })
  }

  close(): void {
    for (const worker of this.all) worker.kill()
  }

  private assign(): void {
    while (this.waiting.length && (this.idle.length || this.all.size < this.size)) {
      this.run(this.idle.pop() ?? this.hire(), this.waiting.shift()!)
    }
  }

  private hire(): ChildProcess {
    const file = fileURLToPath(new URL('./worker.ts', import.meta.url))
    const worker = fork(file, { execArgv: ['--import', 'tsx'], serialization: 'advanced' })
    this.all.add(worker)
    worker.once('exit', () => {
      this.all.delete(worker)
      this.idle = this.idle.filter((other) => other !== worker)
    })
    return worker
  }

  private run(worker: ChildProcess, task: Task): void {
    const finish = (answer: Answer, reusable: boolean) => {
      clearTimeout(clock)
      worker.removeListener('message', onAnswer)
      worker.removeListener('exit', onExit)
      if (reusable) this.idle.push(worker)
      else this.all.delete(worker)
      task.done(answer)
      this.assign()
    }
    const onAnswer = (answer: Answer) => finish(answer, true)
    const onExit = (code: number | null, signal: string | null) =>
      finish({ error: `its process ended (${signal ?? `code ${code}`}) before the job was done` }, false)
    const clock = setTimeout(() => {
      worker.removeListener('exit', onExit)
      worker.kill('SIGKILL')
      finish({ error: `not done after ${task.limit} seconds` }, false)
    }, task.limit * 1000)
    worker.on('message', onAnswer)
    worker.on('exit', onExit)
    worker.send(task.order)
  }
}
