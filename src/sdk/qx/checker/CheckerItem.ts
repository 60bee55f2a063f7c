import type { QXEvent } from '../bus/QXEvent'

/** One entry of the SDK's debug panel. Without a type it is a line break with a gap. */
export interface CheckerItem {
  type?: 'label' | 'labelArea' | 'button' | 'inputBox' | 'newLine'
  /** Names the entry for `getItemText` and `setItemText`. */
  name?: string
  text?: string
  width?: number
  height?: number
  onClick?: () => void
  onTextChanged?: (text: string) => void
}

export interface Choice {
  text: string
  value: unknown
}

export const newLine: CheckerItem = { type: 'newLine' }

export function label(text: string, name?: string): CheckerItem {
  return { type: 'label', text, name }
}

export function button(text: string, onClick: () => void, name?: string): CheckerItem {
  return { type: 'button', text, onClick, name }
}

/** Adds entries to the list that a running collection has gathered, and lets it go on. */
export function contribute(event: QXEvent, items: CheckerItem[]): void {
  event.setReturnValue([...(event.getReturnValue() ?? []), ...items], true)
}
