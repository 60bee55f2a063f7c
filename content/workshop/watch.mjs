import { writeFileSync } from 'node:fs'
import { Session } from 'node:inspector'
import { SourceMap } from 'node:module'
import { fileURLToPath } from 'node:url'
import { parentPort } from 'node:worker_threads'

// A thread beside a worker's own, which ends the process when a job takes too long. A job that loops for ever cannot tell
// where it is: this thread stops it and looks first. It gets `limit`, the job's seconds, and `note`, the file for what it
// has seen; without `limit` the job is done.

// The seconds are the processor's: a busy machine is no fault of the job.

/** A job that waits for what never comes takes no processor: it gets so many times its seconds by the clock. */
const WAITING = 10
/** Seconds for a look at the place: on a busy machine it takes some, and a job that waits is nowhere. */
const LOOKING = 10

let clock

parentPort.on('message', ({ limit, note }) => {
  clearInterval(clock)
  if (!limit) return
  const before = process.cpuUsage()
  const latest = performance.now() + WAITING * limit * 1000
  clock = setInterval(() => {
    const { user, system } = process.cpuUsage(before)
    if ((user + system) / 1e6 < limit && performance.now() < latest) return
    clearInterval(clock)
    end(note)
  }, 200)
})
parentPort.postMessage('ready')

function end(note) {
  writeFileSync(note, '')
  const kill = () => process.kill(process.pid, 'SIGKILL')
  // The first versions of Node 20 cannot look into another thread.
  if (!Session.prototype.connectToMainThread) return kill()
  look(note, kill)
  setTimeout(kill, LOOKING * 1000)
}

function look(note, done) {
  const session = new Session()
  session.connectToMainThread()
  const files = new Map()
  session.on('Debugger.scriptParsed', ({ params: { scriptId, url } }) => {
    if (url.startsWith('file:') && !url.includes('/node_modules/')) files.set(scriptId, fileURLToPath(url))
  })
  session.on('Debugger.paused', ({ params }) => {
    const place = params.callFrames.map(({ location }) => location).find(({ scriptId }) => files.has(scriptId))
    if (!place) return done()
    session.post('Debugger.getScriptSource', { scriptId: place.scriptId }, (_error, { scriptSource }) => {
      writeFileSync(note, `${files.get(place.scriptId)}:${lineOf(place, scriptSource)}`)
      done()
    })
  })
  session.post('Debugger.enable')
  session.post('Debugger.pause')
}

/** The line as it was written, before the types were taken out. */
function lineOf({ lineNumber, columnNumber }, code) {
  const map = /sourceMappingURL=data:application\/json;base64,(\S+)/.exec(code)?.[1]
  const entry =
    map && new SourceMap(JSON.parse(Buffer.from(map, 'base64').toString())).findEntry(lineNumber, columnNumber)
  return (entry?.originalLine ?? lineNumber) + 1
}
