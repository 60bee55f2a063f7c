import { availableParallelism } from 'node:os'
import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'

export default defineConfig({
  test: {
    root: fileURLToPath(new URL('../..', import.meta.url)),
    include: ['tests/journeys/**/*.test.ts'],
    globalSetup: ['tests/journeys/kit/serve.ts'],
    testTimeout: 300_000,
    hookTimeout: 120_000,
    setupFiles: ['tests/journeys/kit/nameSeed.ts', 'tests/journeys/kit/oneBrowser.ts'],
    isolate: false,
    // A journey keeps more than one core busy.
    maxWorkers: Math.ceil(availableParallelism() * 0.7),
  },
})
