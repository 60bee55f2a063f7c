import { fork, type ChildProcess } from 'node:child_process'
import { existsSync, readFileSync, rmSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { noteOf } from './noteOf'
import type { Answer, Order } from './worker'

interface Task {
  order: Order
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

  /** Hires everybody, to read the recipes while the work is still being planned: reading takes seconds. */
  prepare(recipes: string[]): void {
    while (this.all.size < this.size) this.idle.push(this.hire(recipes))
  }

  make(order: Order): Promise<Answer> {
    return new Promise((done) => {
      this.waiting.push({ order, done })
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

  private hire(recipes: string[] = []): ChildProcess {
    const file = fileURLToPath(new URL('./worker.ts', import.meta.url))
    const worker = fork(file, recipes, { execArgv: ['--import', 'tsx'], serialization: 'advanced' })
    this.all.add(worker)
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
