import { sideOf } from '../kit/inGame'
import { Player, type Point, type ReturningOptions } from '../kit/Player'
import type * as playSide from './playSide'

const side = sideOf<typeof playSide>('tests/journeys/playArea/playSide.ts')

type Area = 'PanelInside' | 'PanelOutside'
const [DIAMOND, COIN, MOOD] = ['1000', '1001', '1020']
/** Enough for the main screen's button to lead indoors, and for several games. */
const GOOD_MOOD = 150
/** Two games bring her no new level, and the lucky cat does not call. */
const UNDISTURBED = { level: 4, cop: { cat_ratios: [0, 0, 0, 0, 0, 0] } }

/** A player in the play areas: she finds her way there, starts games, and takes what they bring. */
export class Playmate {
  readonly player: Player
  area: Area
  private seed = 7

  private constructor(player: Player, area: Area) {
    this.player = player
    this.area = area
  }

  /** On the main screen, in the mood to play. */
  static async comeFor(area: Area, options: ReturningOptions = {}): Promise<Playmate> {
    const player = await Player.returning({ ...UNDISTURBED, items: { [MOOD]: GOOD_MOOD }, ...options })
    return new Playmate(player, area)
  }

  async walkThere(): Promise<void> {
    await this.player.tapWhenStill('PanelMain.buttonPlay')
    await this.arrive('PanelInside')
    if (this.area === 'PanelInside') return
    await this.player.tap('PanelInside.playButtons.outsideNode')
    await this.arrive('PanelOutside')
    await this.player.seesNo('PanelInside')
  }

  /** Without the way there. */
  async goTo(area: Area): Promise<void> {
    this.area = area
    await side(this.player.page, 'openArea', area)
    await this.arrive(area)
  }

  /** As a jump to another activity does. */
  closeAll(): Promise<void> {
    return side(this.player.page, 'closeScreens')
  }

  private async arrive(area: Area): Promise<void> {
    await this.player.sees(area)
    await this.player.seesNo('PanelGameLoading1')
    await this.player.untilValue(`${area}.playButtons.touchEnable`, true)
    await this.player.pass(1)
  }

  /** Taps a game's button and says yes; an offer to skip the game is declined. */
  async start(button: string): Promise<void> {
    const { player } = this
    await player.tapWhenStill(`${this.area}.${button}`)
    await player.pass(0.5)
    if ((await player.ask('panels')).includes('PanelAdvDialog')) await player.tapWhenStill('PanelAdvDialog.buttonNo')
    await this.confirm()
  }

  async confirm(): Promise<void> {
    await this.player.tapWhenStill('PanelDialog.buttonYes')
    await this.player.seesNo('PanelDialog')
  }

  /** Waits for the result and tells its score. */
  async score(): Promise<number> {
    await this.player.sees('PanelOverCommon')
    return this.player.ask('value', 'PanelOverCommon.context.score')
  }

  /** Leaves the result, and whatever tells her of her prizes. */
  async takePrizes(): Promise<void> {
    const { player } = this
    await player.tapWhenStill('PanelOverCommon.buttonOk')
    await player.pass(1)
    while ((await player.ask('panels')).includes('PanelItemGet')) {
      await side(player.page, 'closePanel', 'PanelItemGet')
      await player.pass(1)
    }
  }

  async purse(): Promise<{ coins: number; diamonds: number; mood: number }> {
    const [coins, diamonds, mood] = await side(this.player.page, 'countsOf', [COIN, DIAMOND, MOOD])
    return { coins: coins!, diamonds: diamonds!, mood: mood! }
  }

  butterflies(): Promise<Point[]> {
    return side(this.player.page, 'butterflyPlaces')
  }

  /** From 0 to below 1, the same in every run. */
  chance(): number {
    return (this.seed = (this.seed * 48271) % 2147483647) / 2147483647
  }

  /** Somewhere between the top row and the lower edge, and then a child's pause. */
  async tapAnywhere(): Promise<void> {
    const { width, height } = this.player.page.viewportSize()!
    await this.player.touch({ x: this.chance() * width, y: (0.15 + 0.8 * this.chance()) * height })
    await this.player.pass(0.35)
  }
}
