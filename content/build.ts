import { fileURLToPath } from 'node:url'
import { Workshop } from './workshop/Workshop'

const workshop = new Workshop(fileURLToPath(new URL('..', import.meta.url)))
const report = await workshop.run(process.argv[2])
for (const error of report.errors) console.error(`\n✗ ${error}`)
console.log(
  `content: ${report.made} made, ${report.kept} unchanged, ${report.errors.length} failed, ${report.seconds.toFixed(1)} s`,
)
process.exitCode = report.errors.length ? 1 : 0
