/*
 * Fills a grid with one number for each level row; a tap stores that level and closes the panel.
 */
import { mgrLevel } from '../../data/activities/mgrLevel'
import { db } from '../../data/config/db'
import { DebugBase } from '../kit/DebugBase'
import type { TextList } from '../kit/TextList'

/** Moves the customers' orders to any level. */
export class DebugLevel extends DebugBase {
  override resourceName = 'DebugLevel'
  levels!: TextList<number>

  override buildUi(): void {
    // Labels run from 1 and indexes from 0, so a tap on 8 stores 7.
    const onTap = (_level: number, index: number) => {
      mgrLevel.setLastLevel(0, index)
      this.close()
    }
    this.levels = this.addList({ x: 10, y: 100, width: 400, height: 700, columns: 8, onTap })
    this.levels.show((db.get_level_db_arr() ?? []).map((_row, index) => index + 1))
  }
}
