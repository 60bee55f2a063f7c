import type { Page } from 'playwright-core'
import type { Player, Point } from './Player'

/** The published game has no probe: it is heard through its log. */

const hear = (page: Page, words: string) => page.waitForEvent('console', (message) => message.text().includes(words))

/** Settles when a panel has opened. */
export const hearPanel = (page: Page, key: string) => hear(page, `打开: res/ui/${key}.json`)

/** Settles when the start is over and a panel is its first screen. */
export const hearOpening = (page: Page, key: string) =>
  Promise.all([hearPanel(page, key), hear(page, 'enter scene main')])

/** Settles when the loading screen has gone. */
export const hearLoadingEnd = (page: Page) => hear(page, 'loading time:')

/** Its clock cannot be stepped, and drawing without a graphics card would make its frames very long. */
export async function drawNothing(page: Page): Promise<void> {
  await page.addInitScript(() => {
    const gl = WebGL2RenderingContext.prototype
    gl.drawElements = gl.drawArrays = gl.drawElementsInstanced = () => {}
  })
}

/** Nobody tells when a button has come to rest: taps places in turn until something happens. */
export async function touchUntil(page: Page, places: Point[], happening: Promise<unknown>): Promise<void> {
  const happened = happening.then(() => true)
  for (let turn = 0; ; turn++) {
    const { x, y } = places[turn % places.length]!
    await page.touchscreen.tap(x, y)
    if (await Promise.race([happened, page.waitForTimeout(1000)])) return
  }
}

/** What the browser of one who is past the tutorial has stored, as JSON. */
export async function recordOf(player: Player): Promise<string> {
  await player.saved()
  return player.page.evaluate(() => JSON.stringify(localStorage))
}
