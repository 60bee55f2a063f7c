import { vi } from 'vitest'

// Test files share a process, which reads the libraries once. The game's modules, the clock and the globals are new for each.
vi.resetModules()
vi.useRealTimers()
vi.unstubAllGlobals()
vi.unstubAllEnvs()
vi.restoreAllMocks()
