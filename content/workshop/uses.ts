import type { Job } from './recipe'

/** The job that this process is making, if it is a worker. */
let current: Job | undefined

export function begin(job: Job): void {
  current = job
}

/** Throws when the job that is being made looks up something that does not count among what decides its result. */
export function checkUse(name: string, value: unknown): void {
  if (!current) return
  const { uses = {} } = current
  if (!(name in uses)) throw new Error(`"${name}" is not among the job's "uses"`)
  if (JSON.stringify(value) !== JSON.stringify(uses[name])) throw new Error(`"${name}" has changed meanwhile`)
}
