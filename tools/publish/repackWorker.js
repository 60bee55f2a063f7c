import { readFileSync, renameSync, writeFileSync } from 'node:fs'
import { workerData } from 'node:worker_threads'
import { gunzipSync, inflateRawSync, inflateSync } from 'node:zlib'
import { deflateAsync, gzipAsync, zlibAsync } from '@gfx/zopfli'

const { jobs, next, way, textHead } = workerData

function tighten(old) {
  if (old[0] === 0x1f) return gzipAsync(gunzipSync(old), way)
  if (old[0] !== 0) return zlibAsync(inflateSync(old), way)
  const text = deflateAsync(inflateRawSync(old.subarray(textHead.length)), way)
  return text.then((packed) => Buffer.concat([textHead, packed]))
}

for (let at; (at = Atomics.add(next, 0, 1)) < jobs.length;) {
  const { file, tight } = jobs[at]
  // Of two equal files each has its own.
  const part = `${tight}.${at}`
  writeFileSync(part, await tighten(readFileSync(file)))
  renameSync(part, tight)
}
