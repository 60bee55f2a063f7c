import { writeFileSync } from 'node:fs'
import { findOther, type OtherBrowser } from '../../../tools/otherBrowsers'
import { Browser } from './Browser'
import { startFirefox } from './firefox'
import { difference, type Look, lookOf, worstTile } from './likeness'
import { Screen } from './Screen'
import { pictureFile, type Step } from './tour'
import { startWebKit } from './webkit'

const STARTS = { WebKit: startWebKit, Firefox: startFirefox }
/** The shape of the design, as Chromium's player has it. */
const RATIO = 1024 / 576
/** How far a picture may differ from Chromium's while hair swings and sparks fly. */
const LIMIT = 0.05
/** The same close to where she touches it. */
const NEAR_LIMIT = 0.04
/** The same for each tile, once all that moves has been in its place. */
const TILE_LIMIT = 0.15
/** Milliseconds after which she touches once more, if the last screen still stands: a button may have heard nothing. */
const PATIENCE = 45_000
const TRIES = 4

function isHere(look: Look, { looks, way, signs }: Step): boolean {
  const places = [...way.slice(0, 1), ...signs]
  return looks.some(
    (shown) => difference(look, shown) < LIMIT && places.every((place) => difference(look, shown, place) < NEAR_LIMIT),
  )
}

/** One who plays in another engine, sees no more than its screen, and knows from Chromium's player what should be there. */
export class OtherPlayer {
  readonly browser: Browser
  private name: OtherBrowser

  private constructor(browser: Browser, name: OtherBrowser) {
    this.browser = browser
    this.name = name
  }

  static async open(name: OtherBrowser): Promise<OtherPlayer> {
    const screen = await Screen.open()
    try {
      const browser = new Browser(await STARTS[name](screen, findOther(name)!), screen)
      await browser.shape(RATIO)
      return new OtherPlayer(browser, name)
    } catch (error) {
      await screen.close()
      throw error
    }
  }

  /** Goes through the steps, the last of which is only looked at. */
  async follow(steps: Step[]): Promise<void> {
    let last: Step | undefined
    for (const step of steps) {
      for (let tries = 1; !(await this.sees(step)); tries++) {
        if (tries === TRIES) throw new Error(`This is not "${step.name}" as Chromium shows it: ${this.fileOf(step)}`)
        if (last && isHere(await lookOf(await this.browser.picture()), last)) await this.browser.touch(...last.way)
      }
      if (step.way.length) await this.browser.touch(...step.way)
      last = step
    }
  }

  private async sees(step: Step): Promise<boolean> {
    const seen: Look[] = []
    for (const end = Date.now() + PATIENCE; ;) {
      const picture = await this.browser.picture()
      const look = await lookOf(picture)
      const isThere = isHere(look, step)
      if (isThere) seen.push(look)
      const isAlike = isThere && worstTile(seen, step.looks) < TILE_LIMIT
      if (isAlike || Date.now() > end) {
        writeFileSync(this.fileOf(step), picture)
        return isAlike
      }
      await new Promise((rested) => setTimeout(rested, 500))
    }
  }

  private fileOf = ({ name }: Step) => pictureFile(this.name, name)
}
