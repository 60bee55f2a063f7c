import { GameGlobal } from '../../core/GameGlobal'
import type { Node, Point } from '../../engine/2d/Node'
import { EffectId } from '../../data/ids/EffectId'
import { Effect3D } from '../../ui/effects/Effect3D'
import { frontEffects } from '../../ui/effects/frontEffects'

/** How an arrival asks for its two taps, with a finger that shows where. */
export abstract class ArrivalTaps {
  private finger: Effect3D | undefined

  /** The box waits to be opened. */
  abstract offerBox(onTap: () => void): void
  /** She stands beside her gem, which is seen at this point of the stage. */
  abstract offerGem(gem: Point | undefined, onTap: () => void): void

  protected pointAt(place: Node | Point, offsetX = 0, offsetY = 0): void {
    this.hideFinger()
    const finger = (this.finger = GameGlobal.poolManager.get(Effect3D, EffectId.FINGER)!)
    const isNode = 'parent' in place
    finger.play(isNode ? null : frontEffects.global2camera(place), undefined, undefined, frontEffects.scene)
    if (isNode) finger.followTarget(place, frontEffects.camera, offsetX, offsetY)
  }

  protected hideFinger(): void {
    this.finger?.putBack()
    this.finger = undefined
  }

  dispose(): void {
    this.hideFinger()
  }
}
