import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'

/** In a job's folder, written last: the names of the files that it has made. */
export const listingOf = (folder: string) => join(folder, 'files.json')
const claimOf = (folder: string) => join(folder, 'maker.txt')

export const release = (folder: string) => rmSync(claimOf(folder), { force: true })

/** 0 when nobody is at it; whoever was may have finished a moment ago. */
function makerIn(file: string): number {
  try {
    return Number(readFileSync(file, 'utf8'))
  } catch {
    return 0
  }
}

function isAlive(pid: number): boolean {
  try {
    return pid !== process.pid && process.kill(pid, 0)
  } catch {
    return false
  }
}

/** Of several runs that share a store only one does a job: false when another has done it meanwhile. */
export async function claim(folder: string): Promise<boolean> {
  const file = claimOf(folder)
  mkdirSync(folder, { recursive: true })
  while (!existsSync(listingOf(folder))) {
    const maker = makerIn(file)
    if (!maker || !isAlive(maker)) {
      writeFileSync(file, String(process.pid))
      return true
    }
    await wait(200)
  }
  return false
}
