import { Logger } from './Logger'
import type { PanelName } from './PanelName'

const classes = new Map<string, unknown>()

/** Makes panel classes known under their keys; the start-up does it, so that no panel imports another. */
export function registerPanels(panels: { [name in PanelName]?: unknown }): void {
  for (const [key, panel] of Object.entries(panels)) classes.set(key, panel)
}

/** The panel class of a key. */
export function requireModule(key: string): any {
  const panel = classes.get(key)
  if (!panel) Logger.error('requireModule 找不到面板:', key)
  return panel
}

/** Whether a panel of that key is a part of this game: what leads nowhere is not shown. */
export function hasModule(key: PanelName): boolean {
  return classes.has(key)
}
