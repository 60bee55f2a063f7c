/*
 * Holds one entry's text, size and node with defaults filled in, and passes text changes and
 * clicks to the entry's callbacks. An entry without a type becomes a line break.
 */
import type { CheckerItem } from '../CheckerItem'
import type { DebugNode } from './DebugSurface'

/** One entry of the open panel, with the node that shows it. */
export class MCPanelItem {
  readonly type: NonNullable<CheckerItem['type']>
  readonly name: string
  text: string
  width: number
  height: number
  node: DebugNode | undefined
  private readonly onClick: CheckerItem['onClick']
  private readonly onTextChanged: CheckerItem['onTextChanged']

  constructor({ type = 'newLine', name = '', text = '', width = 0, height = 0, onClick, onTextChanged }: CheckerItem) {
    this.type = type
    this.name = name
    this.text = text
    this.width = width
    this.height = height
    this.onClick = onClick
    this.onTextChanged = onTextChanged
  }

  /**
   * Does not touch the node; MCPanel.setItemText updates that separately.
   */
  setText(text: string): void {
    this.text = text
    this.onTextChanged?.(text)
  }

  triggerOnClick(): void {
    this.onClick?.()
  }
}
