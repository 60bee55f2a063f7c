import { fileURLToPath } from 'node:url'
import { Workshop, type Progress } from '../content/workshop/Workshop'
import { endProgress, showProgress } from './progress'

function tell({ done, all, secondsLeft }: Progress): void {
  showProgress(`content: ${done} of ${all} made, about ${Math.ceil(secondsLeft)} s left`)
}

/** Makes what is missing or old under public/ and tells of each failure; false when something failed. */
export async function makeContent(filter?: string): Promise<boolean> {
  showProgress('content: looking for what is to be made')
  const workshop = new Workshop(fileURLToPath(new URL('..', import.meta.url)))
  const { made, kept, errors, seconds } = await workshop.run(filter, tell)
  endProgress()
  for (const error of errors) console.error(`\n✗ ${error}`)
  console.log(`content: ${made} made, ${kept} unchanged, ${errors.length} failed, ${seconds.toFixed(1)} s`)
  return errors.length === 0
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  process.exitCode = (await makeContent(process.argv[2])) ? 0 : 1
}
