import type { Image } from '../../engine/2d/Image'
import type { Node, Point } from '../../engine/2d/Node'
import { HintHand } from '../HintHand'

/** Seconds until the hint comes: at once for a beginner, and later for one who has painted before. */
const PATIENCE = { beginner: 0.7, painter: 4 }
/** Pixels to each side that the hand rubs. */
const RUB = 34

/** Shows what a brush is for: a hand takes a pale copy of it to the face and rubs. It comes again until it is hidden. */
export class BrushHint {
  /** The player has finished a part since the game was started. */
  static understood = false

  private hand: HintHand
  private copy: Image

  /** The origin of `hand` is the tip of its brush; the way is that of the tip, on the stage. */
  constructor(hand: Node, copy: Image, findWay: () => [from: Point, to: Point] | undefined) {
    this.copy = copy
    this.hand = new HintHand(hand, () => {
      const way = findWay()
      return way && [...way, ...[-1, 1, -1, 1].map((side) => ({ x: way[1].x + side * RUB, y: way[1].y }))]
    })
  }

  /** Begins to wait for the player. */
  offer(brushSkin: string | undefined, seconds = PATIENCE[BrushHint.understood ? 'painter' : 'beginner']): void {
    this.copy.skin = brushSkin
    this.hand.offer(seconds)
  }

  hide(): void {
    this.hand.hide()
  }
}
