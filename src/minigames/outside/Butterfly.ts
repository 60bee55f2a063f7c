/*
 * Moves one butterfly model along a curve, growing it in at the start and shrinking it out at the
 * end, unless a hit comes first. The owner calls update with the seconds passed; the time left
 * gives the place on the curve, and position is kept current for the tap test and the wand's bolt.
 * Size changes run as tweens on the butterfly, and those for fading and for a hit end in dispose,
 * which gives the model back to its pool.
 */
import { type Camera, type Object3D, Vector3 } from 'three'
import type { Point } from '../../engine/2d/Node'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrSound } from '../../core/mgrSound'
import { MathUtil } from '../../core/util/MathUtil'
import { SoundId } from '../../data/ids/SoundId'
import type { PaintMaterial } from '../../avatar/materials/PaintMaterial'
import { AnimName } from '../../avatar/models/AnimName'
import { CartoonModel } from '../../avatar/models/CartoonModel'
import type { CatmullRomCurve } from '../../avatar/rooms/CatmullRomCurve'
import { spaces } from '../../ui/toolkit/spaces'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'

export const BUTTERFLY_KINDS = ['hudie_rose', 'hudie_sky', 'hudie_mint', 'hudie_lilac']
/** The last one of a game brings the inspiration. */
export const LAST_KIND = 'hudie_gold'
/** Seconds from the tap until the wand's bolt arrives. */
export const BOLT_ARRIVES = 0.75

const FADE = 0.5
/** Pixels round its middle in which a tap counts. */
const REACH = 60
const YAW = 20
const FLINCH = { size: 1.45, flutter: 3 }

const { tween, clearTween, OPTION } = TweenUtil
const seen: Point = { x: 0, y: 0 }

/** A butterfly on its way along a path of the garden. The last one waits half-way until it is hit. */
export class Butterfly {
  readonly isLast: boolean
  /** In the world. */
  readonly position = new Vector3()
  state: 'flying' | 'fading' | 'hit' | 'dead' = 'flying'
  private readonly curve: CatmullRomCurve
  private readonly lifeTime: number
  private leftTime: number
  private view: CartoonModel | undefined

  constructor(curve: CatmullRomCurve, lifeTime: number, isLast: boolean, parent: Object3D) {
    this.curve = curve
    this.lifeTime = this.leftTime = lifeTime
    this.isLast = isLast
    const kind = isLast ? LAST_KIND : MathUtil.randomFromArray(BUTTERFLY_KINDS)!
    const view = (this.view = GameGlobal.poolManager.get(CartoonModel, kind)!)
    view.initPaint()
    view.initAnimator()
    view.playAnim(AnimName.HUDIE_IDLE, 0, true)
    view.setParent(parent)
    view.setScale(0, 0, 0)
    this.resize(0, 1, FADE).start()
  }

  /** Its model could not be had, so it can never be seen or hit. */
  get isLost(): boolean {
    // False again once dispose has cleared view, so a dead butterfly does not count as lost.
    return this.view !== undefined && !this.view.isLoaded && !this.view.isLoading
  }

  private get materials(): PaintMaterial[] {
    return (this.view?.sharedMaterials ?? []) as PaintMaterial[]
  }

  update(seconds: number): void {
    const { view, position } = this
    if (!view || this.leftTime <= 0) return
    // Runs from 0 to 1: a lifeTime of 8 with 6 left gives 0.25.
    const progress = 1 - this.leftTime / this.lifeTime
    const lastX = position.x
    this.curve.getPosition(progress, position, true)
    // position has moved on even if the model cannot be placed yet, so a late model joins the path
    // where it is by then. An unchanged x keeps the last turn.
    if (view.callable) {
      view.setWorldPosition(position)
      if (position.x !== lastX) view.setRotation(0, position.x > lastX ? -YAW : YAW, 0)
    }
    // From here on leftTime stands still: with a lifeTime of 8, the last butterfly stops at the
    // first value below 4.
    if (this.isLast && progress > 0.5) return
    this.leftTime -= seconds
    // A hit butterfly flies on while the bolt is under way, but must not start to fade, since the
    // tween from kill already ends in dispose.
    if (this.leftTime > 0 || this.state !== 'flying') return
    this.state = 'fading'
    this.resize(1, 0, FADE)
      .call(() => this.dispose())
      .start()
  }

  isUnder(touch: Readonly<Point>, camera: Camera): boolean {
    if (this.state !== 'flying' || !this.view?.callable) return false
    // Squares are compared, so no root is needed: a tap 36 across and 48 down gives 1296 + 2304 =
    // 3600, which just misses.
    return MathUtil.distanceSqr(spaces.worldToScreen(camera, this.position, seen), touch) < REACH ** 2
  }

  /** It flinches at once, and turns into light when the bolt has come. */
  kill(): void {
    this.state = 'hit'
    this.view?.setSpeed(FLINCH.flutter)
    // Dissolving begins after 0.75 s and takes 0.5 s, so it is done at 1.25 s, when the tween
    // below calls dispose.
    for (const material of this.materials) material.playDissolveOut(FADE, BOLT_ARRIVES)
    this.view?.setScale(FLINCH.size, FLINCH.size, FLINCH.size)
    this.resize(FLINCH.size, 1, BOLT_ARRIVES)
      .call(() => mgrSound.playTalk(SoundId.BUTTERFLY))
      .delay(FADE)
      .call(() => this.dispose())
      .start()
  }

  /**
   * The tween has no properties of its own; onUpdate sets the scale from the share. From 1.45 to
   * 1, a share of 0.5 gives 1.225.
   */
  private resize(from: number, to: number, seconds: number) {
    const onUpdate = (_: unknown, share: number) => {
      const size = from + (to - from) * share
      this.view?.transform?.scale.setScalar(size)
    }
    return tween(this, true).to(seconds, {}, { ...OPTION.SINE_OUT, onUpdate })
  }

  dispose(): void {
    this.state = 'dead'
    clearTween(this)
    // The materials are reached through view, so this has to come before view is cleared.
    for (const material of this.materials) material.setToNormal()
    // ButterflyMaker also disposes of butterflies that have already ended by themselves; the
    // cleared view keeps a model from entering the pool twice.
    if (this.view) GameGlobal.poolManager.put(this.view)
    this.view = undefined
  }
}
