import { writeFileSync } from 'node:fs'
import { Session } from 'node:inspector'
import { SourceMap } from 'node:module'
import { fileURLToPath } from 'node:url'
import { parentPort } from 'node:worker_threads'

// A thread beside a worker's own, which ends the process when a job takes too long. A job that loops for ever cannot tell
// where it is: this thread stops it and looks first. It gets `limit`, the job's seconds, and `note`, the file for what it
// has seen; without `limit` the job is done.

let clock

parentPort.on('message', ({ limit, note }) => {
  clearTimeout(clock)
  if (limit) clock = setTimeout(end, limit * 1000, note)
})
parentPort.postMessage('ready')

function end(note) {
  writeFileSync(note, '')
  // The first versions of Node 20 cannot look into another thread.
  if (Session.prototype.connectToMainThread) look(note)
  setTimeout(() => process.kill(process.pid, 'SIGKILL'), 500)
}

function look(note) {
  const session = new Session()
  session.connectToMainThread()
  const files = new Map()
  session.on('Debugger.scriptParsed', ({ params: { scriptId, url } }) => {
    if (url.startsWith('file:') && !url.includes('/node_modules/')) files.set(scriptId, fileURLToPath(url))
  })
  session.on('Debugger.paused', ({ params }) => {
    const place = params.callFrames.map(({ location }) => location).find(({ scriptId }) => files.has(scriptId))
    if (!place) return
    session.post('Debugger.getScriptSource', { scriptId: place.scriptId }, (_error, { scriptSource }) => {
      writeFileSync(note, `${files.get(place.scriptId)}:${lineOf(place, scriptSource)}`)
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
