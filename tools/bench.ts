import serve from '../tests/journeys/kit/serve'
import { measureDownload } from './bench/download'
import { areAllKept, asJson, asTable } from './bench/figures'
import { measureFrames } from './bench/frames'
import { measureMemory } from './bench/memory'
import { measureOpenings } from './bench/openings'
import { makeContent } from './content'

const PARTS = { download: measureDownload, openings: measureOpenings, frames: measureFrames, memory: measureMemory }

const wantsJson = process.argv.includes('--json')
// What is told on the way must not stand before the object.
if (wantsJson) console.log = console.error
const all = Object.entries(PARTS)
const named = all.filter(([name]) => process.argv.includes(name))

if (!(await makeContent())) process.exit(1)
const stopServer = await serve()
for (const [name, measure] of named.length ? named : all) {
  console.log(`Measuring ${name} ...`)
  await measure()
}
await stopServer()
process.stdout.write(`${wantsJson ? asJson() : asTable()}\n`, () => process.exit(areAllKept() ? 0 : 1))
