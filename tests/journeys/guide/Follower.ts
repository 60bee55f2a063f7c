import { middleOf, type Player, type Point } from '../kit/Player'

/** Buttons that just say "OK", or put a dialog away; of the topmost panel the first that can be touched is taken. */
export const PLAIN = ['buttonOk', 'btnOk', 'buttonNormal', 'buttonYes']
/** Seconds without a finger until she looks for such a button. */
const HESITATION = 1.5
const GLANCE = 0.25
const FRAME = 1 / 30
/** The hand begins anew when it jumps by this share of the page's width. */
const JUMP = 0.28

/** A child who cannot read: does what the guide's finger does, and otherwise taps the plain OK. */
export class Follower {
  /** For which she has looked and waited, in the game's time. */
  seconds = 0
  private player: Player
  private ways: string[]
  private held: Point | undefined
  private idle = 0

  /** `ways` are the buttons that she taps without a finger. */
  constructor(player: Player, ways = PLAIN) {
    this.player = player
    this.ways = ways
  }

  /** `limit` in seconds. */
  async playUntil(isDone: () => Promise<boolean>, limit = 300): Promise<void> {
    const end = this.seconds + limit
    while (!(await isDone())) {
      if (this.seconds > end) throw new Error(`She is stuck on ${(await this.player.ask('panels')).join(', ')}`)
      await this.act()
      await this.pass(this.held ? FRAME : GLANCE)
    }
    await this.letGo()
  }

  private async act(): Promise<void> {
    const { player, held } = this
    const finger = await player.ask('finger')
    const tip = finger && { x: finger.x, y: finger.y }
    if (
      !finger?.moving ||
      (held && Math.hypot(finger.x - held.x, finger.y - held.y) > JUMP * player.page.viewportSize()!.width)
    )
      await this.letGo()
    if (finger?.moving) {
      await (this.held ? player.slide(tip!, 1) : player.press(tip!))
      this.held = tip!
    } else if (finger) {
      await this.pass(0.4)
      // A camera fits itself to the screen when it is first drawn.
      await player.page.evaluate(() => window.probe!.clock.draw())
      await player.touch(tip!)
    } else if (this.idle >= HESITATION) await this.tapOk()
    this.idle = finger ? 0 : this.idle + GLANCE
  }

  private async tapOk(): Promise<void> {
    const { player } = this
    const top = (await player.ask('panels')).findLast((key) => key !== 'PanelGuide' && key !== 'PanelTip')
    const ways = top === 'PanelLanguageDialog' ? ['buttonClose'] : this.ways
    for (const name of ways) {
      const box = await player.ask('rect', `${top}.${name}`)
      if (!box) continue
      await player.touch(middleOf(box))
      break
    }
    this.idle = HESITATION - 0.5
  }

  private async letGo(): Promise<void> {
    if (this.held) await this.player.lift()
    this.held = undefined
  }

  private pass(seconds: number): Promise<void> {
    this.seconds += seconds
    return this.player.pass(seconds)
  }
}
