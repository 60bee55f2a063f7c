/*
 * Shows the hovering wand and, for each strike, plays a swing and sends a bolt from its tip to a
 * target that may still be moving. A strike waits until the swing lets go, then shoot shows a
 * flash, flies the bolt and ends with a burst at the target. Times are set so that the bolt lands
 * BOLT_ARRIVES after the strike, when the butterfly begins to dissolve. Effects and model come
 * from pools, so dispose has to return whatever is still out.
 */
import { type Object3D, Vector3 } from 'three'
import { findChild, worldPosition } from '../../engine/3d/nodes'
import { GameGlobal } from '../../core/GameGlobal'
import { MathUtil } from '../../core/util/MathUtil'
import { AnimName } from '../../avatar/models/AnimName'
import { CartoonModel } from '../../avatar/models/CartoonModel'
import { Effect3D } from '../../ui/effects/Effect3D'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { BOLT_ARRIVES } from './Butterfly'

const MODEL = 'mofabang_anim'
const SIZE = 0.62
const STRIKES = ['mozhang_anim-mz_atk01', 'mozhang_anim-mz_atk02']
const Effect = { BURST: '109', BOLT: '110', FLASH: '111' } as const
/** Seconds from the tap until the bolt leaves the wand. */
const BOLT_LEAVES = 0.45

const { tween, clearTween, OPTION } = TweenUtil
const between = new Vector3()

/** The wand that hovers before the player and sends a bolt after each butterfly that she taps. */
export class FlyingWand {
  static readonly FILES = { model: MODEL, clips: [AnimName.MFB_IDLE, ...STRIKES], effects: Object.values(Effect) }

  private readonly root: Object3D
  private readonly model = GameGlobal.poolManager.get(CartoonModel, MODEL)!
  /**
   * Bolts under way. They are played without a time, so they do not go back to the pool by
   * themselves, and dispose needs to find them.
   */
  private readonly bolts = new Set<Effect3D>()

  /** `root` is the butterflies' node. */
  constructor(root: Object3D) {
    this.root = root
    this.model.initPart()
    this.model.initAnimator()
    this.model.setScale(SIZE, SIZE, SIZE)
    this.model.setParent(findChild(root, 'MoFaBang') ?? root)
    this.model.playAnim(AnimName.MFB_IDLE, 0, true)
  }

  /** `target` is a place in the world, which may move meanwhile. */
  strike(target: Readonly<Vector3>): void {
    const { model } = this
    model.playAnim(MathUtil.randomFromArray(STRIKES)!, 0.1, false)
    // The return to idle hangs on the model and the bolts hang on the wand, so dispose has to
    // clear both.
    tween(model, true)
      .delay(1)
      .call(() => model.playAnim(AnimName.MFB_IDLE, 0.1, true))
      .start()
    tween(this)
      .delay(BOLT_LEAVES)
      .call(() => this.shoot(target))
      .start()
  }

  private shoot(target: Readonly<Vector3>): void {
    const tip = this.model.callable ? this.model.findChild('effect') : null
    // Without a tip there is no bolt, but the score still comes, as ButterflyHunt times it by
    // itself.
    if (!tip) return
    // A vector of its own for each bolt, since onUpdate reads it during the whole flight; between
    // can be shared because it is computed anew at each step.
    const from = worldPosition(tip, new Vector3())
    this.play(Effect.FLASH, from, 0.5)
    const bolt = this.play(Effect.BOLT, from)
    this.bolts.add(bolt)
    const onUpdate = (_: unknown, share: number) => bolt.setWorldPosition(between.lerpVectors(from, target, share))
    // The flight takes 0.75 - 0.45 = 0.3 s. Because target is read at each step, the bolt bends
    // after a butterfly that flies on.
    tween(this)
      .to(BOLT_ARRIVES - BOLT_LEAVES, {}, { ...OPTION.SINE_OUT, onUpdate })
      .call(() => {
        // Taken out of the set before it goes back, so that dispose cannot return the same bolt
        // again.
        this.bolts.delete(bolt)
        bolt.putBack()
        this.play(Effect.BURST, target, 1)
      })
      .start()
  }

  /** With its seconds given, the effect goes back to its pool by itself. */
  private play(effectId: string, place: Readonly<Vector3>, seconds?: number): Effect3D {
    const effect = GameGlobal.poolManager.get(Effect3D, effectId)!
    // The parent has to be set before the world position, which would otherwise shift with the
    // change of parent.
    effect.setParent(this.root)
    effect.setScale(1, 1, 1)
    effect.setWorldPosition(place)
    effect.resetTrail()
    effect.play(null, seconds, seconds)
    return effect
  }

  dispose(): void {
    clearTween(this)
    clearTween(this.model)
    for (const bolt of this.bolts) bolt.putBack()
    GameGlobal.poolManager.put(this.model)
  }
}
