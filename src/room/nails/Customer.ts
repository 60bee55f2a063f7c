import type { Object3D } from 'three'
import { AnimatorFixedPlayer } from '../../avatar/models/AnimatorFixedPlayer'
import { CartoonModel } from '../../avatar/models/CartoonModel'
import { GameGlobal } from '../../core/GameGlobal'
import { MathUtil } from '../../core/util/MathUtil'
import type { ResLoader } from '../../core/loading/ResLoader'
import { db } from '../../data/config/db'
import type { CpNpcRow } from '../../data/tables/partnerTest'
import { NodeEvent } from '../../engine/2d/NodeEvent'

const HEAD_SOCKET = 'toufa_guadian'
/** Places in the row's lists of clips. */
const IDLE = 0
const SHOW_OFF = 1
const READY = 2
/** Percent of the idle clips after which the customer shows off. */
const SHOW_OFF_CHANCE = 50

/** The guest who waits in the nail shop. */
export class Customer {
  readonly body: CartoonModel
  private face: CartoonModel
  private hair: CartoonModel
  private timeline: AnimatorFixedPlayer | undefined
  private row: CpNpcRow

  static addRes(loader: ResLoader, npcId: string | undefined): void {
    const row = npcId === undefined ? undefined : db.get_cp_npc(npcId)
    if (!row) return
    for (const id of [row.bodyModelId, row.faceModelId, row.hairModelId]) loader.addModel(db.get_model_db(id)?.resPath)
    for (const id of [...row.manicureBodyAnimIds, ...row.manicureFaceAnimIds]) {
      loader.addAnimationClip(db.get_animation_db(id)?.path)
    }
  }

  constructor(row: CpNpcRow, root: Object3D) {
    this.row = row
    const body = (this.body = take(row.bodyModelId))
    const face = (this.face = take(row.faceModelId))
    this.hair = take(row.hairModelId)
    body.initAnimator()
    face.initAnimator()
    body.setParent(root)
    body.addToChild(HEAD_SOCKET, face)
    body.addToChild(HEAD_SOCKET, this.hair)
    body.callIfLoaded(() => face.callIfLoaded(() => this.idle()))
  }

  private idle(): void {
    this.play(IDLE, () => {
      if (MathUtil.randomEnable(SHOW_OFF_CHANCE)) this.play(SHOW_OFF, () => this.idle())
      else this.idle()
    })
  }

  /** Claps and holds out both hands; a customer whose files are missing keeps nobody waiting. */
  getReady(done: () => void): void {
    if (this.timeline) this.play(READY, done)
    else done()
  }

  private play(clip: 0 | 1 | 2, done: () => void): void {
    const timeline = (this.timeline ??= new AnimatorFixedPlayer())
    timeline.stop()
    timeline.clear()
    timeline.addModelAnim(this.body, this.row.manicureBodyAnimIds[clip])
    timeline.addModelAnim(this.face, this.row.manicureFaceAnimIds[clip])
    timeline.once(NodeEvent.COMPLETE, this, done)
    timeline.play()
  }

  dispose(): void {
    this.timeline?.dispose()
    for (const model of [this.hair, this.face, this.body]) GameGlobal.poolManager.put(model)
  }
}

function take(modelId: string): CartoonModel {
  const model = GameGlobal.poolManager.get(CartoonModel, modelId)!
  model.initPart()
  model.setPosition(0, 0, 0)
  model.setRotation(0, 0, 0)
  return model
}
