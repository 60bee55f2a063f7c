import { GameGlobal } from '../../core/GameGlobal'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { MathUtil } from '../../core/util/MathUtil'
import type { Point } from '../../engine/2d/Node'
import { UIHelper } from '../../ui/toolkit/UIHelper'

const SHOUTS = { early: 'pnl_inside_04.png', good: 'pnl_inside_05.png', perfect: 'pnl_inside_06.png' }
/** Half the width of the longest. */
const MARGIN = 120

/** A word that rises from a point of the stage, whole on the screen. */
export function shout(word: keyof typeof SHOUTS, { x, y }: Readonly<Point>): void {
  const seen = { x: MathUtil.clamp(x, MARGIN, GameGlobal.canvasWidth - MARGIN), y }
  UIHelper.playPopup(mgrI18n.getImage(SHOUTS[word]) ?? '', seen)
}
