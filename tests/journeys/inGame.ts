import type { Page } from 'playwright-core'
import type * as gameSide from './gameSide'

type GameSide = typeof gameSide

/** Runs a function of `gameSide.ts` in the page. */
export function inGame<K extends keyof GameSide>(
  page: Page,
  name: K,
  ...args: Parameters<GameSide[K]>
): Promise<Awaited<ReturnType<GameSide[K]>>> {
  // As a text: the test runner would rewrite an import in a function.
  const values = args.map((value) => JSON.stringify(value)).join()
  return page.evaluate(`import('/tests/journeys/gameSide.ts').then((side) => side.${name}(${values}))`)
}
