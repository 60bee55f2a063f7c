import { type ChildProcess, spawn } from 'node:child_process'
import { once } from 'node:events'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { createInterface } from 'node:readline'
import type { Readable } from 'node:stream'

/** A screen that nobody sees, and a home of its own for the browser that is shown on it. */
export class Screen {
  readonly home = mkdtempSync(join(tmpdir(), 'browser-'))
  private server: ChildProcess
  private programs: ChildProcess[] = []
  private display = ''

  private constructor() {
    // It takes a free number and writes that to its fourth channel.
    this.server = spawn('Xvfb', ['-displayfd', '3', '-screen', '0', '800x1200x24', '-nolisten', 'tcp'], {
      stdio: ['ignore', 'ignore', 'ignore', 'pipe'],
    })
  }

  static async open(): Promise<Screen> {
    const screen = new Screen()
    // The end of the line comes by itself, and Xvfb ends if nobody waits for it.
    for await (const number of createInterface(screen.server.stdio[3] as Readable)) {
      screen.display = `:${number}`
      return screen
    }
    await screen.close()
    throw new Error('Xvfb has ended')
  }

  run(program: string, args: string[]): ChildProcess {
    const { home, display } = this
    const env = {
      ...process.env,
      DISPLAY: display,
      GDK_BACKEND: 'x11',
      HOME: home,
      XDG_RUNTIME_DIR: home,
      XDG_CONFIG_HOME: home,
      XDG_DATA_HOME: home,
      XDG_CACHE_HOME: home,
      TZ: 'UTC',
      LIBGL_ALWAYS_SOFTWARE: '1',
      // Nobody answers there.
      DBUS_SESSION_BUS_ADDRESS: 'disabled:',
      NO_AT_BRIDGE: '1',
      // Root may not have one.
      WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS: '1',
      MOZ_DISABLE_CONTENT_SANDBOX: '1',
    }
    const child = spawn(program, args, { stdio: 'ignore', env })
    this.programs.push(child)
    return child
  }

  /** Also when a program no longer answers. Without their screen, those that it has started end as well. */
  async close(): Promise<void> {
    const all = [...this.programs, this.server].filter((child) => child.exitCode === null && child.signalCode === null)
    for (const child of all) child.kill('SIGKILL')
    await Promise.all(all.map((child) => once(child, 'exit')))
    rmSync(this.home, { recursive: true, force: true, maxRetries: 20, retryDelay: 100 })
  }
}
