import { copyFileSync, existsSync, lstatSync, mkdirSync, readdirSync, rmSync, statSync } from 'node:fs'
import { dirname, join, relative } from 'node:path'
import { pathToFileURL } from 'node:url'
import { Crew } from './Crew'
import { crewSize } from './crewSize'
import { listFiles } from './files'
import { USUAL_LIMIT, type Job, type Recipe } from './recipe'
import { Sources } from './sources'
import { hashOf, holds, readJson, writeWhole, type Hashes } from './wholeFiles'

/**
 * What the last run made, by job: the key of all that decided it, that of its own sources alone, the files, and the
 * processor's seconds that it took.
 */
interface Entry {
  key: string
  own?: string
  files: Hashes
  seconds?: number
}
type Ledger = Record<string, Entry>

/** How a whole run ended: while neither sources nor results have changed since, there is nothing to plan. */
interface Finished {
  sources: string
  results?: string
}

interface Planned {
  recipe: string
  job: Job
  sources: string[]
  key: string
  /** Of the processor, that it will take: as many as the last time, or as its recipe says. */
  seconds: number
}

const A_MOMENT = 0.3
/** Of memory, for a worker and her share of the planning. */
const WORKER_MEGABYTES = 900
/** Seconds of a run after which its own pace counts more than the pace that was expected. */
const TRUST = 10

/** Results of former sources that are kept, in case a change is taken back. */
const FORMER_RESULTS = 400

export interface Report {
  made: number
  kept: number
  errors: string[]
  /** Somebody has saved a source meanwhile: what there is now may be of the former one, and the errors, too. */
  isOutdated: boolean
  seconds: number
}

/** How far a run is: jobs, and the seconds that the rest will take. */
export interface Progress {
  done: number
  all: number
  secondsLeft: number
}

const hashAll = (sources: Sources) => sources.hashFolders(['content', 'src'], ['package-lock.json'])

/** Makes everything under "res/" from the recipes, and makes again only what its sources changed. */
export class Workshop {
  private sources: Sources
  private ledger: Ledger
  /** Names of the jobs whose entries this run wrote or took away. */
  private touched = new Set<string>()
  private ledgerFile: string
  private finishedFile: string
  private store: string
  private root: string
  private output: string
  /** Expected seconds of the work that the crew has done in this run, and of each job that it still has to do. */
  private doneWork = 0
  private openWork = new Map<string, number>()

  constructor(root: string, output = join(root, 'public')) {
    this.root = root
    this.output = output
    this.sources = new Sources(root)
    this.store = join(root, '.cache/content')
    this.ledgerFile = join(root, '.cache/workshop.json')
    this.finishedFile = join(root, '.cache/finished.json')
    this.ledger = this.readLedger()
  }

  private readLedger(): Ledger {
    return readJson<Ledger>(this.ledgerFile) ?? {}
  }

  async run(filter = '', tell: (progress: Progress) => void = () => {}): Promise<Report> {
    const start = performance.now()
    const report: Report = { made: 0, kept: 0, errors: [], isOutdated: false, seconds: 0 }
    const sources = hashAll(this.sources)
    const finished = readJson<Finished>(this.finishedFile)
    if (finished?.results && finished.sources === sources && finished.results === this.hashResults()) {
      report.kept = Object.keys(this.ledger).filter((name) => name.includes(filter)).length
    } else {
      const names = await this.makeAll(filter, report, tell)
      report.isOutdated = this.sources.wereWritten() || hashAll(new Sources(this.root)) !== sources
      if (!filter && !report.errors.length && !report.isOutdated) {
        this.clean(names)
        writeWhole(this.finishedFile, JSON.stringify({ sources, results: this.hashResults() }))
      }
      this.save()
    }
    if (filter && !report.made && !report.kept && !report.errors.length) {
      report.errors.push(`no job's name contains "${filter}"`)
    }
    report.seconds = (performance.now() - start) / 1000
    return report
  }

  /** The names of all jobs there are, also of those that the filter leaves out. */
  private async makeAll(filter: string, report: Report, tell: (progress: Progress) => void): Promise<Set<string>> {
    const size = Number(process.env.WORKSHOP_WORKERS) || crewSize(WORKER_MEGABYTES)
    const crew = new Crew(size)
    const names = new Set<string>()
    let all = 0
    const start = performance.now()
    let isPlanned = false
    const tellNow = () => {
      if (!isPlanned) return
      const open = [...this.openWork.values()].reduce((sum, seconds) => sum + seconds, 0)
      const passed = (performance.now() - start) / 1000
      const secondsLeft = (open * (passed + TRUST)) / (this.doneWork + TRUST * size)
      tell({ done: report.made + report.kept + report.errors.length, all, secondsLeft })
    }
    /** All that earlier stages have made. */
    const earlier: Hashes = {}
    const fulfilAll = (work: Planned[]) =>
      Promise.all(
        work
          .filter(({ job }) => job.name.includes(filter))
          .map(async (item) => {
            await this.fulfil(item, earlier, crew, report)
            this.openWork.delete(item.job.name)
            tellNow()
          }),
      )
    const stages = new Map<number, Planned[]>([[0, []]])
    const first: Promise<unknown>[] = []
    for await (const { stage, work } of this.plan(report)) {
      for (const { job } of work) {
        if (names.has(job.name)) report.errors.push(`two jobs are called ${job.name}`)
        names.add(job.name)
      }
      for (const { job, key, seconds } of work.filter(({ job }) => job.name.includes(filter))) {
        all++
        if (this.ledger[job.name]?.own !== key) this.openWork.set(job.name, seconds)
      }
      stages.set(stage, [...(stages.get(stage) ?? []), ...work])
      // Planning takes seconds: what needs nothing from others is made meanwhile.
      if (!stage) first.push(fulfilAll(work))
    }
    isPlanned = true
    crew.complete()
    tellNow()
    await Promise.all(first)
    for (const [stage, work] of [...stages].sort(([a], [b]) => a - b)) {
      if (stage) await fulfilAll(work)
      for (const { job } of work) Object.assign(earlier, this.ledger[job.name]?.files)
    }
    crew.close()
    return names
  }

