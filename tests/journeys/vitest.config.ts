import { defineConfig } from 'vitest/config'

export default defineConfig({
  test: {
    root: new URL('../..', import.meta.url).pathname,
    include: ['tests/journeys/**/*.test.ts'],
    globalSetup: ['tests/journeys/kit/serve.ts'],
    testTimeout: 300_000,
    hookTimeout: 120_000,
    setupFiles: ['tests/journeys/kit/nameSeed.ts'],
    // Each journey draws without a graphics card: more at a time would only make all of them late.
    maxWorkers: 2,
  },
})
