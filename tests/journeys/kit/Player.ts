import { type Browser, type BrowserContext, type CDPSession, chromium, type Page } from 'playwright-core'
import { CHROMIUM_ARGS, chromiumPath } from '../../../tools/chromium'
import type { PanelName } from '../../../src/core/PanelName'
import type { PlayerWishes } from '../../../src/debug/samples/preparePlayer'
import type { steppedClock } from '../../../src/debug/steppedClock'
import { inGame } from './inGame'
import serve from './serve'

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
  clock: typeof steppedClock
  isSaved(): boolean
  memory(): { megabytes: number; largest: string[] }
  look(): void
  setBlind(on: boolean): void
  rect(path: string): Box | null
  spot(name: string): Point | null
  finger(): (Point & { moving: boolean }) | null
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
  /** Time passes while files are on their way; else they take none. */
  slowLine?: boolean
  /** Each file takes its own time of the game, up to so many seconds; `LATE_FILES=3` is for all players. */
  lateFiles?: number
  /** When she first plays, as a date in UTC. */
  at?: string
}

export interface ReturningOptions extends PlayerOptions, PlayerWishes {
  /** The panel that she looks at, opened by its sample. */
  open?: PanelName
}

/** Decides all chance in the game; `SEED=7 npm test` plays other games. */
export const SEED = Number(process.env.SEED ?? 1)
const A_TUESDAY_MORNING = '2027-01-12T10:00'
const FRAME = 1 / 30

export const middleOf = ({ x, y, width, height }: Box): Point => ({ x: x + width / 2, y: y + height / 2 })

export const launchBrowser = (flags: string[] = []): Promise<Browser> =>
  chromium.launch({ executablePath: chromiumPath(), args: [...CHROMIUM_ARGS, ...flags] })

/**
 * Somebody who plays the game in a real browser: touches what can be seen, and waits for what should come. The game's
 * time passes only while she waits or moves her finger, and all her seconds are the game's.
 */
export class Player {
  /** In which all players play, if they share one; each has a storage of her own. */
  static browser: Browser | undefined
  /** The game does not decode its pictures before she looks. */
  static looksAway = false

  readonly page: Page
  readonly context: BrowserContext
  readonly cdp: CDPSession
  private browser: Browser
  /** How files come. */
  private line: Record<string, string>
  /** Milliseconds at which the next start finds the clock. */
  private startTime: number
  private finger: Point = { x: 0, y: 0 }
  private stopServer: (() => Promise<void>) | undefined

  private constructor(browser: Browser, page: Page, cdp: CDPSession, options: PlayerOptions) {
    this.browser = browser
    this.context = page.context()
    this.page = page
    this.cdp = cdp
    const late = String(options.lateFiles ?? process.env.LATE_FILES ?? '')
    this.line = { ...(options.slowLine && { slowLine: '' }), ...(late && { late }) }
    this.startTime = Date.parse(`${options.at ?? A_TUESDAY_MORNING}Z`)
  }

  /** A browser with an empty storage; `start` opens the game. */
  static async open(options: PlayerOptions = {}): Promise<Player> {
    const { width = 390, height = 844, density = 1 } = options
    const stopServer = process.env.GAME_ADDRESS ? undefined : await serve()
    const browser = Player.browser ?? (await launchBrowser())
    const context = await browser.newContext({
      viewport: { width, height },
      deviceScaleFactor: density,
      hasTouch: true,
      timezoneId: 'UTC',
    })
    context.setDefaultTimeout(180_000)
    // Functions that a script hands to the page carry a call of the script runner's own.
    await context.addInitScript('window.__name = (run) => run')
    const page = await context.newPage()
    return Object.assign(new Player(browser, page, await context.newCDPSession(page), options), { stopServer })
  }

  /** One who has her doll and is past the tutorial, on the main screen or on the panel that `open` names. */
  static async returning(options: ReturningOptions = {}): Promise<Player> {
    const player = await Player.open(options)
    try {
      await player.startPrepared(options)
    } catch (error) {
      await player.close()
      throw error
    }
    return player
  }

