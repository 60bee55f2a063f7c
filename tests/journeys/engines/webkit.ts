/*
 * Starts the WebKit driver on a free local port and turns each call of a `Line` into one HTTP
 * request to it. The port is chosen here and passed as an argument; requests for a session begin
 * once the status request succeeds, and all later paths contain that session's number.
 */
import { createServer, type AddressInfo } from 'node:net'
import type { Line } from './Browser'
import type { Screen } from './Screen'

async function freePort(): Promise<number> {
  const server = createServer()
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done))
  const { port } = server.address() as AddressInfo
  // The driver can listen on this port only after the probing server has let go of it.
  await new Promise((done) => server.close(done))
  return port
}

/** WebKit for GTK, whose driver listens to HTTP. */
export async function startWebKit(screen: Screen, program: string): Promise<Line> {
  const port = await freePort()
  const driver = screen.run(program, [`--port=${port}`])
  const ask = async (method: string, path: string, body?: object): Promise<any> => {
    const answer = await fetch(`http://127.0.0.1:${port}${path}`, { method, body: body && JSON.stringify(body) })
    const { value } = (await answer.json()) as { value: any }
    // Failures arrive as an ordinary JSON value with an `error` in it; a plain null passes as a
    // result.
    if (value?.error) throw new Error(`${path}: ${value.error} ${value.message}`)
    return value
  }
  // Until the driver listens, the request itself is refused, which counts as not ready yet.
  while (!(await ask('GET', '/status').catch(() => undefined))) {
    if (driver.exitCode !== null) throw new Error(`${program} has ended`)
    await new Promise((rested) => setTimeout(rested, 100))
  }
  const { sessionId } = await ask('POST', '/session', { capabilities: {} })
  const path = `/session/${sessionId}`
  await ask('POST', `${path}/timeouts`, { script: 180_000, pageLoad: 180_000 })
  return {
    open: (url) => ask('POST', `${path}/url`, { url }),
    resize: (rect) => ask('POST', `${path}/window/rect`, rect),
    run: (script) => ask('POST', `${path}/execute/async`, { script, args: [] }),
    act: (actions) => ask('POST', `${path}/actions`, { actions }),
    photograph: () => ask('GET', `${path}/screenshot`),
  }
}
