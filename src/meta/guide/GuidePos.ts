import type { Point } from '../../engine/2d/Node'
import { GameGlobal } from '../../core/GameGlobal'

/** Points of the stage that scripts name. */
export const GuidePos = {
  getPosByCenterOffset: (dx: number, dy: number): Point => ({ x: GameGlobal.centerX + dx, y: GameGlobal.centerY + dy }),
  getPosByBottomOffset: (dx: number, dy: number): Point => ({ x: GameGlobal.centerX + dx, y: GameGlobal.bottom + dy }),
}
