import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { createRequire } from 'node:module'
import { findProgram, install } from './programs'

/** The first has no window and starts in a fraction of the time. */
const NAMES = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']
/** What the browser driver finds where it is installed on each system: the one that it fetches itself, Chrome and Edge. */
const KNOWN = ['chromium-headless-shell', 'chrome', 'msedge']

interface Registry {
  findExecutable(name: string): { executablePath(): string | undefined }
}

function find(): string | undefined {
  const named = process.env.CHROME_PATH ?? findProgram(NAMES)
  if (named) return named
  const driver = createRequire(import.meta.url)('playwright-core/lib/coreBundle') as {
    registry: { registry: Registry }
  }
  return KNOWN.map((name) => driver.registry.registry.findExecutable(name).executablePath()).find(
    (path) => path && existsSync(path),
  )
}

/** The driver brings one for most systems, into a folder of the user's own. */
function fetchOne(): void {
  console.log('Fetching Chromium ...')
  const script = 'node_modules/playwright-core/cli.js'
  spawnSync(process.execPath, [script, 'install', 'chromium-headless-shell'], { stdio: 'ignore' })
}

/** Path of a Chromium, Chrome or Edge: from CHROME_PATH, from PATH or where installers put it; else one is installed. */
export function chromiumPath(): string {
  if (!find()) install('Chromium', ['chromium-headless-shell'])
  if (!find()) fetchOne()
  const found = find()
  if (found) return found
  throw new Error(
    'There is no Chromium, Chrome or Edge here, and none could be fetched. Install one, or name it in CHROME_PATH.',
  )
}

/** Drawing without a graphics card, and no calls of the browser's own to the network. */
export const CHROMIUM_ARGS = [
  '--use-angle=swiftshader',
  '--enable-unsafe-swiftshader',
  '--ignore-gpu-blocklist',
  '--disable-background-networking',
  '--disable-component-update',
  '--disable-sync',
  '--no-first-run',
  '--autoplay-policy=no-user-gesture-required',
]
