/*
 * Starts Firefox on the given screen and turns its message socket into the calls of a `Line`.
 * Settings are written into the profile before the launch, since they are read at startup, and the
 * port comes back through a file in that same profile. Each request waits in a map under its
 * number until the reply with that number settles it. A session and its timeouts are in place
 * before the `Line` is handed out.
 */
import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { connect } from 'node:net'
import { join } from 'node:path'
import type { Line } from './Browser'
import type { Screen } from './Screen'

/**
 * Port 0 lets the system choose a free one, so that several browsers can run side by side.
 */
const SETTINGS = {
  'marionette.port': 0,
  'webgl.force-enabled': true,
  'dom.w3c_touch_events.enabled': 1,
  // Whatever it wants from the network besides the game goes to a port at which nobody answers.
  'network.proxy.type': 1,
  'network.proxy.http': '127.0.0.1',
  'network.proxy.http_port': 9,
  'network.proxy.ssl': '127.0.0.1',
  'network.proxy.ssl_port': 9,
}

/** Firefox, which listens to messages of the form `length:[0, number, command, parameters]`. */
export async function startFirefox(screen: Screen, program: string): Promise<Line> {
  const { home } = screen
  const settings = Object.entries(SETTINGS).map(
    (entry) => `user_pref(${entry.map((part) => JSON.stringify(part)).join()});`,
  )
  writeFileSync(join(home, 'user.js'), settings.join('\n'))
  const browser = screen.run(program, ['--marionette', '--no-remote', '--profile', home])
  const portFile = join(home, 'MarionetteActivePort')
  // The file can exist before anything is written to it, and an empty text would become port 0.
  while (!existsSync(portFile) || !readFileSync(portFile, 'utf8')) {
    if (browser.exitCode !== null) throw new Error(`${program} has ended`)
    await new Promise((rested) => setTimeout(rested, 100))
  }
  const socket = connect(Number(readFileSync(portFile, 'utf8')), '127.0.0.1')
  const waiting = new Map<number, { done: (value: any) => void; fail: (error: Error) => void }>()
  let heard = Buffer.alloc(0)
  socket.on('data', (data) => {
    heard = Buffer.concat([heard, data])
    for (;;) {
      // A chunk may hold part of a message or several. For `13:[1,4,null,{}]` the colon is at 2,
      // so start is 3 and end 16; with fewer than 16 bytes the rest is awaited. Without a colon,
      // start is 0.
      const start = heard.indexOf(':') + 1
      const end = start + Number(heard.subarray(0, start - 1))
      if (!start || heard.length < end) return
      const message = JSON.parse(heard.subarray(start, end).toString())
      heard = heard.subarray(end)
      // The first is a greeting.
      if (!Array.isArray(message)) continue
      const [, number, error, value] = message
      const { done, fail } = waiting.get(number)!
      waiting.delete(number)
      if (error) fail(new Error(`${error.error}: ${error.message}`))
      else done(value)
    }
  })
  // An error is followed by a close, so this can run twice; the second time the map is empty.
  const stop = () => {
    for (const { fail } of waiting.values()) fail(new Error('Firefox has hung up'))
    waiting.clear()
  }
  socket.on('close', stop).on('error', stop)
  let last = 0
  const ask = (command: string, parameters: object = {}): Promise<any> =>
    new Promise((done, fail) => {
      waiting.set(++last, { done, fail })
      const message = JSON.stringify([0, last, command, parameters])
      // The prefix counts bytes, not characters: "é" is one character but two bytes.
      socket.write(`${Buffer.byteLength(message)}:${message}`)
    })
  await ask('WebDriver:NewSession')
  await ask('WebDriver:SetTimeouts', { script: 180_000, pageLoad: 180_000 })
  return {
    open: (url) => ask('WebDriver:Navigate', { url }),
    resize: (rect) => ask('WebDriver:SetWindowRect', rect),
    run: async (script) => (await ask('WebDriver:ExecuteAsyncScript', { script, args: [] })).value,
    act: (actions) => ask('WebDriver:PerformActions', { actions }),
    photograph: async () => (await ask('WebDriver:TakeScreenshot', { full: false })).value,
  }
}
