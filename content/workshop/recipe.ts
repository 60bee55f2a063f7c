/** Seconds that a job may take when it says nothing else. */
export const USUAL_LIMIT = 60

/** One piece of work of the workshop: the smallest thing that is made again when its sources change. */
export interface Job<T = unknown> {
  /** Unique in the whole workshop, for example "clothes/princess"; names the job in errors and in the cache. */
  name: string
  /** Plain JSON that `make` needs. */
  data: T
  /**
   * Files besides the recipe's own static imports that decide the result, as paths from the project's root.
   * A TypeScript file counts together with all that it imports, so `make` may import it dynamically.
   */
  sources?: string[]
  /** Values that `make` looks up by these names, such as the themes of outfit sets; they decide the result as `data` does. */
  uses?: Record<string, unknown>
  /** Beginnings of paths under "res/" that an earlier stage made and this job reads: "res/cfg/", "res/ui/kit.json". */
  needs?: string[]
  /** Seconds of the processor after which the job counts as hanging. */
  limit?: number
}

/** Finished files by their path in the game ("res/ui/PanelMain.json"). */
export type Files = Record<string, Uint8Array | string>

/** What a job can see of earlier stages. */
export interface Desk {
  /** A file that an earlier stage made; it must lie under one of the job's `needs`. */
  read(path: string): Buffer
  /** Paths of all files under a beginning that the job `needs`. */
  list(beginning: string): string[]
}

/** The default export of every "*.recipe.ts" below content/. */
export interface Recipe<T = unknown> {
  /** 0 when absent. A later stage starts when the earlier ones are done, and may read their files. */
  stage?: number
  /** Seconds that one job takes about, if it is more than a moment: the first run knows no better. */
  seconds?: number
  /** Lists the work; cheap, since it runs on every start. */
  jobs(): Job<T>[] | Promise<Job<T>[]>
  /** Does one job, in a process of its own. The same sources must give the same bytes. */
  make(job: Job<T>, desk: Desk): Files | Promise<Files>
}
