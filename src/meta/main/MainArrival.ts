import { PerspectiveCamera, type Object3D } from 'three'
import { GameGlobal } from '../../core/GameGlobal'
import { db } from '../../data/config/db'
import { mgrRole } from '../../data/role/mgrRole'
import { placeLike } from '../../engine/3d/nodes'
import { AnimatorFixedPlayer } from '../../avatar/models/AnimatorFixedPlayer'
import { CartoonModel } from '../../avatar/models/CartoonModel'
import type { ContractIntroData } from '../../room/contract/ContractIntroData'
import { Effect3D } from '../../ui/effects/Effect3D'
import { lookup } from '../../ui/toolkit/lookup'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'

interface Steps {
  /** The room can be seen whole: the menu may come. */
  onRoomShown(): void
  onEnd(): void
}

/** Shares of the clips at which the stone goes, and at which the room's own camera takes over. */
const STONE_GOES = 60 / 180
const CAMERA_CHANGES = 161 / 180
/** Seconds; the clips end a little later. */
const FADE = 0.5

/** The end of a doll's arrival: she shows herself on the main screen, and the sky gives way to her room. */
export class MainArrival {
  private data: ContractIntroData
  private steps: Steps
  private player = new AnimatorFixedPlayer()
  private effectRoot: CartoonModel | undefined
  private effectCome: Effect3D | undefined
  private rig: CartoonModel | undefined
  private gemstone: CartoonModel | undefined

  constructor(data: ContractIntroData, steps: Steps) {
    this.data = data
    this.steps = steps
    this.rig = data.shexiangji
    this.gemstone = data.gemstone
    const row = db.get_role_contract_db(mgrRole.contractIndex ?? 0)!
    const { avatar, shexiangji, room } = data
    avatar.stopAnimation()
    this.player
      .addModelAnim(avatar.baseBody!, row.bodyAnimationId)
      .addModelAnim(avatar.baseFace!, row.faceAnimationId)
      .addModelAnim(shexiangji, row.shexiangjiAnimationId)
      .addTimeCallback(STONE_GOES, () => this.releaseStone())
      .addTimeCallback(CAMERA_CHANGES, () => this.changeCamera())
      .addTimeCallback(1, () => this.end())
    this.player.play()
    const root = (this.effectRoot = new CartoonModel(db.MODEL_DB_ID.come))
    root.create()
    root.setParent(room.root!)
    root.callIfLoaded(() => {
      this.effectCome = GameGlobal.poolManager.get(Effect3D, row.effectId)
      this.effectCome?.play(null, undefined, undefined, root.resNode)
    })
  }

  private releaseStone(): void {
    if (this.gemstone) GameGlobal.poolManager.put(this.gemstone)
    this.gemstone = undefined
  }

  private changeCamera(): void {
    const { room } = this.data
    const from = this.rig?.findChild('camera')
    const camera = room.camera!
    if (from) {
      placeLike(camera, from)
      if (from instanceof PerspectiveCamera) camera.fov = from.fov
      from.visible = false
    }
    camera.visible = true
    for (const lights of [this.rig?.findChild('e_sky'), this.effectCome?.resNode]) if (lights) fadeOut(lights)
    room.cameraIndex = -1
    room.moveCamerToMain(() => {
      if (room.destroyed) return
      room.mapNode.visible = true
      room.mapNode.scale.setScalar(1)
      room.playFadeout()
      this.steps.onRoomShown()
    })
  }

  private end(): void {
    this.dispose()
    this.steps.onEnd()
  }

  dispose(): void {
    this.player.dispose()
    this.releaseStone()
    this.effectCome?.putBack()
    for (const model of [this.effectRoot, this.rig]) if (model && !model.isDisposed) model.dispose()
    this.effectRoot = this.rig = this.effectCome = undefined
  }
}

/** Some of them would fly on for half a minute. */
function fadeOut(lights: Object3D): void {
  for (const particles of lookup.findAllShurikenParticleSystem(lights)) {
    particles.stop()
    TweenUtil.tween(particles).to(FADE, TweenUtil.PROP.ALPHA0).start()
  }
}
