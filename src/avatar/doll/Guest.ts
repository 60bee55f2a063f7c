import type { Object3D } from 'three'
import type { ResLoader } from '../../core/loading/ResLoader'
import { MathUtil } from '../../core/util/MathUtil'
import { db } from '../../data/config/db'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { HandsOnWaist } from '../bones/HandsOnWaist'
import { AnimatorFixedPlayer } from '../models/AnimatorFixedPlayer'
import { CartoonModel } from '../models/CartoonModel'
import { layShadow } from './GroundShadow'

export interface GuestModels {
  bodyModelId: string
  faceModelId: string
  hairModelId: string
}
/** Clips of body and face that belong together. */
export interface Act {
  body: string
  face: string
}

const HEAD_SOCKET = 'toufa_guadian'
/** Percent of the idle clips after which a waiting guest shows off. */
const SHOW_OFF_CHANCE = 50

/** A prince or a friend in clothes of their own: a customer of the nail shop, a partner on the stage. */
export class Guest {
  readonly body: CartoonModel
  readonly face: CartoonModel
  private hair: CartoonModel
  private timeline = new AnimatorFixedPlayer()

  static addRes(loader: ResLoader, models: GuestModels, acts: readonly Act[]): void {
    const { bodyModelId, faceModelId, hairModelId } = models
    for (const id of [bodyModelId, faceModelId, hairModelId]) loader.addModel(db.get_model_db(id)?.resPath)
    for (const { body, face } of acts) {
      for (const clip of [body, face]) loader.addAnimationClip(db.get_animation_db(clip)?.path)
    }
  }

  constructor({ bodyModelId, faceModelId, hairModelId }: GuestModels, root: Object3D) {
    const body = (this.body = build(bodyModelId))
    const face = (this.face = build(faceModelId))
    this.hair = build(hairModelId)
    body.initAnimator()
    face.initAnimator()
    // Body and clothes are one model.
    body.callIfLoaded(() => HandsOnWaist.of(body.node).wear(body.node))
    body.setParent(root)
    layShadow(body)
    body.addToChild(HEAD_SOCKET, face)
    body.addToChild(HEAD_SOCKET, this.hair)
  }

  /** Comes in, and stays as the second act has it. */
  enter(intro: Act, idle: Act): void {
    this.whenBuilt(() => this.play(intro, () => this.play(idle)))
  }

  /** Stands about, and shows off now and then. */
  wait(idle: Act, showOff: Act): void {
    const again = () => this.wait(idle, showOff)
    const next = () => (MathUtil.randomEnable(SHOW_OFF_CHANCE) ? this.play(showOff, again) : again())
    this.whenBuilt(() => this.play(idle, next))
  }

  /** Once, or over and over when nothing follows. A guest whose files are missing keeps nobody waiting. */
  play(act: Act, done?: () => void): void {
    const { timeline, body, face } = this
    if (!body.callable || !face.callable) {
      done?.()
      return
    }
    timeline.stop()
    timeline.clear().addModelAnim(body, act.body).addModelAnim(face, act.face)
    if (done) timeline.once(NodeEvent.COMPLETE, this, done)
    timeline.play(!done)
  }

  private whenBuilt(run: () => void): void {
    this.body.callIfLoaded(() => this.face.callIfLoaded(run))
  }

  dispose(): void {
    this.timeline.dispose()
    for (const model of [this.hair, this.face, this.body]) model.dispose()
  }
}

function build(modelId: string): CartoonModel {
  const model = new CartoonModel(modelId)
  model.create()
  model.initPart()
  model.setPosition(0, 0, 0)
  model.setRotation(0, 0, 0)
  return model
}
