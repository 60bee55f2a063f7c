import { availableParallelism, totalmem } from 'node:os'

/** The work must go on where little is free. */
const LEAST = 2

/** How many workers there may be at once: one for each core, as long as there is memory for so many. */
export function crewSize(megabytesEach: number): number {
  // macOS counts as taken what it would give back at once.
  const free = process.platform === 'darwin' ? totalmem() / 2 : process.availableMemory()
  return Math.min(availableParallelism(), Math.max(LEAST, Math.floor(free / 2 ** 20 / megabytesEach)))
}
