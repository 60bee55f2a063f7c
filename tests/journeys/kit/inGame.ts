import type { CDPSession, Page } from 'playwright-core'
import type * as gameSide from './gameSide'

type Side = Record<string, (...args: any[]) => unknown>

/** Gives a way to run the functions of a file of the project in the page, among the game's own modules. */
export const sideOf =
  <S extends Side>(file: string) =>
  <K extends keyof S & string>(page: Page, name: K, ...args: Parameters<S[K]>): Promise<Awaited<ReturnType<S[K]>>> => {
    // As a text: the test runner would rewrite an import in a function.
    const values = args.map((value) => JSON.stringify(value) ?? 'undefined').join()
    return page.evaluate(`import('/${file}').then((side) => side.${name}(${values}))`)
  }

export const inGame = sideOf<typeof gameSide>('tests/journeys/kit/gameSide.ts')

/** Megabytes that the page's objects take. */
export async function heapSize(cdp: CDPSession): Promise<number> {
  // A watched page keeps all that it has logged.
  await cdp.send('Runtime.discardConsoleEntries')
  await cdp.send('Runtime.releaseObjectGroup', { objectGroup: 'console' })
  await cdp.send('HeapProfiler.collectGarbage')
  return (await cdp.send('Runtime.getHeapUsage')).usedSize / 1e6
}
