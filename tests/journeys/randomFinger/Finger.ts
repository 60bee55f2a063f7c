import { steppedClock } from '../../../src/debug/steppedClock'
import type { Point } from '../../../src/engine/2d/Node'
import { stage } from '../../../src/engine/2d/Stage'
import { frame } from '../../../src/engine/frame'
import { PanelGuide } from '../../../src/meta/guide/PanelGuide'
import { mgrPanel } from '../../../src/ui/panels/mgrPanel'
import { openPanels } from './sight'

/** Milliseconds of a frame under the finger, and of one while it rests. */
const FRAME = 50
const STRIDE = 100
/** In frames. */
const LONGEST_WAY = 160

const guideTip = () => mgrPanel.findPanel(PanelGuide)?.fingerTip

/** Gestures on the stage, made inside the page on the game's clock. */
export class Finger {
  seconds = 0
  private drawn = ''

  async wait(seconds: number, step = STRIDE): Promise<void> {
    this.seconds += seconds
    await steppedClock.pass(seconds, step)
    // A camera fits itself to the screen when it is first drawn, and what cannot be drawn shows only then.
    const shown = openPanels()
      .filter((key) => !key.includes('Loading'))
      .join()
    if (shown !== this.drawn) steppedClock.draw()
    this.drawn = shown
  }

  async tap(point: Point): Promise<void> {
    await this.drag([point])
  }

  async drag(way: Point[]): Promise<void> {
    for (const [index, point] of way.entries()) await this.touch(index ? 'move' : 'down', point)
    await this.touch('up', way.at(-1)!)
  }

  /** Does what the guide's hand does; false when there is none. */
  async followGuide(): Promise<boolean> {
    const seen = guideTip()
    if (!seen) return false
    let tip = seen.moving ? await this.nextRound(seen) : seen
    await this.touch('down', tip)
    for (let frames = 0; frames < LONGEST_WAY; frames++) {
      const next = guideTip()
      if (!next?.moving || Math.hypot(next.x - tip.x, next.y - tip.y) > 160) break
      await this.touch('move', (tip = next))
    }
    await this.touch('up', tip)
    return true
  }

  /** A way begins where the thing lies that is to be taken along; between two rounds the hand is gone. */
  private async nextRound(seen: Point): Promise<Point> {
    let wasGone = false
    for (let frames = 0; frames < LONGEST_WAY; frames++) {
      const tip = guideTip()
      if (tip && wasGone) return tip
      wasGone ||= !tip
      await this.wait(FRAME / 1000, FRAME)
    }
    return guideTip() ?? seen
  }

  private async touch(what: 'down' | 'move' | 'up', { x, y }: Point): Promise<void> {
    try {
      stage.pointer[what](x, y)
    } catch (error) {
      frame.onError(error)
    }
    await this.wait(FRAME / 1000, FRAME)
  }
}
