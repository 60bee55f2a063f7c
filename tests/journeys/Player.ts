import { type Browser, type BrowserContext, chromium, type Page } from 'playwright-core'
import { inject } from 'vitest'
import { CHROMIUM_ARGS, chromiumPath } from '../../tools/chromium'

interface Box {
  x: number
  y: number
  width: number
  height: number
}

/** What the served game shows to tests. */
export interface Probe {
  panels(): string[]
  rect(path: string): Box | null
  spot(name: string): { x: number; y: number } | null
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
}

/** Somebody who plays the game in a real browser: touches what can be seen, and waits for what should come. */
export class Player {
  readonly page: Page
  readonly context: BrowserContext
  private browser: Browser

  private constructor(browser: Browser, context: BrowserContext, page: Page) {
    this.browser = browser
    this.context = context
    this.page = page
  }

  static async open({ width = 576, height = 1024 }: PlayerOptions = {}): Promise<Player> {
    const browser = await chromium.launch({ executablePath: chromiumPath(), args: CHROMIUM_ARGS })
    const context = await browser.newContext({ viewport: { width, height }, hasTouch: true })
    return new Player(browser, context, await context.newPage())
  }

  async start(query = ''): Promise<void> {
    await this.page.goto(inject('address') + query)
    await this.page.waitForFunction(() => window.probe)
  }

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
    const box = (await handle.jsonValue()) as Box
    await this.page.mouse.click(box.x + box.width / 2, box.y + box.height / 2, { delay: 50 })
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
