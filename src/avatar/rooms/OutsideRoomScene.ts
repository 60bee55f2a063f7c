import type { Object3D } from 'three'
import { Animator } from '../../engine/3d/Animator'
import { getComponent } from '../../engine/3d/Component3D'
import { placeLike } from '../../engine/3d/nodes'
import type { Scene3D } from '../../engine/3d/Scene3D'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import type { RoleAvatar } from '../doll/RoleAvatar'
import { toMapMaterials } from '../materials/toMapMaterials'
import { AnimName } from '../models/AnimName'
import { glideTo } from './glideTo'
import { PlayRoomScene } from './PlayRoomScene'
import type { Dimmed } from './RoomSceneBase'

/** Seconds. */
const GLIDE = 1
const SKY_ROUND = 360
const TURN = 2.833
const AFTER_TURN = 1.2
/** So slow that a clip stands still while its pages are turned. */
const HELD = 0.00001
const RAIL = 'LingGanCamera1'

const { tween, clearTween, Ease } = TweenUtil

/** The garden: its main view, the view of the bins, and the flight round the doll when she calls the butterflies. */
export class OutsideRoomScene extends PlayRoomScene {
  static readonly FILE = 'res/_unity/Conventional/map_02.ls'

  resourceName = OutsideRoomScene.FILE
  protected templateCameras = ['MainCamera', 'LaJiCamera', RAIL]

  protected prepareMaterials(scene: Scene3D): Dimmed[] {
    Object.assign(this.railAnimator, { speed: 0, playOnWake: false })
    return toMapMaterials(scene.world, 'map_02_06')
  }

  /** Holds the paths of the butterflies and the place of the wand. */
  get hudieNode(): Object3D {
    return this.child('HuDieNode')
  }
  private get sky(): Object3D {
    return this.child('skybox')
  }
  private get railAnimator(): Animator {
    return getComponent(this.child(RAIL), Animator)!
  }

  override changeToMain(): void {
    if (this.camera) return
    super.changeToMain()
    const { rotation } = this.sky
    rotation.y = 0
    tween(this.sky, true)
      .to(SKY_ROUND, {}, { onUpdate: (_, share) => (rotation.y = 2 * Math.PI * share) })
      .start()
  }

  moveToLaji(): void {
    glideTo(this.camera!, this.child('LaJiCamera'), GLIDE, undefined, Ease.sineIn)
  }
  moveToMain(): void {
    glideTo(this.camera!, this.home!, GLIDE, undefined, Ease.sineIn)
  }

  /** The camera on its rail and the doll's turn, in lock step. */
  mainToLingGan(doll: RoleAvatar, done: () => void): void {
    const { railAnimator } = this
    const rail = this.child(RAIL)
    const body = doll.baseBody!
    this.useRail(true)
    railAnimator.speed = HELD
    body.setSpeed(HELD)
    doll.playAnimation(AnimName.ZHUAN_SHEN, false)
    const onUpdate = (_: unknown, share: number) => {
      railAnimator.play(undefined, 0, 0.99 * share)
      body.simulate(AnimName.ZHUAN_SHEN, share)
    }
    tween(rail, true)
      .to(TURN, {}, { onUpdate })
      .call(() => body.setSpeed(1))
      .delay(AFTER_TURN)
      .call(done)
      .start()
  }

  lingGanToMain(): void {
    clearTween(this.child(RAIL))
    this.railAnimator.stop()
    this.useRail(false)
  }

  /** The light goes with the camera that films. */
  private useRail(on: boolean): void {
    const rail = this.child(RAIL)
    const camera = this.camera!
    if (on) placeLike(rail, camera)
    rail.visible = on
    camera.visible = !on
    ;(on ? rail : camera).add(this.light!)
  }

  override dispose(): void {
    if (this.ownsScene && this.camera) {
      clearTween(this.sky)
      this.lingGanToMain()
    }
    super.dispose()
  }
}
