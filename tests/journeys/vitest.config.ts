import { availableParallelism } from 'node:os'
import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'
import { BaseSequencer, type TestSpecification } from 'vitest/node'

/** They take minutes: begun last, each would keep one core busy and the others idle. */
const LONG = /\/(engines|leftovers|guide)\//

class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const sorted = await super.sort(files)
    const isLong = ({ moduleId }: TestSpecification) => LONG.test(moduleId)
    return [...sorted.filter(isLong), ...sorted.filter((file) => !isLong(file))]
  }
}

export default defineConfig({
  test: {
    root: fileURLToPath(new URL('../..', import.meta.url)),
    include: ['tests/journeys/**/*.test.ts'],
    globalSetup: ['tests/journeys/kit/serve.ts'],
    testTimeout: 300_000,
    hookTimeout: 120_000,
    setupFiles: ['tests/journeys/kit/nameSeed.ts', 'tests/journeys/kit/oneBrowser.ts'],
    isolate: false,
    sequence: { sequencer: LongestFirst },
    // A journey keeps one core busy.
    maxWorkers: availableParallelism(),
  },
})
