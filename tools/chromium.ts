import { findProgram, install } from './programs'

/** The first has no window and starts in a fraction of the time. */
const NAMES = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

/** Path of a Chromium: from CHROME_PATH or PATH; on Debian as root the package is installed when there is none. */
export function chromiumPath(): string {
  const find = () => process.env.CHROME_PATH ?? findProgram(NAMES)
  if (!find()) install('Chromium', ['chromium-headless-shell'])
  const found = find()
  if (found) return found
  throw new Error('No Chromium on PATH: install one, or name it in CHROME_PATH.')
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
