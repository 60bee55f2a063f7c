/*
 * Passes the text on as a `UI_SHOW_TIP` message for its listeners.
 */
import { GameGlobal } from '../../core/GameGlobal'

export function showTip(text: string): void {
  GameGlobal.sendMsg('UI_SHOW_TIP', text)
}
