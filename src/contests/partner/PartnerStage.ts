import { DollStage } from '../../avatar/doll/DollStage'
import { Guest } from '../../avatar/doll/Guest'
import { AnimName } from '../../avatar/models/AnimName'
import { GameGlobal } from '../../core/GameGlobal'
import { ResLoader } from '../../core/loading/ResLoader'
import { db } from '../../data/config/db'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { Effect3D } from '../../ui/effects/Effect3D'
import type { Panel3D } from '../../ui/panels/Panel3D'
import { FIELD_OF_VIEW } from './cameraPresets'
import { CameraRig } from './CameraRig'
import type { Reveal } from './partnerRules'

const MAGIC_CIRCLE = '171'

/** The 3D side of the partner test: the doll who watches the picks, and then the two who are revealed. */
export class PartnerStage {
  readonly rig: CameraRig
  guests: Guest[] = []
  private stage: DollStage
  private effects: Effect3D[] = []

  static addPreloadRes(loader: ResLoader): void {
    DollStage.addPreloadRes(loader, undefined, [AnimName.MAIN_IDLE])
  }

  /** Behind the spinner; the callback comes also when a file is missing. */
  static load({ guests, doll, effectId }: Reveal, done: () => void): void {
    const files = new ResLoader('PanelCpTest')
    for (const { models, acts } of guests) Guest.addRes(files, models, acts)
    for (const clip of doll?.flatMap(({ body, face }) => [body, face]) ?? []) {
      files.addAnimationClip(db.get_animation_db(clip)?.path)
    }
    for (const id of [effectId, MAGIC_CIRCLE]) files.addModel(db.get_effect_db(id)?.res)
    mgrAlert.openWait(files, done)
  }

  constructor(panel: Panel3D) {
    this.stage = new DollStage(panel, { fov: FIELD_OF_VIEW, at: [0, 0, 0], turn: [0, 0, 0] })
    this.rig = new CameraRig(this.stage.camera, this.stage.world)
    this.doll.playIdle()
    this.doll.playZaYang()
  }

  get doll() {
    return this.stage.doll
  }

  /** She answers a tap, and goes on waiting. */
  react(clip: string): void {
    this.doll.playAnimation(clip, false, AnimName.MAIN_IDLE)
  }

  reveal({ guests, doll: acts, effectId, camera }: Reveal): void {
    const { doll, world } = this.stage
    if (acts) {
      const [intro, idle] = acts
      doll.visible = true
      doll.baseBody?.playAnims(0, [intro.body, idle.body], true)
      doll.playFaceAnims(intro.face, idle.face, 0, true)
    }
    this.guests = guests.map(({ models, acts: [intro, idle] }) => {
      const guest = new Guest(models, world)
      guest.enter(intro, idle)
      return guest
    })
    this.rig.film(camera)
    this.effects = [...new Set([effectId, MAGIC_CIRCLE])].map((id) => {
      const effect = GameGlobal.poolManager.get(Effect3D, id)!
      effect.setPosition(0, 0, 0)
      effect.play(null, 0, 0, world)
      return effect
    })
  }

  dispose(): void {
    this.rig.dispose()
    this.stage.dispose()
    for (const guest of this.guests) guest.dispose()
    for (const effect of this.effects) effect.putBack()
  }
}
