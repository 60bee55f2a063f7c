/*
 * Stages a timed change of clothes on a doll and hands over three shots of her. The constructor
 * takes a camera rig and a box from the pool, builds the doll in her first outfit and waits for
 * her. One player then runs the clips of doll, rig and box together, while time callbacks swap her
 * parts for those of the level. When that is complete, the same player starts the pose, whose
 * callbacks pass the shots to `onShot`. The files must be loaded beforehand, and `dispose` returns
 * what was pooled.
 */
import type { Object3D, PerspectiveCamera } from 'three'
import { AnimatorFixedPlayer } from '../../avatar/models/AnimatorFixedPlayer'
import { AnimName } from '../../avatar/models/AnimName'
import { CartoonModel } from '../../avatar/models/CartoonModel'
import { RoleAvatar } from '../../avatar/doll/RoleAvatar'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrSound } from '../../core/mgrSound'
import type { ResLoader } from '../../core/loading/ResLoader'
import { db } from '../../data/config/db'
import { mgrLevel } from '../../data/activities/mgrLevel'
import { mgrPart } from '../../data/outfits/mgrPart'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { SoundId } from '../../data/ids/SoundId'
import { Effect3D } from '../../ui/effects/Effect3D'
import { PhotoStudio, type Shot } from './PhotoStudio'

const RIG = 'shexiangji_gj_jiesuan'
const BOX = 'wawahe'
const MAGIC = '124'
const CLIPS = [
  AnimName.GJ_JIESUAN,
  AnimName.FACE_GJ_JIESUAN,
  AnimName.SHEXIANGJI_GJ_JIESUAN,
  AnimName.SANLIANPAI,
  AnimName.FACE_SANLIANPAI,
  AnimName.WAWAHE_GJ_JIESUAN,
]
/** At these shares of the transformation the part types `from` to `to` change: face, head and feet, dress. */
const CHANGES = [
  { at: 62 / 210, from: 0, to: 6 },
  { at: 100 / 210, from: 7, to: 11, boxGoes: true },
  { at: 180 / 210, from: 12, to: 14 },
]
/** Shares of the poses' clip. */
export const SHOTS = [0, 55 / 180, 115 / 180]

/**
 * An empty preset counts like a missing one: both fall back to the parts of the level, so the doll
 * starts in the look she will change into.
 */
function firstOutfit() {
  const preset = mgrLevel.curLevelDb?.parts
  return preset?.length ? preset : mgrPart.partsLevel
}

/** The doll rises from her box, twirls into the look of the order, and poses while the camera clicks three times. */
export class PhotoSession {
  private onShot: (shot: Shot) => void
  private player = new AnimatorFixedPlayer()
  private rig: CartoonModel
  private box: CartoonModel
  private magic: Effect3D | undefined
  private studio: PhotoStudio
  private avatar: RoleAvatar

  static addPreloadRes(loader: ResLoader): void {
    for (const clip of CLIPS) loader.addAnimationClip(db.get_animation_db(clip)?.path)
    for (const model of [RIG, BOX]) loader.addModel(db.get_model_db(model)?.resPath)
    loader.addModel(db.get_effect_db(MAGIC)?.res)
    // The defaults are loaded as well, because `change` passes the look through
    // `checkDefaultParts`.
    for (const outfit of [firstOutfit(), mgrPart.partsLevel, mgrPart.defaultParts]) {
      mgrPart.addPartResList(outfit, loader, true)
    }
    PhotoStudio.addPreloadRes(loader)
  }

  /** All its files must be loaded. */
  constructor(world: Object3D, onShot: (shot: Shot) => void) {
    this.onShot = onShot
    this.rig = takeModel(RIG, world)
    const camera = this.rig.findChild('camera') as PerspectiveCamera
    camera.near = 0.01
    camera.far = 30
    this.studio = new PhotoStudio(camera)
    this.box = takeModel(BOX, world)
    this.box.initPart()
    this.magic = GameGlobal.poolManager.get(Effect3D, MAGIC)
    this.magic?.play(null, undefined, undefined, world)
    this.avatar = new RoleAvatar(firstOutfit())
    world.add(this.avatar)
    // `transform` reads `baseBody` and `baseFace` with `!`, so it has to wait until the doll is
    // built.
    this.avatar.whenBuilt(() => this.transform())
  }

  private transform(): void {
    const { player, avatar } = this
    player
      .addModelAnim(avatar.baseBody!, AnimName.GJ_JIESUAN)
      .addModelAnim(avatar.baseFace!, AnimName.FACE_GJ_JIESUAN)
      .addModelAnim(this.rig, AnimName.SHEXIANGJI_GJ_JIESUAN)
      .addModelAnim(this.box, AnimName.WAWAHE_GJ_JIESUAN)
    for (const change of CHANGES) player.addTimeCallback(change.at, () => this.change(change))
    // Only once, as `pose` plays on this same player: a lasting listener would start the pose anew
    // whenever its own clip completed.
    player.once(NodeEvent.COMPLETE, this, this.pose)
    player.play()
  }

  private change({ from, to, boxGoes }: (typeof CHANGES)[number]): void {
    const outfit = mgrPart.checkDefaultParts(mgrPart.partsLevel)
    const parts: Record<number, string | null> = {}
    // A type without a part is passed as null instead of being skipped: the last change hands over
    // the keys 12, 13 and 14 even if only 12 has a part.
    for (let type = from; type <= to; type++) parts[type] = outfit[type] ?? null
    this.avatar.setParts(parts)
    if (boxGoes) this.box.hide()
    mgrSound.playSound(SoundId.WAND)
  }

  private pose(): void {
    const { player, avatar } = this
    player
      .clear()
      .addModelAnim(avatar.baseBody!, AnimName.SANLIANPAI)
      .addModelAnim(avatar.baseFace!, AnimName.FACE_SANLIANPAI)
    // The callback at the last share, 115 / 180, drops all callbacks before it takes its picture,
    // so that a clip that starts over brings no fourth shot.
    for (const share of SHOTS) {
      player.addTimeCallback(share, () => {
        if (share === SHOTS.at(-1)) player.clearTimeCallbacks()
        this.onShot(this.studio.shoot())
      })
    }
    player.play(true)
  }

  dispose(): void {
    // The player goes before the models it moves, and the studio takes its light off the camera
    // before the rig that holds this camera returns to the pool.
    this.player.dispose()
    this.avatar.destroy()
    this.studio.dispose()
    this.magic?.putBack()
    for (const model of [this.rig, this.box]) GameGlobal.poolManager.put(model)
  }
}

function takeModel(id: string, world: Object3D): CartoonModel {
  const model = GameGlobal.poolManager.get(CartoonModel, id)!
  model.setParent(world)
  model.initAnimator()
  return model
}
