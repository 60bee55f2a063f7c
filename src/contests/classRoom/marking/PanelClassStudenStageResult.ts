/*
 * Shows the photo as the player laid it and rates each piece by its place against the one from the
 * table. showHomework has to run before judge, because it fills homes.
 */
import { db } from '../../../data/config/db'
import { withScene } from '../../../ui/views/withScene'
import { piecesOf, placesOf, pointsForPiece, type Place } from '../lessons/homework'
import { showPhoto } from '../lessons/showPhoto'
import { SHEET_NODES } from './MarkingSheet'
import { StudentResult } from './StudentResult'
import { PHOTO_NODES } from './workNodes'

/** The player's photo is marked from the top: headwear, wig, doll. */
export class PanelClassStudenStageResult extends withScene(StudentResult, 'res/ui/PanelClassStudenStageResult.json', {
  ...SHEET_NODES,
  ...PHOTO_NODES,
}) {
  declare context: { seatIdx: number; stageId: number; photoPos: Place[] }
  private homes: Place[] = []

  protected override showHomework(): boolean {
    const photo = db.get_student_stage_db(this.context.stageId)
    // An unknown stageId leaves nothing to mark.
    if (!photo) return false
    this.homes = placesOf(photo)
    showPhoto([this.spritePhoto1, this.spritePhoto2, this.spritePhoto3], piecesOf(photo), this.context.photoPos)
    return true
  }

  protected override judge(): number[] {
    // The places run from the doll up, the rows from the headwear down, so points of [a, b, c]
    // become [c, b, a]. map has made a new array, so photoPos keeps its order.
    return this.context.photoPos.map((place, index) => pointsForPiece(place, this.homes[index]!)).reverse()
  }
}
