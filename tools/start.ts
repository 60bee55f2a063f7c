import { watch } from 'node:fs'
import { basename } from 'node:path'
import { createServer } from 'vite'
import { TUNED } from '../content/tuned/tuning'
import { makeContent, makeContentAnew } from './content'
import { startSaveServer } from './saveServer/startSaveServer'

/** Milliseconds: an editor writes a file in several steps. */
const CALM = 200

await makeContent()
const starting = createServer({ server: { port: 5173, host: process.env.HOST ?? 'localhost' } })

let work: Promise<unknown> = Promise.resolve()
let waiting: NodeJS.Timeout | undefined
let reloads = false
watch('content', { recursive: true }, (_kind, file) => {
  // The page has what its editors save, and they stay open.
  reloads ||= basename(file ?? '') !== basename(TUNED)
  clearTimeout(waiting)
  waiting = setTimeout(() => {
    work = work.then(() => makeContentAnew())
    if (reloads) work = work.then(async () => (await starting).ws.send({ type: 'full-reload' }))
    reloads = false
  }, CALM)
})

const server = await starting
await server.listen()
server.printUrls()

const { local, network } = server.resolvedUrls!
await startSaveServer({ origins: [...local, ...network].map((url) => new URL(url).origin) }).catch((error: Error) =>
  console.warn(`The editors cannot save: ${error.message}`),
)
