/*
 * Puts a pooled spine into a node, mirrors and animates it, and pins the armband of the student's
 * level to its sleeve bone. The level is read once, in the constructor, so a later rise needs a
 * new figure. The owner has to call dispose, which gives the spine back.
 */
import { GameGlobal } from '../../../core/GameGlobal'
import { db } from '../../../data/config/db'
import type { ClassRoomRoleRow } from '../../../data/tables/classRoom'
import { Image } from '../../../engine/2d/Image'
import type { Node } from '../../../engine/2d/Node'
import { Spine } from '../../../ui/effects/Spine'
import { mgrClassRoom } from '../mgrClassRoom'

export type Move = 'idle' | 'walk' | 'move' | 'cry' | 'happy'
/** 1 looks to the right, -1 to the left. */
export type Facing = 1 | -1

const ARMBAND = { width: 26, height: 33 }

/** A student's moving figure, with the armband of her level. */
export class StudentFigure {
  private readonly spine: Spine
  private readonly size: number
  private armband: Image | undefined

  constructor({ id, spineId }: ClassRoomRoleRow, parent: Node, facing: Facing, size = 1) {
    this.size = size
    this.spine = GameGlobal.poolManager.get(Spine, spineId)!
    this.spine.setParent(parent)
    // A pooled spine may still stand where its last user left it.
    this.spine.setPosition(0, 0)
    this.turn(facing)
    this.play('idle')
    const icon = db.get_class_room_level_db(mgrClassRoom.getRoleLevel(id))?.xbIcon
    // The armband hangs on the skeleton, which is there only after loading.
    if (icon) this.spine.callIfLoaded(() => this.wear(icon))
  }

  turn(facing: Facing): void {
    // A negative width mirrors her: facing -1 at size 0.9 gives -0.9 by 0.9.
    this.spine.setScale(this.size * facing, this.size)
  }

  play(move: Move, loop = true): void {
    this.spine.play(move, loop)
  }

  /** Once, and then she stands again. */
  react(move: Move): void {
    this.spine.playAnims(move, 'idle')
  }

  private wear(icon: string): void {
    const figure = this.spine.getSkeleton()!
    const band = (this.armband = figure.addChild(new Image()))
    band.size(ARMBAND.width, ARMBAND.height).anchor(0.5).scale(0.62).skin = icon
    const follow = (): void => {
      const bone = figure.boneMatrix('xiubiao')
      // The bone's axis gives the angle in degrees: a = 0 and b = 1 make 90. Without the bone the
      // band stays put.
      if (bone) band.pos(bone.tx, bone.ty).rotation = (Math.atan2(bone.b, bone.a) * 180) / Math.PI
    }
    band.frameLoop(1, this, follow)
    // Places the band at once instead of leaving it at the origin until the next frame.
    follow()
  }

  /** Before the node that she stands in is destroyed. */
  dispose(): void {
    // Otherwise the spine would carry the armband to its next user.
    this.armband?.destroy()
    GameGlobal.poolManager.put(this.spine)
  }
}
