import type { KeyEvent } from '../engine/2d/Stage'
import { TextInput } from '../engine/2d/TextInput'

/** Stands in the key code for a held Control key: Ctrl + D reads 68 x 17. */
const CONTROL = 17

/** Gets every pressed key after the game's own listeners. */
export class DebugKeyHandler {
  /** Changes the event's code when Control is held; letters that are typed into a text are no shortcuts. */
  static onKeyDown(event: KeyEvent): void {
    if (TextInput.focused) return
    if (event.ctrlKey) event.keyCode *= CONTROL
  }
}
