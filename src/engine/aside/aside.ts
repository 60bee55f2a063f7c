import { doJob, type Jobs, type ResultOf } from './jobs'
import { inSlices } from './steps'
import type { Answer, Order } from './worker'

/** Milliseconds that work waits at most for a worker that has been called and says nothing. */
const PATIENCE = 1000

let worker: Worker | undefined
let isReady = false
/** Settles when the worker is there, or when nobody should wait for it any longer. */
let called: Promise<void> | undefined
let lastId = 0
let jobsLeft = 0
const waiting = new Map<number, (answer: Answer) => void>()

/** Calls a worker. Where none may be made or none answers, the page does all by itself, in short slices. */
export function startWorker(): void {
  called = new Promise((settle) => {
    try {
      worker = new Worker(new URL('./worker.ts', import.meta.url), { type: 'module' })
    } catch {
      return settle()
    }
    setTimeout(settle, PATIENCE)
    worker.onmessage = ({ data }: MessageEvent<Answer | 'ready'>) => {
      if (data !== 'ready') return take(data)
      isReady = true
      settle()
    }
    worker.onerror = () => {
      isReady = false
      settle()
      for (const id of waiting.keys()) take({ id })
    }
  })
}

function take(answer: Answer): void {
  waiting.get(answer.id)?.(answer)
  waiting.delete(answer.id)
}

function hand(order: Order): Promise<Answer> {
  return new Promise((done) => {
    waiting.set(order.id, done)
    worker!.postMessage(order)
  })
}

/** Does a job without holding up frames. What has failed beside the page is tried in it, and fails as it would there. */
export async function aside<Name extends keyof Jobs>(name: Name, ...given: Parameters<Jobs[Name]>) {
  jobsLeft++
  return carryOut(name, given).finally(() => jobsLeft--)
}

async function carryOut<Name extends keyof Jobs>(name: Name, given: Parameters<Jobs[Name]>) {
  await called
  if (isReady) {
    const { result } = await hand({ id: ++lastId, name, given })
    if (result !== undefined) return result as ResultOf<Name>
  }
  return (await doJob(name, given, inSlices)) as ResultOf<Name>
}

export const isAsideBusy = (): boolean => jobsLeft > 0
