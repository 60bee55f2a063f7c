import { GameGlobal } from '../../core/GameGlobal'
import type { Point } from '../../engine/2d/Node'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { stage } from '../../engine/2d/Stage'
import type { TouchEvent } from '../../engine/2d/TouchEvent'
import { UIView } from '../../ui/views/UIView'
import { above } from '../above'
import { ArrivalTaps } from './ArrivalTaps'

/** From the middle of the canvas: the square in which touches count, and the finger. */
const SQUARE = { y: 60, reach: 200 }
const FINGER = { x: 100, y: -50 }
/** The finger touches so far left of where it stands. */
const FINGER_TIP = 60
const GEM_KEY = 'CLICK_CONTRACT_CIRCLE'

/** The taps of an arrival that lies over any panel: touches of the stage near the box, and near the gem. */
export class StageTaps extends ArrivalTaps {
  /** Middle of the square, while a tap is awaited. */
  target: Point | undefined
  private onTap: (() => void) | undefined

  override offerBox(onTap: () => void): void {
    this.waitFor(undefined, onTap)
  }

  /** Where the gem is seen depends on the shape of the screen. */
  override offerGem(gem: Point | undefined, onTap: () => void): void {
    this.waitFor(gem, () => {
      above.guide.sendMsgKey(GEM_KEY)
      onTap()
    })
    above.guide.dispatchGuide('START_CONTRACT2')
  }

  private waitFor(place: Point | undefined, onTap: () => void): void {
    const { centerX, centerY } = GameGlobal
    this.onTap = onTap
    this.target = place ?? { x: centerX, y: centerY + SQUARE.y }
    stage.pointer.watch.on(NodeEvent.MOUSE_DOWN, this, this.onTouch)
    this.pointAt(place ? { x: place.x + FINGER_TIP, y: place.y } : { x: centerX + FINGER.x, y: centerY + FINGER.y })
  }

  private onTouch({ stageX, stageY }: TouchEvent): void {
    const { target } = this
    if (!target || Math.max(Math.abs(stageX - target.x), Math.abs(stageY - target.y)) >= SQUARE.reach) return
    UIView.playButtonClickSound()
    this.stopWaiting()
    this.onTap?.()
  }

  private stopWaiting(): void {
    stage.pointer.watch.off(NodeEvent.MOUSE_DOWN, this, this.onTouch)
    this.target = undefined
    this.hideFinger()
  }

  override dispose(): void {
    // Ends a tutorial that still waits for the tap.
    above.guide.sendMsgKey(GEM_KEY)
    this.stopWaiting()
  }
}
