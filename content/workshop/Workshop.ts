import { createHash } from 'node:crypto'
import { copyFileSync, existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { availableParallelism } from 'node:os'
import { dirname, join, relative } from 'node:path'
import { pathToFileURL } from 'node:url'
import { Crew } from './Crew'
import { listFiles } from './files'
import type { Job, Recipe } from './recipe'
import { Sources } from './sources'

/** What the last run made, by job: the key of its sources and the files with their hashes. */
interface Entry {
  key: string
  files: Record<string, string>
}
type Ledger = Record<string, Entry>

interface Planned {
  recipe: string
  job: Job
  key: string
}

export interface Report {
  made: number
  kept: number
  errors: string[]
  seconds: number
}

const hashOf = (data: Buffer | string) => createHash('sha1').update(data).digest('hex')

/** Makes everything under "res/" from the recipes, and makes again only what its sources changed. */
export class Workshop {
  private sources: Sources
  private ledger: Ledger
  /** Names of the jobs whose entries this run wrote or took away. */
  private touched = new Set<string>()
  private ledgerFile: string
  private store: string
  private root: string
  private output: string

  constructor(root: string, output = join(root, 'public')) {
    this.root = root
    this.output = output
    this.sources = new Sources(root)
    this.store = join(root, '.cache/content')
    this.ledgerFile = join(root, '.cache/workshop.json')
    this.ledger = this.readLedger()
  }

  private readLedger(): Ledger {
    return existsSync(this.ledgerFile) ? (JSON.parse(readFileSync(this.ledgerFile, 'utf8')) as Ledger) : {}
  }

  async run(filter = ''): Promise<Report> {
    const start = performance.now()
    const report: Report = { made: 0, kept: 0, errors: [], seconds: 0 }
    const crew = new Crew(Number(process.env.WORKSHOP_WORKERS) || availableParallelism())
    const stages = await this.plan(report)
    const names = new Set<string>()
    for (const stage of [...stages.keys()].sort((a, b) => a - b)) {
      const work = stages.get(stage)!
      for (const { job } of work) {
        if (names.has(job.name)) report.errors.push(`two jobs are called ${job.name}`)
        names.add(job.name)
      }
      const chosen = work.filter(({ job }) => job.name.includes(filter))
      await Promise.all(chosen.map((item) => this.fulfil(this.withNeeds(item), crew, report)))
    }
    if (!filter && !report.errors.length) this.clean(names)
    crew.close()
    this.save()
    report.seconds = (performance.now() - start) / 1000
    return report
  }

  private async plan(report: Report): Promise<Map<number, Planned[]>> {
    const stages = new Map<number, Planned[]>()
    for (const file of listFiles(join(this.root, 'content')).filter((name) => name.endsWith('.recipe.ts'))) {
      const recipe = join(this.root, 'content', file)
      try {
        const module = (await import(pathToFileURL(recipe).href)) as { default: Recipe }
        const stage = module.default.stage ?? 0
        const list = stages.get(stage) ?? []
        stages.set(stage, list)
        for (const job of await module.default.jobs()) {
          const sources = this.sources.hash([relative(this.root, recipe), ...(job.sources ?? [])])
          list.push({ recipe, job, key: hashOf(sources + JSON.stringify(job.data ?? null)) })
        }
      } catch (error) {
        report.errors.push(
          `content/${file}: ${error instanceof Error ? (error.stack ?? error.message) : String(error)}`,
        )
      }
    }
    return stages
  }

  /** The key also follows the files of earlier stages that the job reads. */
  private withNeeds(item: Planned): Planned {
    if (!item.job.needs?.length) return item
    const sum = createHash('sha1').update(item.key)
    for (const record of Object.values(this.ledger)) {
      for (const [path, hash] of Object.entries(record.files)) {
        if (item.job.needs.some((beginning) => path.startsWith(beginning))) sum.update(path).update(hash)
      }
    }
    return { ...item, key: sum.digest('hex') }
  }

  private async fulfil({ recipe, job, key }: Planned, crew: Crew, report: Report): Promise<void> {
    const before = this.ledger[job.name]
    if (before?.key === key && Object.keys(before.files).every((path) => existsSync(join(this.output, path)))) {
      report.kept++
      return
    }
    const folder = join(this.store, key)
    const listing = join(folder, 'files.json')
    if (!existsSync(listing)) {
      const answer = await crew.make({ recipe, job, folder, output: this.output }, job.limit ?? 60)
      if (answer.error) {
        report.errors.push(`${job.name} (${relative(this.root, recipe)}): ${answer.error}`)
        return
      }
      writeFileSync(mkdir(listing), JSON.stringify(answer.files))
    }
    const files: Record<string, string> = {}
    for (const path of JSON.parse(readFileSync(listing, 'utf8')) as string[]) {
      const made = join(folder, path)
      files[path] = hashOf(readFileSync(made))
      copyFileSync(made, mkdir(join(this.output, path)))
    }
    for (const path of Object.keys(before?.files ?? {})) if (!(path in files)) this.remove(path, job.name)
    this.ledger[job.name] = { key, files }
    this.touched.add(job.name)
    report.made++
  }

  /** Takes away what jobs that no longer exist had made. */
  private clean(names: Set<string>): void {
    for (const name of Object.keys(this.ledger)) {
      if (names.has(name)) continue
      for (const path of Object.keys(this.ledger[name]!.files)) this.remove(path, name)
      delete this.ledger[name]
      this.touched.add(name)
    }
  }

  private remove(path: string, owner: string): void {
    const taken = Object.entries(this.ledger).some(([name, record]) => name !== owner && path in record.files)
    if (!taken) rmSync(join(this.output, path), { force: true })
  }

  private save(): void {
    // Another run may have finished other jobs meanwhile: only what this run touched is replaced.
    const current = this.readLedger()
    for (const name of this.touched) {
      const entry = this.ledger[name]
      if (entry) current[name] = entry
      else delete current[name]
    }
    writeFileSync(mkdir(this.ledgerFile), JSON.stringify(current))
  }
}

function mkdir(file: string): string {
  mkdirSync(dirname(file), { recursive: true })
  return file
}
