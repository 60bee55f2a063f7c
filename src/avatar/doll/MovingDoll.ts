import { Logger } from '../../core/Logger'
import { MathUtil } from '../../core/util/MathUtil'
import { db } from '../../data/config/db'
import type { AnimationFaceRow } from '../../data/tables/dressUp'
import { Component3D, addComponent } from '../../engine/3d/Component3D'
import { Node3D } from '../../engine/3d/Node3D'
import { timer } from '../../engine/frame'
import { AnimName } from '../models/AnimName'
import type { CartoonModel } from '../models/CartoonModel'
import { clipRules } from '../models/clipRules'
import type { ClipRule } from '../models/clipRules'

const REACTIONS = [AnimName.MAIN_HUDONG1, AnimName.MAIN_HUDONG2, AnimName.MAIN_HUDONG3]
const TIRED = [AnimName.PIJUAN01, AnimName.PIJUAN02, AnimName.PIJUAN03]

class WhenHidden extends Component3D {
  private run: () => void
  constructor(run: () => void) {
    super()
    this.run = run
  }
  override onDisable(): void {
    this.run()
  }
}

/**
 * A doll's movements: body clips with the faces that go with them, idling with blinks, reactions and tiredness. Raises
 * "Enter" and "Exit" with the id of each body clip.
 */
export abstract class MovingDoll extends Node3D {
  baseBody: CartoonModel | undefined
  baseFace: CartoonModel | undefined
  isInit = false

  /** Chances of the tired clips; the second one is never drawn. */
  private static pijuanAnimWeight = [5, 0, 3]

  /** The clip asked for before she was built. */
  protected _animationId = ''
  protected _loop: boolean | undefined
  private _faceAnimDb: AnimationFaceRow | undefined
  private _bHuDongAnim = false
  private _hudongIdx = 0

  constructor() {
    super()
    addComponent(this, new WhenHidden(() => (this._bHuDongAnim = false)))
  }

  get curBodyAnim(): string {
    return this.baseBody?.curAnimationId ?? ''
  }
  get lastBodyAnim(): string {
    return this.baseBody?.lastAnimationId ?? ''
  }
  get curFaceAnim(): string {
    return this.baseFace?.curAnimationId ?? ''
  }
  get lastFaceAnim(): string {
    return this.baseFace?.lastAnimationId ?? ''
  }

  protected listenToClips(): void {
    this.baseBody!.on('Enter', this, this.onBodyEnter)
    this.baseBody!.on('Exit', this, this.onBodyExit)
    this.baseFace!.on('Exit', this, this.onFaceExit)
  }
  protected stopListening(): void {
    this.baseBody?.off('Enter', this, this.onBodyEnter)
    this.baseBody?.off('Exit', this, this.onBodyExit)
    this.baseFace?.off('Exit', this, this.onFaceExit)
  }

  /**
   * Plays a body clip and a face that goes with it, then `next`. Clips that something follows by itself play once,
   * all others go on unless told otherwise. False when she is not built yet and will play it then.
   */
  playAnimation(clip: string, loop?: boolean, next?: string, fade?: number): boolean | undefined {
    this._loop = loop
    if (!this.isInit) {
      this._animationId = clip
      return false
    }
    if (this.curBodyAnim === clip) return undefined
    this.stopAnimation()
    Logger.debug('RoleAvatar playAnimation: ', clip)
    if (next) this.baseBody!.playAnims(fade, [clip, next], false)
    else this.baseBody!.playAnim(clip, fade, loop)
    this.playFaceOf(clip, loop)
    return true
  }

  /** The loop flag is for a single clip, and for those after the first of several. */
  playAnimations(clips: readonly string[] | undefined, loop?: boolean, fade?: number): boolean | undefined {
    const first = clips?.[0]
    if (!clips || first === undefined) return false
    this._loop = loop
    if (!this.isInit) {
      this._animationId = first
      return false
    }
    if (this.curBodyAnim === first) return undefined
    this.stopAnimation()
    Logger.debug('RoleAvatar playAnimations: ', clips.join(','))
    this.baseBody!.playAnims(fade, clips, loop)
    this.playFaceOf(first, loop)
    return true
  }

  playIdle(): void {
    this.playAnimation(AnimName.MAIN_IDLE, false)
  }

