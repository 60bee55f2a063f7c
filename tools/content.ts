import { fileURLToPath } from 'node:url'
import { Workshop } from '../content/workshop/Workshop'

/** Makes what is missing or old under public/ and tells of each failure; false when something failed. */
export async function makeContent(filter?: string): Promise<boolean> {
  const workshop = new Workshop(fileURLToPath(new URL('..', import.meta.url)))
  const { made, kept, errors, seconds } = await workshop.run(filter)
  for (const error of errors) console.error(`\n✗ ${error}`)
  console.log(`content: ${made} made, ${kept} unchanged, ${errors.length} failed, ${seconds.toFixed(1)} s`)
  return errors.length === 0
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  process.exitCode = (await makeContent(process.argv[2])) ? 0 : 1
}
