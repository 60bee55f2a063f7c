import { spawn } from 'node:child_process'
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
  const { made, kept, errors, isOutdated, seconds } = await workshop.run(filter, tell)
  endProgress()
  if (isOutdated) {
    console.log('content: its sources have changed meanwhile, looking once more')
    return makeContentAnew(filter)
  }
  for (const error of errors) console.error(`\n✗ ${error}`)
  console.log(`content: ${made} made, ${kept} unchanged, ${errors.length} failed, ${seconds.toFixed(1)} s`)
  return errors.length === 0
}

/** In a process of its own, since this one keeps the recipes as it first read them. */
export function makeContentAnew(filter = ''): Promise<boolean> {
  const script = fileURLToPath(import.meta.url)
  return new Promise((done) =>
    spawn(process.execPath, ['--import', 'tsx', script, filter], { stdio: 'inherit' }).on('close', (code) =>
      done(code === 0),
    ),
  )
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  process.exitCode = (await makeContent(process.argv[2])) ? 0 : 1
}