  /** Answers a tap, never twice in a row in the same way. */
  playHuDong(): void {
    if (this._bHuDongAnim) return
    this._bHuDongAnim = true
    this._hudongIdx = (this._hudongIdx + MathUtil.random(2)) % REACTIONS.length
    this.playAnimation(REACTIONS[this._hudongIdx]!, false, AnimName.MAIN_IDLE)
  }

  playPiJuan(random = true): void {
    if (this._bHuDongAnim) return
    this._bHuDongAnim = true
    const index = random ? MathUtil.arrCircleRandom(MovingDoll.pijuanAnimWeight) : 0
    this.playAnimation(TIRED[index]!, false)
  }

  playBodyAnim(clip: string, fade?: number, loop?: boolean): void {
    this.baseBody?.playAnim(clip, fade, loop)
    this.stopAnimation()
  }

  playFaceAnim(clip: string, fade?: number, loop?: boolean): void {
    Logger.debug('play face anim:', clip)
    this.stopAnimation()
    this.baseFace?.playAnim(clip, fade, loop)
  }

  playFaceAnims(first: string, second: string, fade?: number, loop?: boolean): void {
    this.baseFace?.playAnims(fade, [first, second], loop)
    this._faceAnimDb = undefined
    this.stopAnimation()
  }

  /** A blink. */
  playZaYang(): void {
    this.baseFace?.playAnim(AnimName.FACE_ZHAYAN, 0, false)
  }

  /** Drops what she was about to do: blinks, further faces, the next yawn. */
  stopAnimation(): void {
    timer.clearAll(this)
  }

  pauseAnim(): void {
    this.setSpeed(0)
  }
  resumeAnim(): void {
    this.setSpeed(1)
  }
  private setSpeed(speed: number): void {
    if (!this.isInit) return
    this.baseBody!.setSpeed(speed)
    this.baseFace!.setSpeed(speed)
  }

  private playFaceOf(clip: string, loop: boolean | undefined): void {
    // Many clips have no faces of their own; the table would tell of each.
    const row = db.get_animation_face_db_map()?.[clip]
    if (!row?.faceAnims.length) {
      // She keeps the face that she makes, but who has only just come makes none yet.
      if (!this.lastFaceAnim) this.baseFace!.playAnim(AnimName.FACE_IDLE01, 0)
      return
    }
    this._faceAnimDb = row
    this.playRandomFace(loop)
  }

  private playRandomFace(loop?: boolean): void {
    const face = MathUtil.randomFromArray(this._faceAnimDb?.faceAnims)
    if (face) this.baseFace!.playAnim(face, 0.1, loop)
  }

  private onBodyEnter(clip: string): void {
    if (!this.destroyed) this.event('Enter', clip)
  }

  private onBodyExit(clip: string): void {
    if (this.destroyed) return
    this._bHuDongAnim = false
    const rule = clip === this.lastBodyAnim ? clipRules[clip] : undefined
    if (rule) this.follow(clip, rule)
    this.event('Exit', clip)
  }

  private follow(clip: string, rule: ClipRule): void {
    if ('next' in rule) {
      if (rule.next) this.playAnimation(rule.next, false)
    } else if ('yawn' in rule) {
      this.playAnimation(clip, false)
      timer.once(MathUtil.random(...rule.yawn), this, this.playPiJuan)
    } else {
      this.baseBody!.playAnim(clip, rule.again, false)
      if (this.lastFaceAnim !== AnimName.FACE_ZHAYAN) timer.once(MathUtil.random(rule.blink), this, this.playZaYang)
    }
  }

  private onFaceExit(clip: string): void {
    if (this.destroyed || clip !== this.lastFaceAnim) return
    if (this._faceAnimDb) {
      const { deltaTime } = this._faceAnimDb
      if (deltaTime) {
        timer.once(MathUtil.random(500 * deltaTime, 1500 * deltaTime), this, this.playRandomFace)
        return
      }
      this._faceAnimDb = undefined
    }
    if (clip === AnimName.FACE_ZHAYAN) this.baseFace!.playAnim(AnimName.FACE_IDLE01, 0.3, false)
    else if (clip === AnimName.FACE_IDLE02) this.baseFace!.playAnim(AnimName.FACE_IDLE01)
  }
}