  async startPrepared({ open = 'PanelMain', ...wishes }: ReturningOptions = {}): Promise<void> {
    await this.start({ open, player: JSON.stringify(wishes) })
    await this.until(() => window.probe!.panels().length)
    await this.seesNo('PanelLoading')
    await this.sees(open)
  }

  /** The same player on the main screen in another tab, which ends with her browser. */
  async inNewTab(): Promise<Player> {
    const page = await this.context.newPage()
    const other = new Player(this.browser, page, await this.context.newCDPSession(page), {})
    await other.start()
    await other.sees('PanelMain')
    return other
  }

  /** Forgets all progress and starts as another prepared player. */
  async startAnew(options: ReturningOptions): Promise<void> {
    // A page that has not written its record yet would do so when it is left.
    if (await this.page.evaluate(() => !!window.probe)) await this.saved()
    await this.page.evaluate(() => window.probe && localStorage.clear())
    await this.startPrepared(options)
  }

  /** Loads the page, in the middle of whatever the game does. */
  async start(query: Record<string, string> = {}, secondsAway = 1): Promise<void> {
    const lastTime = await this.page.evaluate(() => window.probe && Date.now())
    if (lastTime) this.startTime = lastTime + secondsAway * 1000
    const clock = { stepped: String(this.startTime), seed: String(SEED), ...this.line }
    const sight = { blind: '', ...(Player.looksAway && { unseen: '' }) }
    await this.page.goto(`${process.env.GAME_ADDRESS}?${new URLSearchParams({ ...sight, ...clock, ...query })}`)
    await this.page.waitForFunction(() => window.probe)
    await inGame(this.page, 'useBuiltInChannel')
  }

  /** Waits for the record's next write, which comes every five seconds. */
  async saved(): Promise<void> {
    await this.until(() => window.probe!.isSaved(), undefined, 6)
  }

  /** Leaves when the record is written, and comes back to the main screen so many seconds later. */
  async reload(secondsAway = 1): Promise<void> {
    await this.saved()
    await this.start({}, secondsAway)
    await this.sees('PanelMain')
    await this.seesNo('PanelLoading')
  }

  /** From now on, until the next start, all pictures are in memory as a phone has them. */
  async look(): Promise<void> {
    await this.page.evaluate(() => window.probe!.look())
    await this.pass(0)
  }

  /** What the screen shows, as a PNG. */
  async picture(path?: string): Promise<Buffer> {
    await this.look()
    await this.page.evaluate(async () => {
      // Pictures that were asleep wake at the first drawing.
      window.probe!.clock.draw()
      await window.probe!.clock.pass(0)
      window.probe!.setBlind(false)
      window.probe!.clock.draw()
      window.probe!.setBlind(true)
    })
    return this.page.screenshot({ path })
  }

  // ---- her time

  pass(seconds: number): Promise<void> {
    return this.page.evaluate((time) => window.probe!.clock.pass(time), seconds)
  }
  frames(count: number): Promise<void> {
    return this.pass(count * FRAME)
  }
  /** The wall clock moves on while the page stays open: to the next day, say. */
  async skip(seconds: number): Promise<void> {
    await this.page.evaluate((time) => window.probe!.clock.skip(time), seconds)
    await this.frames(1)
  }

  /** Lets time pass until a function, which runs in the page and sees nothing but `given`, finds something. */
  async until<Found, Given = undefined>(
    look: (given: Given) => Found,
    given?: Given,
    seconds = 60,
  ): Promise<NonNullable<Found>> {
    const call = `(${look})(${JSON.stringify(given)})`
    const found = await this.page.evaluate<Found>(`probe.clock.until(() => ${call}, ${seconds})`)
    if (found) return found
    throw new Error(`Not after ${seconds} s: ${call}\n${await this.situation()}`)
  }

  /** Lets time pass until a field of a panel ("PanelRoom.curIndex") has a value. */
  async untilValue(path: string, wanted: unknown, seconds = 60): Promise<void> {
    await this.until((wish) => window.probe!.value(wish.path) === wish.wanted, { path, wanted }, seconds)
  }

  /** For `expect.poll`, under which no time would pass: lets a moment go by before each look. */
  watching<Seen>(look: () => Promise<Seen>): () => Promise<Seen> {
    return () => this.pass(0.3).then(look)
  }

