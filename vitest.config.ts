import { defineConfig } from 'vitest/config'

// Whoever mixes up local time and UTC shall hear of it. Half a day from UTC, with summer time.
process.env.TZ = 'Pacific/Auckland'

export default defineConfig({
  test: {
    // A busy machine is no fault of the game.
    testTimeout: 60_000,
    hookTimeout: 60_000,
    include: ['src/**/*.test.ts', 'content/**/*.test.ts', 'tools/**/*.test.ts', 'tests/{month,channel}/*.test.ts'],
    // Most of a file's time went into reading the libraries anew: a process reads them once.
    isolate: false,
    setupFiles: ['tests/freshFile.ts', 'tests/navigator.ts', 'tests/headless.ts'],
    // The drawing library is hundreds of files, and all of them in one are read sooner.
    deps: { optimizer: { ssr: { enabled: true, include: ['pixi.js', 'pixi.js/filters', 'pixi.js/unsafe-eval'] } } },
  },
})
