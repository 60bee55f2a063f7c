import { type Browser, type BrowserContext, type CDPSession, chromium, type Page } from 'playwright-core'
import { CHROMIUM_ARGS, chromiumPath } from '../../../tools/chromium'

export interface Point {
  x: number
  y: number
}
export interface Box extends Point {
  width: number
  height: number
}

/** What the served game shows to tests. */
export interface Probe {
  panels(): string[]
  value(path: string): any
  setBlind(on: boolean): void
  rect(path: string): Box | null
  spot(name: string): Point | null
  texts(): string[]
  errors(): string[]
  save(): Record<string, unknown>
  stats(): { drawCalls: number; triangles: number; textures: number; nodes2d: number; nodes3d: number }
}
declare global {
  interface Window {
    probe?: Probe
  }
}

export interface PlayerOptions {
  width?: number
  height?: number
  /** Pixels of the screen for one of the page. */
  density?: number
  /** Draws nothing onto the screen but for `picture`: without a graphics card the game runs at full speed only so. */
  blind?: boolean
}

export const middleOf = ({ x, y, width, height }: Box): Point => ({ x: x + width / 2, y: y + height / 2 })

/** Somebody who plays the game in a real browser: touches what can be seen, and waits for what should come. */
export class Player {
  readonly page: Page
  readonly context: BrowserContext
  readonly cdp: CDPSession
  private browser: Browser
  private blind: boolean
  private finger: Point = { x: 0, y: 0 }

  private constructor(browser: Browser, page: Page, cdp: CDPSession, blind: boolean) {
    this.browser = browser
    this.context = page.context()
    this.page = page
    this.cdp = cdp
    this.blind = blind
  }

  static async open({ width = 576, height = 1024, density = 1, blind = true }: PlayerOptions = {}): Promise<Player> {
    const browser = await chromium.launch({ executablePath: chromiumPath(), args: CHROMIUM_ARGS })
    const context = await browser.newContext({
      viewport: { width, height },
      deviceScaleFactor: density,
      hasTouch: true,
    })
    const page = await context.newPage()
    return new Player(browser, page, await context.newCDPSession(page), blind)
  }

  async start(): Promise<void> {
    await this.page.goto(`${process.env.GAME_ADDRESS}${this.blind ? '?blind' : ''}`)
    await this.page.waitForFunction(() => window.probe)
  }

  /** Comes back to the main screen on another day, so to speak; the record is written every five seconds. */
  async reload(): Promise<void> {
    await this.page.waitForTimeout(6000)
    await this.start()
    await this.sees('PanelMain')
  }

  /** What the screen shows, as a PNG. */
  async picture(path?: string): Promise<Buffer> {
    await this.ask('setBlind', false)
    await this.frames(2)
    const picture = await this.page.screenshot({ path })
    await this.ask('setBlind', this.blind)
    return picture
  }

  async frames(count: number): Promise<void> {
    for (let index = 0; index < count; index++) await this.page.evaluate(() => new Promise(requestAnimationFrame))
  }

  // ---- her finger

  async press(point: Point): Promise<void> {
    this.finger = point
    await this.cdp.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [point] })
  }
  async slide(to: Point, steps = 4): Promise<void> {
    const from = this.finger
    for (let step = 1; step <= steps; step++) {
      this.finger = { x: from.x + ((to.x - from.x) * step) / steps, y: from.y + ((to.y - from.y) * step) / steps }
      await this.cdp.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [this.finger] })
    }
  }
  async lift(): Promise<void> {
    await this.cdp.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  }
  async touch(point: Point): Promise<void> {
    await this.press(point)
    await this.page.waitForTimeout(50)
    await this.lift()
  }

  // ---- her eyes

  /** Asks the game's probe. */
  ask<K extends keyof Probe>(what: K, ...args: Parameters<Probe[K]>): Promise<ReturnType<Probe[K]>> {
    return this.page.evaluate(([name, values]) => (window.probe as any)[name as string](...(values as [])), [
      what,
      args,
    ] as const)
  }

  async sees(panel: string, seconds = 100): Promise<void> {
    await this.page.waitForFunction((key) => window.probe!.panels().includes(key), panel, { timeout: seconds * 1000 })
  }
  async seesNo(panel: string, seconds = 100): Promise<void> {
    await this.page.waitForFunction((key) => !window.probe!.panels().includes(key), panel, { timeout: seconds * 1000 })
  }

  /** Taps a panel's node ("PanelMain.buttonPlay") as soon as it can be touched. */
  async tap(path: string, seconds = 15): Promise<void> {
    const handle = await this.page.waitForFunction((key) => window.probe!.rect(key), path, { timeout: seconds * 1000 })
    await this.touch(middleOf((await handle.jsonValue()) as Box))
  }

  async tapWhenStill(path: string): Promise<void> {
    await this.touch(middleOf(await this.settled(path)))
  }

  /** Waits until a panel's controls stand still on the screen. */
  async settled(path: string, seconds = 60): Promise<Box> {
    const end = Date.now() + seconds * 1000
    let last: Box | null = null
    while (Date.now() < end) {
      const box = await this.ask('rect', path)
      if (box && last && last.x === box.x && last.y === box.y) return box
      last = box
      await this.page.waitForTimeout(300)
    }
    throw new Error(`"${path}" does not come to rest on the screen`)
  }

  /** Bonds with a doll, from the first screen on. She comes in a box that is tapped open, and shows herself. */
  async bond(doll: number): Promise<void> {
    await this.start()
    await this.choose(doll)
    await this.tap('PanelContract.buttonBox', 90)
    await this.tap('PanelContract.buttonCircle', 90)
    await this.sees('PanelMain')
    await this.settled('PanelMain.buttonFree')
  }

  /** The same without the show, which is left out when one of its files is missing. */
  async bondQuickly(doll: number): Promise<void> {
    await this.page.route('**/wawahe.mdl', (route) => route.abort())
    await this.start()
    await this.choose(doll)
    await this.sees('PanelMain')
    await this.page.unroute('**/wawahe.mdl')
    await this.settled('PanelMain.buttonFree')
  }

  private async choose(doll: number): Promise<void> {
    await this.sees('PanelContract')
    await this.settled('PanelContract.buttonOk')
    await this.tap(`PanelContract.toggleContract${doll}`)
    await this.tap('PanelContract.buttonOk')
  }

  close(): Promise<void> {
    return this.browser.close()
  }
}
