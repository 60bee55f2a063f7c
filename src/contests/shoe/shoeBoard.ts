import type { Label } from '../../engine/2d/Label'
import type { Node } from '../../engine/2d/Node'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { mgrShoe } from './mgrShoe'

/** What the screens of the crystal shoe have in common. */

const { tween, PROP, OPTION } = TweenUtil

export function writeTitle(name: Label, subtitle: Label): void {
  name.text = mgrI18n.getText('panelShoe.5')
  subtitle.text = mgrI18n.getText('panelShoe.6')
}

export const coverOf = (board: Node, piece: number): Node => board.getChildByName(`piece${piece + 1}`)!

export function uncoverOwnedPieces(board: Node): void {
  for (let piece = 0; piece < mgrShoe.totalPieceCount; piece++) {
    coverOf(board, piece).visible = !mgrShoe.checkPieceUnlock(piece)
  }
}

/** The node starts so far from its place, and comes back. */
export function slideIn(node: Node, dx: number, dy: number, seconds: number, delay = 0): void {
  const { x, y } = node
  tween(node.pos(x + dx, y + dy))
    .delay(delay)
    .to(seconds, { x, y }, OPTION.BACK_OUT)
    .start()
}

export function growIn(node: Node, delay = 0): void {
  tween(node.scale(0)).delay(delay).to(0.4, PROP.SCALE1, OPTION.BACK_OUT).start()
}
