import { readFileSync, renameSync, writeFileSync } from 'node:fs'
import { workerData } from 'node:worker_threads'
import { gunzipSync, inflateSync } from 'node:zlib'
import { gzipAsync, zlibAsync } from '@gfx/zopfli'

const { jobs, next, way } = workerData
const isGzipped = (file) => file[0] === 0x1f

for (let at; (at = Atomics.add(next, 0, 1)) < jobs.length;) {
  const { file, tight } = jobs[at]
  const old = readFileSync(file)
  // Of two equal files each has its own.
  const part = `${tight}.${at}`
  writeFileSync(part, await (isGzipped(old) ? gzipAsync(gunzipSync(old), way) : zlibAsync(inflateSync(old), way)))
  renameSync(part, tight)
}
