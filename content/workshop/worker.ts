import { mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { pathToFileURL } from 'node:url'
import { Worker } from 'node:worker_threads'
import { noteOf } from './noteOf'
import type { Desk, Job, Recipe } from './recipe'
import { claim, listingOf, release } from './claim'
import { begin } from './uses'

/** What the workshop sends: make this job of that recipe and put its files into a folder. */
export interface Order {
  recipe: string
  job: Job
  folder: string
  output: string
  /** Files of earlier stages that the job may read. */
  given: string[]
  /** Seconds of the processor that it may take. */
  limit: number
}
export interface Answer {
  /** Of the processor: the same on a busy machine. */
  seconds?: number
  error?: string
}

function deskFor({ job, output, given }: Order): Desk {
  const known = new Set(given)
  return {
    read(path) {
      if (known.has(path)) return readFileSync(join(output, path))
      const needed = job.needs?.some((beginning) => path.startsWith(beginning))
      throw new Error(
        needed ? `no earlier stage has made ${path}` : `${job.name} reads ${path}, which is not among its needs`,
      )
    },
    list(beginning) {
      if (!job.needs?.some((need) => beginning.startsWith(need)))
        throw new Error(`${job.name} lists ${beginning}, which is not among its needs`)
      return given.filter((path) => path.startsWith(beginning))
    },
  }
}

async function make(order: Order): Promise<Answer> {
  const { recipe, job, folder } = order
  const start = process.cpuUsage()
  begin(job)
  const module = (await import(pathToFileURL(recipe).href)) as { default: Recipe }
  const files = await module.default.make(job, deskFor(order))
  const names = Object.keys(files).sort()
  for (const name of names) {
    const path = join(folder, name)
    mkdirSync(dirname(path), { recursive: true })
    const part = `${path}.${process.pid}.part`
    writeFileSync(part, files[name]!)
    renameSync(part, path)
  }
  writeFileSync(listingOf(folder), JSON.stringify(names))
  const { user, system } = process.cpuUsage(start)
  return { seconds: (user + system) / 1e6 }
}

const watch = new Worker(new URL('watch.mjs', import.meta.url), { execArgv: [] })
// It does not keep a process whose workshop is gone.
watch.unref()
const watching = new Promise((done) => watch.once('message', done))

process.on('message', async (order: Order) => {
  await watching
  if (!(await claim(order.folder))) return void process.send!({})
  watch.postMessage({ limit: order.limit, note: noteOf(process.pid) })
  make(order)
    .catch((error: unknown): Answer => ({
      error: error instanceof Error ? (error.stack ?? error.message) : String(error),
    }))
    .then((answer) => {
      release(order.folder)
      watch.postMessage({})
      process.send!(answer)
    })
})
