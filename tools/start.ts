import { spawn } from 'node:child_process'
import { watch } from 'node:fs'
import { createServer } from 'vite'
import { makeContent } from './content'

/** Milliseconds: an editor writes a file in several steps. */
const CALM = 200

await makeContent()
const server = await createServer({ server: { port: 5173, host: process.env.HOST ?? 'localhost' } })
await server.listen()
server.printUrls()

// In a process of its own each time, since this one keeps the recipes as it first read them.
const remake = () =>
  new Promise((done) =>
    spawn(process.execPath, ['--import', 'tsx', 'tools/content.ts'], { stdio: 'inherit' }).on('close', done),
  )

let work = Promise.resolve()
let waiting: NodeJS.Timeout | undefined
watch('content', { recursive: true }, () => {
  clearTimeout(waiting)
  waiting = setTimeout(() => {
    work = work.then(remake).then(() => server.ws.send({ type: 'full-reload' }))
  }, CALM)
})
