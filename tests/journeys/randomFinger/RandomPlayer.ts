import type { PanelName } from '../../../src/core/PanelName'
import { sideOf } from '../kit/inGame'
import type { Player } from '../kit/Player'
import type * as fingerSide from './fingerSide'

const side = sideOf<typeof fingerSide>('tests/journeys/randomFinger/fingerSide.ts')

/** Downloads that the test lets fail, and the floating icon's advert, which belongs to no placement. */
const EXPECTED = /answered 503|openNativeAdvResult userData/

/** Keeps the random finger going over reloads, and gathers what it finds. */
export class RandomPlayer {
  readonly findings = new Set<string>()
  readonly reached = new Set<string>()
  private player: Player
  private seed: number
  private touched: Record<string, number> = {}

  constructor(player: Player, seed: number) {
    this.player = player
    this.seed = seed * 1000
    player.page.on('console', (line) => {
      // The browser's own lines about failed downloads have no arguments.
      if (line.type() !== 'error' || !line.args().length || EXPECTED.test(line.text())) return
      this.findings.add(`console: ${line.text()}`)
    })
  }

  /** Straight to a screen, with so many coins, diamonds and so much mood. */
  visit(key: PanelName, purse: number): Promise<void> {
    return side(this.player.page, 'visit', key, purse)
  }

  /** From now on she is quicker than the guides. */
  hurry(): Promise<void> {
    return side(this.player.page, 'hurry')
  }

  /** From the main screen. */
  enter(door: string): Promise<void> {
    return side(this.player.page, 'enter', door)
  }

  /** A tenth of all downloads fails from now on. */
  async loseDownloads(): Promise<void> {
    let download = 0
    await this.player.page.route('**/res/**', (route) =>
      ++download % 10 ? route.continue() : route.fulfill({ status: 503, body: 'busy' }),
    )
  }

  async play(seconds: number): Promise<void> {
    await side(this.player.page, 'play', ++this.seed, seconds, this.touched)
    await this.gather()
  }

  async goHome(): Promise<boolean> {
    const isHome = await side(this.player.page, 'goHome')
    await this.gather()
    return isHome
  }

  /** In the middle of whatever she does. */
  async reload(secondsAway: number): Promise<void> {
    await this.player.start({}, secondsAway)
    await this.started()
  }

  async started(): Promise<void> {
    await this.player.until(() => window.probe!.panels().length, undefined, 600)
    await this.player.seesNo('PanelLoading', 600)
  }

  private async gather(): Promise<void> {
    const { findings, reached, touched } = await side(this.player.page, 'report')
    for (const finding of findings) this.findings.add(finding)
    for (const key of reached) this.reached.add(key)
    this.touched = touched
  }
}
