import type { CheckerItem, Choice } from './CheckerItem'

/** The top corners of the screen, where the secret taps count: left, right, or anywhere else. */
export type Corner = 'l' | 'r' | undefined

/** What the debug tool needs of whoever draws it. */
export interface CheckerPanel {
  /** Reports every tap, and every end of a touch. */
  watchTaps(onTap: (corner: Corner) => void, onTouchEnd: () => void): void
  /** The red status lines over everything; an empty text takes them away. */
  showDebugInfo(text: string): void

  show(entries: CheckerItem[]): void
  close(): void
  getItemText(name: string): string
  setItemText(name: string, text: string): void

  showMsgTip(text: string): void
  showPickerDialog(title: string, choices: Choice[], onChoose: (value: unknown) => void, keepOpen?: boolean): void
  /** A button whose callback returns true leaves the prompt open. */
  showPromptDialog(title: string, text: string, buttons: string[], callbacks: ((() => unknown) | undefined)[]): void

  /** x and y are fractions of the screen from the left and the bottom; the anchor is the point that stands there. */
  showReferenceRect(
    name: string,
    x: number,
    y: number,
    width: number,
    height: number,
    anchorX?: number,
    anchorY?: number,
  ): void
  /** The same with x and y in view pixels from the top left. */
  showReferenceRectFromViewPoint(
    name: string,
    x: number,
    y: number,
    width: number,
    height: number,
    anchorX?: number,
    anchorY?: number,
  ): void
  hideReferenceRect(name: string): void
  hideAllReferenceRects(): void
}
