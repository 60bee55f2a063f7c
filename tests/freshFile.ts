import { afterAll, vi } from 'vitest'

// Test files share a process, which reads the libraries once. All else is new for each: the game's modules and what they
// have put into the page, the clock and the globals.
vi.resetModules()
Reflect.deleteProperty(globalThis, 'i18n')

// The services that a file has started would tick on in all that follow.
const { setInterval } = globalThis
const started: NodeJS.Timeout[] = []
globalThis.setInterval = ((...call: Parameters<typeof setInterval>) => {
  const interval = setInterval(...call)
  started.push(interval)
  return interval
}) as typeof setInterval

afterAll(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
  vi.unstubAllEnvs()
  vi.restoreAllMocks()
  globalThis.setInterval = setInterval
  for (const interval of started) clearInterval(interval)
})
