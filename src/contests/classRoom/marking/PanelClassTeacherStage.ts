import type { ResLoader } from '../../../core/loading/ResLoader'
import { MathUtil } from '../../../core/util/MathUtil'
import { db } from '../../../data/config/db'
import { UIHelper } from '../../../ui/toolkit/UIHelper'
import { withScene } from '../../../ui/views/withScene'
import { guessPlaces, piecesOf } from '../lessons/homework'
import { showPhoto } from '../lessons/showPhoto'
import { TEACHER_NODES, TeacherStage } from './TeacherStage'
import { PATTERN_NODES, PHOTO_NODES } from './workNodes'

/** A student's photo, over a pale shape that shows where its pieces belong. */
export class PanelClassTeacherStage extends withScene(TeacherStage, 'res/ui/PanelClassTeacherStage.json', {
  ...TEACHER_NODES,
  ...PATTERN_NODES,
  ...PHOTO_NODES,
}) {
  private readonly photo = MathUtil.randomFromArray(Object.values(db.get_teacher_stage_db_map() ?? {}))

  override addPreloadRes(loader: ResLoader): void {
    if (this.photo) loader.addImage(piecesOf(this.photo))
  }

  protected override showHomework(): boolean {
    const { photo } = this
    if (!photo) return false
    showPhoto([this.sprite1, this.sprite2, this.sprite3], piecesOf(photo))
    // A shape alone: a pale face beside hers would look like somebody else's.
    UIHelper.addMaskFilter(this.sprite1.parent!)
    showPhoto([this.spritePhoto1, this.spritePhoto2, this.spritePhoto3], piecesOf(photo), guessPlaces(photo))
    return true
  }
}
