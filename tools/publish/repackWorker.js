import { readFileSync, renameSync, writeFileSync } from 'node:fs'
import { workerData } from 'node:worker_threads'
import { gunzipSync, inflateRawSync, inflateSync } from 'node:zlib'
import { deflateAsync, gzipAsync, zlibAsync } from '@gfx/zopfli'

const { jobs, next, way } = workerData
/** Before the content of a packed text. */
const HEAD = 4

function tighten(old) {
  if (old[0] === 0x1f) return gzipAsync(gunzipSync(old), way)
  if (old[0] !== 0) return zlibAsync(inflateSync(old), way)
  const text = deflateAsync(inflateRawSync(old.subarray(HEAD)), way)
  return text.then((packed) => Buffer.concat([old.subarray(0, HEAD), packed]))
}

for (let at; (at = Atomics.add(next, 0, 1)) < jobs.length;) {
  const { file, tight } = jobs[at]
  // Of two equal files each has its own.
  const part = `${tight}.${at}`
  writeFileSync(part, await tighten(readFileSync(file)))
  renameSync(part, tight)
}
