import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'
import { Worker } from 'node:worker_threads'
import { noteOf } from './noteOf'
import type { Desk, Job, Recipe } from './recipe'
import { begin } from './uses'
import { hashOf, writeWhole, type Hashes } from './wholeFiles'

/** What the workshop sends: make this job of that recipe and put its files into a folder. */
export interface Order {
  recipe: string
  job: Job
  folder: string
  output: string
  /** Files of earlier stages that the job may read. */
  given: Hashes
  /** Seconds of the processor that it may take. */
  limit: number
}
export interface Answer {
  /** What lies in the folder now. */
  files?: Hashes
  /** Of the processor: the same on a busy machine. */
  seconds?: number
  error?: string
}

function deskFor({ job, output, given }: Order): Desk {
  return {
    read(path) {
      if (path in given) {
        const file = readFileSync(join(output, path))
        if (hashOf(file) === given[path]) return file
        throw new Error(`${path} is no longer as an earlier stage has made it`)
      }
      const needed = job.needs?.some((beginning) => path.startsWith(beginning))
      throw new Error(
        needed ? `no earlier stage has made ${path}` : `${job.name} reads ${path}, which is not among its needs`,
      )
    },
    list(beginning) {
      if (!job.needs?.some((need) => beginning.startsWith(need)))
        throw new Error(`${job.name} lists ${beginning}, which is not among its needs`)
      return Object.keys(given).filter((path) => path.startsWith(beginning))
    },
  }
}

async function make(order: Order): Promise<Answer> {
  const { recipe, job, folder } = order
  const start = process.cpuUsage()
  begin(job)
  const module = (await import(pathToFileURL(recipe).href)) as { default: Recipe }
  const files: Hashes = {}
  for (const [path, data] of Object.entries(await module.default.make(job, deskFor(order)))) {
    writeWhole(join(folder, path), data)
    files[path] = hashOf(data)
  }
  const { user, system } = process.cpuUsage(start)
  return { files, seconds: (user + system) / 1e6 }
}

const watch = new Worker(new URL('watch.mjs', import.meta.url), { execArgv: [] })
// It does not keep a process whose workshop is gone.
watch.unref()
const watching = new Promise((done) => watch.once('message', done))

process.on('message', async (order: Order) => {
  await watching
  watch.postMessage({ limit: order.limit, note: noteOf(process.pid) })
  make(order)
    .catch((error: unknown): Answer => ({
      error: error instanceof Error ? (error.stack ?? error.message) : String(error),
    }))
    .then((answer) => {
      watch.postMessage({})
      process.send!(answer)
    })
})