  private async situation(): Promise<string> {
    return [`Open: ${(await this.ask('panels')).join(', ')}`, ...(await this.ask('errors')).slice(0, 3)].join('\n')
  }

  // ---- her finger

  async press(point: Point): Promise<void> {
    this.finger = point
    await this.feel('touchStart', [point])
  }
  async slide(to: Point, steps = 4): Promise<void> {
    const from = this.finger
    for (let step = 1; step <= steps; step++) {
      this.finger = { x: from.x + ((to.x - from.x) * step) / steps, y: from.y + ((to.y - from.y) * step) / steps }
      await this.feel('touchMove', [this.finger])
    }
  }
  async lift(): Promise<void> {
    await this.feel('touchEnd', [])
  }
  async touch(point: Point): Promise<void> {
    await this.press(point)
    await this.lift()
  }

  /** The browser hands touches over with its own next frame, and joins those that wait: the game's comes after that. */
  async feel(
    type: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel',
    touchPoints: (Point & { id?: number })[],
  ): Promise<void> {
    await this.cdp.send('Input.dispatchTouchEvent', { type, touchPoints })
    await this.page.evaluate(
      (time) => new Promise(requestAnimationFrame).then(() => window.probe!.clock.pass(time)),
      FRAME,
    )
  }

  // ---- her eyes

  /** Asks the game's probe. */
  ask<K extends Exclude<keyof Probe, 'clock'>>(what: K, ...args: Parameters<Probe[K]>): Promise<ReturnType<Probe[K]>> {
    return this.page.evaluate(([name, values]) => (window.probe as any)[name as string](...(values as [])), [
      what,
      args,
    ] as const)
  }

  async sees(panel: string, seconds = 60): Promise<void> {
    await this.until((key) => window.probe!.panels().includes(key), panel, seconds)
    // What cannot be drawn shows only when it is.
    await this.page.evaluate(() => window.probe!.clock.draw())
  }
  async seesNo(panel: string, seconds = 60): Promise<void> {
    await this.until((key) => !window.probe!.panels().includes(key), panel, seconds)
  }

  /** Taps a panel's node ("PanelMain.buttonPlay") as soon as it can be touched. */
  async tap(path: string, seconds = 30): Promise<void> {
    await this.touch(middleOf(await this.until((key) => window.probe!.rect(key), path, seconds)))
  }

  async tapWhenStill(path: string): Promise<void> {
    await this.touch(middleOf(await this.settled(path)))
  }

  /** Waits until a node can be touched and its middle stands still; it may breathe. */
  async settled(path: string, seconds = 60): Promise<Box> {
    let last: Point | undefined
    for (let time = 0; time < seconds; time += 0.3) {
      const box = await this.until((key) => window.probe!.rect(key), path, seconds)
      const middle = middleOf(box)
      if (last && Math.hypot(middle.x - last.x, middle.y - last.y) < 0.5) return box
      last = middle
      await this.pass(0.3)
    }
    throw new Error(`"${path}" does not come to rest on the screen`)
  }

  /** Taps where the guide's finger taps, once that stands still. */
  async tapFinger(seconds = 60): Promise<void> {
    const look = () =>
      this.until(() => window.probe!.finger()?.moving === false && window.probe!.finger(), undefined, seconds)
    await look()
    await this.pass(0.5)
    await this.touch((await look()) as Point)
  }

  /** Bonds with a doll, from the first screen on, until the guide points at the main screen's first button. */
  async bond(doll: number): Promise<void> {
    await this.start()
    await this.choose(doll)
    await this.tapFinger(90)
    await this.tapFinger(90)
    await this.sees('PanelMain')
    await this.until(() => window.probe!.finger())
  }

  private async choose(doll: number): Promise<void> {
    await this.tap('PanelLanguageDialog.buttonClose', 60)
    await this.settled('PanelContract.buttonOk')
    await this.tap(`PanelContract.toggleContract${doll}`)
    await this.tap('PanelContract.buttonOk')
  }

  async close(): Promise<void> {
    await (this.browser === Player.browser ? this.context : this.browser).close()
    await this.stopServer?.()
  }
}
