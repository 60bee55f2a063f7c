import { GameGlobal } from '../../core/GameGlobal'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { MathUtil } from '../../core/util/MathUtil'
import { game_cnf } from '../../data/config/game_cnf'
import { Node } from '../../engine/2d/Node'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { BulletChatBubble } from './BulletChatBubble'

/** Colours of the letters, each with an edge on which it can be read. */
const OWN = ['#ffff00', '#53318F'] as const
const COLORS = [['#12ff00', '#0B665C'], ['#ff33e5', '#FFFFFF'], ['#3343c1', '#FFFFFF'], OWN] as const
/** The band in which bubbles fly. */
const TOP = 140
const BAND = 240
/** Milliseconds between two bubbles. */
const PAUSE = 1800

/** What can be called to the champion, in the player's language. */
export const cheers = (): string[] =>
  game_cnf.bullet_chat_texts.map((_, index) => mgrI18n.getText(`bullet_chat_texts.${index + 1}`))

/** Lets the calls of the audience fly over the screen, up to a limit. */
export class BulletChatMaker {
  readonly root = new Node()
  private count: number
  private curCount = 0
  private pool: BulletChatBubble[] = []
  private next: string | undefined
  private lastOffset: number | undefined

  constructor(count: number) {
    this.count = count
    this.root.mouseEnabled = false
  }

  start(): void {
    this.curCount = 0
    this.root.timerLoop(PAUSE, this, this.spawn)
  }

  /** The player's own call is the next to fly. */
  setNext(phrase: string): void {
    this.next = phrase
  }

  spawn(): void {
    const bubble = this.pool.pop() ?? this.root.addChild(new BulletChatBubble())
    const [color, edge] = this.next ? OWN : MathUtil.randomFromArray([...COLORS])!
    bubble.setText(this.next ?? MathUtil.randomFromArray(cheers())!, color, edge, !!this.next)
    this.next = undefined
    this.lastOffset =
      this.lastOffset === undefined ? MathUtil.random(BAND) : (this.lastOffset + MathUtil.random(50, 95)) % BAND
    const half = GameGlobal.canvasFitWidth / 2
    TweenUtil.tween(bubble.pos(half + 50, TOP + this.lastOffset))
      .show()
      .to(MathUtil.random(50, 90) / 10, { x: -half - 290 })
      .hide()
      .call(() => this.pool.push(bubble))
      .start()
    if (++this.curCount >= this.count) this.root.clearTimers(this)
  }

  dispose(): void {
    this.root.clearTimers(this)
    this.root.destroy()
  }
}
