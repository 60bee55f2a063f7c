import type { Point } from '../../../engine/2d/Node'
import { timer } from '../../../engine/frame'
import { GameGlobal } from '../../../core/GameGlobal'
import { MathUtil } from '../../../core/util/MathUtil'
import { mgrSound } from '../../../core/mgrSound'
import { SoundId } from '../../../data/ids/SoundId'
import { AnimName } from '../../../avatar/models/AnimName'
import { BaseOpt } from '../../../avatar/models/BaseOpt'
import { mgrAlert } from '../../../ui/alerts/mgrAlert'
import type { FaceProp } from '../props/FaceProp'
import { CareEffect } from '../senses'

/** Pixels round the product within which it takes foam and drops away. */
const REACH = 60
/** Seconds from the start of her delight to its sparkle. */
const DELIGHT = 0.5

const seen: Point = { x: 0, y: 0 }

/** What the steps of skincare have in common: they are done with a product in the hand, and end in her delight. */
export abstract class CareOpt extends BaseOpt {
  protected override onTouchDown(): void {
    this.checkHold()
  }

  /** Where a prop is seen now; she moves while she is cared for. */
  protected screenPointOf(prop: FaceProp): Readonly<Point> {
    return this.convertWorldToScreen(prop.position, seen)
  }

  /**
   * One move of the product over props: clears the first one within reach and returns it. Finishes instead when the
   * cleared ones before it make up the share.
   */
  protected sweep<Prop extends FaceProp>(props: readonly Prop[], share: number): Prop | undefined {
    const enough = share * props.length
    let cleared = 0
    for (let index = 0; index < props.length && cleared < enough; index++) {
      const prop = props[index]!
      if (prop.isClear) {
        cleared++
      } else if (MathUtil.distance(this.screenPointOf(prop), BaseOpt.anchorPos) <= REACH) {
        prop.clear()
        return prop
      }
    }
    if (cleared >= enough) this.finish()
    return undefined
  }

  protected sparkleAt(prop: FaceProp, effectId: string): void {
    mgrAlert.playParticleEffect(effectId, this.screenPointOf(prop), 0.4, 0.4)
  }

  /** The sound of a product at work; it is asked for with every move. */
  protected hum(soundId: string, pause = 0.2): void {
    mgrSound.playSoundIfTimeout(soundId, 'skincare', pause)
  }

  /** Asked for again and again while she is wet, since her idling opens them again. */
  protected shutEyes(shut: boolean): void {
    const clip = shut ? AnimName.FACE_BIYAN_01 : AnimName.FACE_IDLE01
    if (!this.isFinish && this.avatar?.lastFaceAnim !== clip) this.avatar?.playFaceAnim(clip, 0.3, true)
  }

  protected praise(clip: string, soundId: string = SoundId.STEP_DONE): void {
    this.avatar?.playAnimation(clip)
    this.withDelight(() => {
      const point = { x: GameGlobal.canvasWidth / 2, y: GameGlobal.canvasHeight / 2 - 60 }
      mgrAlert.playParticleEffect(CareEffect.PRAISE, point, 1, 0.5)
      mgrSound.playSound(soundId)
    })
  }

  protected withDelight(run: () => void): void {
    timer.once(DELIGHT * 1000, this, run)
  }

  override touchMove(): void {
    if (!this.isFinish) super.touchMove()
  }

  override dispose(): void {
    timer.clearAll(this)
    super.dispose()
  }
}
