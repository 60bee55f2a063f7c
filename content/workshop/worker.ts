import { mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { pathToFileURL } from 'node:url'
import { listFiles } from './files'
import type { Desk, Job, Recipe } from './recipe'

/** What the workshop sends: make this job of that recipe and put its files into a folder. */
export interface Order {
  recipe: string
  job: Job
  folder: string
  output: string
}
export interface Answer {
  files?: string[]
  error?: string
}

function deskFor(job: Job, output: string): Desk {
  const check = (path: string) => {
    if (!job.needs?.some((beginning) => path.startsWith(beginning)))
      throw new Error(`${job.name} reads ${path}, which is not among its needs`)
  }
  return {
    read(path) {
      check(path)
      return readFileSync(join(output, path))
    },
    list(beginning) {
      check(beginning)
      return listFiles(output, beginning)
    },
  }
}

async function make({ recipe, job, folder, output }: Order): Promise<Answer> {
  const module = (await import(pathToFileURL(recipe).href)) as { default: Recipe }
  const files = await module.default.make(job, deskFor(job, output))
  const names = Object.keys(files).sort()
  for (const name of names) {
    const path = join(folder, name)
    mkdirSync(dirname(path), { recursive: true })
    writeFileSync(`${path}.part`, files[name]!)
    renameSync(`${path}.part`, path)
  }
  return { files: names }
}

process.on('message', (order: Order) => {
  make(order)
    .catch((error: unknown): Answer => ({
      error: error instanceof Error ? (error.stack ?? error.message) : String(error),
    }))
    .then((answer) => process.send!(answer))
})
