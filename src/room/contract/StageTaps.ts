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
const GEM_KEY = 'CLICK_CONTRACT_CIRCLE'

/** The taps of an arrival that lies over any panel: touches of the stage near its middle. */
export class StageTaps extends ArrivalTaps {
  private onTap: (() => void) | undefined

  override offerBox(onTap: () => void): void {
    this.onTap = onTap
    stage.pointer.watch.on(NodeEvent.MOUSE_DOWN, this, this.onTouch)
    this.pointAt({ x: GameGlobal.canvasWidth / 2 + FINGER.x, y: GameGlobal.canvasHeight / 2 + FINGER.y })
  }

  override offerGem(_gem: Point | undefined, onTap: () => void): void {
    this.offerBox(() => {
      above.guide.sendMsgKey(GEM_KEY)
      onTap()
    })
    above.guide.dispatchGuide('START_CONTRACT2')
  }

  private onTouch({ stageX, stageY }: TouchEvent): void {
    const across = Math.abs(stageX - GameGlobal.canvasWidth / 2)
    const down = Math.abs(stageY - GameGlobal.canvasHeight / 2 - SQUARE.y)
    if (Math.max(across, down) >= SQUARE.reach) return
    UIView.playButtonClickSound()
    this.stopWaiting()
    this.onTap?.()
  }

  private stopWaiting(): void {
    stage.pointer.watch.off(NodeEvent.MOUSE_DOWN, this, this.onTouch)
    this.hideFinger()
  }

  override dispose(): void {
    // Ends a tutorial that still waits for the tap.
    above.guide.sendMsgKey(GEM_KEY)
    this.stopWaiting()
  }
}
