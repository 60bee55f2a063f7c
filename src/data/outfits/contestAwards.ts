import { mgrI18n } from '../../core/texts/mgrI18n'
import { db } from '../config/db'
import { DataManagerHub } from '../progress/DataManagerHub'

/** The outfit parts that the makeup contest awards for its goals. */
export const contestAwards = {
  /** What is still to be done for a part; nothing once its goal is reached. */
  getPartFrom(partId: string): string | null {
    const goalId = db.get_pvp_part_award_db(partId)?.goalId
    if (!goalId || DataManagerHub.mGoal.isDone(goalId)) return null
    return mgrI18n.getText(db.get_goal_db(goalId)?.tlite ?? '')
  },

  get allOwned(): boolean {
    return Object.keys(db.get_pvp_part_award_db_map() ?? {}).every((partId) => DataManagerHub.mItem.isOwned(partId))
  },
}
