import { once } from 'node:events'
import { copyFileSync, existsSync, mkdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { Worker } from 'node:worker_threads'
import { crewSize } from '../../content/workshop/crewSize'
import { PACKED } from '../../src/engine/loader/packed'
import { endProgress, showProgress } from '../progress'
import { hashOf } from './markVersions'

/** All files together take a minute. */
const CACHE = '.cache/repacked'
/** More trials would win next to nothing. */
const WAY = { numiterations: 5 }
/** Of memory, for the largest script. */
const WORKER_MEGABYTES = 80

/** Deflates gzip and zlib files and packed texts anew in fewer bytes, which are read as before. */
export async function repack(files: string[]): Promise<void> {
  mkdirSync(CACHE, { recursive: true })
  const all = files.map((file) => ({ file, tight: join(CACHE, hashOf(readFileSync(file))) }))
  const jobs = all.filter(({ tight }) => !existsSync(tight))
  /** The place of the first job that no worker has taken. */
  const next = new Int32Array(new SharedArrayBuffer(4))
  // Each worker that finds no job left has counted on.
  const tell = () => showProgress(`packing tighter: ${Math.min(next[0]!, jobs.length)} of ${jobs.length} files`)
  const telling = setInterval(tell, 500)
  const workerData = { jobs, next, way: WAY, textHead: PACKED }
  const crew = Array.from({ length: Math.min(jobs.length, crewSize(WORKER_MEGABYTES)) }, () =>
    once(new Worker(new URL('repackWorker.js', import.meta.url), { workerData }), 'exit'),
  )
  await Promise.all(crew).finally(() => clearInterval(telling))
  endProgress()
  for (const { file, tight } of all) copyFileSync(tight, file)
}