  /** The jobs of one recipe after the other. */
  private async *plan(report: Report): AsyncGenerator<{ stage: number; work: Planned[] }> {
    const recipes = listFiles(join(this.root, 'content')).filter((name) => name.endsWith('.recipe.ts'))
    for (const recipe of recipes.map((name) => join(this.root, 'content', name))) {
      try {
        const { default: found } = (await import(pathToFileURL(recipe).href)) as { default: Recipe }
        const jobs = await found.jobs()
        const work = jobs.map((job) => {
          const seconds = this.ledger[job.name]?.seconds ?? found.seconds ?? A_MOMENT
          const sources = [relative(this.root, recipe), ...(job.sources ?? [])]
          const key = hashOf(this.sources.hash(sources) + JSON.stringify([job.data, job.uses]))
          return { recipe, job, sources, key, seconds }
        })
        yield { stage: found.stage ?? 0, work }
      } catch (error) {
        report.errors.push(
          `${relative(this.root, recipe)}: ${error instanceof Error ? (error.stack ?? error.message) : String(error)}`,
        )
      }
    }
  }

  private async fulfil(
    { recipe, job, sources, key: own, seconds: expected }: Planned,
    earlier: Hashes,
    crew: Crew,
    report: Report,
  ): Promise<void> {
    const needed = Object.keys(earlier).filter((path) => job.needs?.some((beginning) => path.startsWith(beginning)))
    const key = needed.length ? hashOf(own + needed.sort().map((path) => path + earlier[path])) : own
    const before = this.ledger[job.name]
    if (before?.key === key && holds(this.output, before.files)) {
      report.kept++
      return
    }
    const folder = join(this.store, key)
    const listing = join(folder, 'files.json')
    let files = readJson<Hashes>(listing)
    let seconds = before?.seconds
    if (!files || !holds(folder, files)) {
      const given = Object.fromEntries(needed.map((path) => [path, earlier[path]!]))
      const order = { recipe, job, folder, output: this.output, given, limit: job.limit ?? USUAL_LIMIT }
      this.openWork.set(job.name, expected)
      const answer = await crew.make(order, expected)
      this.doneWork += expected
      if (!answer.files) {
        report.errors.push(`${job.name} (${relative(this.root, recipe)}): ${answer.error}`)
        return
      }
      // Nobody knows which version of them the worker has read.
      if (this.sources.wereWritten(sources)) return
      files = answer.files
      seconds = answer.seconds
      writeWhole(listing, JSON.stringify(files))
    }
    for (const [path, hash] of Object.entries(files)) {
      // Another run may have brought it, and be reading it.
      if (!holds(this.output, { [path]: hash })) copyFileSync(join(folder, path), mkdir(join(this.output, path)))
    }
    this.ledger[job.name] = { key, own, files, seconds }
    this.touched.add(job.name)
    report.made++
  }

  /** Of all jobs' results; none when a file is not as it was made, or left over. */
  private hashResults(): string | undefined {
    const entries = Object.entries(this.ledger).sort(([a], [b]) => (a < b ? -1 : 1))
    if (this.leftovers().length || !entries.every(([, { files }]) => holds(this.output, files))) return undefined
    return hashOf(entries.map(([name, { key }]) => `${name} ${key}`).join('\n'))
  }

  /** Files among the made ones that no job has made: of jobs that are gone, and of a run that was stopped. */
  private leftovers(): string[] {
    const made = new Set(Object.values(this.ledger).flatMap(({ files }) => Object.keys(files)))
    return listFiles(this.output, 'res/').filter((path) => !made.has(path))
  }

  /** Takes away what no job of today has made, and the oldest results of sources that have changed since. */
  private clean(names: Set<string>): void {
    for (const name of Object.keys(this.ledger)) {
      if (names.has(name)) continue
      delete this.ledger[name]
      this.touched.add(name)
    }
    for (const path of this.leftovers()) rmSync(join(this.output, path), { force: true })
    // A link leads to a store that several checkouts share: what the others use is not known here.
    if (!existsSync(this.store) || lstatSync(this.store).isSymbolicLink()) return
    const used = new Set(Object.values(this.ledger).map(({ key }) => key))
    const former = readdirSync(this.store)
      .filter((key) => !used.has(key))
      .map((key) => join(this.store, key))
      // Another run may be at the same and have taken it away.
      .map((folder) => ({ folder, time: statSync(folder, { throwIfNoEntry: false })?.mtimeMs ?? 0 }))
      .sort((a, b) => b.time - a.time)
    for (const { folder } of former.slice(FORMER_RESULTS)) rmSync(folder, { recursive: true, force: true })
  }

  private save(): void {
    // Another run may have finished other jobs meanwhile: only what this run touched is replaced.
    const current = this.readLedger()
    for (const name of this.touched) {
      const entry = this.ledger[name]
      if (entry) current[name] = entry
      else delete current[name]
    }
    writeWhole(this.ledgerFile, JSON.stringify(current))
  }
}

function mkdir(file: string): string {
  mkdirSync(dirname(file), { recursive: true })
  return file
}
