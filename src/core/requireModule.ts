import { Logger } from './Logger'
import type { PanelName } from './PanelName'

const classes = new Map<string, unknown>()

/** Makes panel classes known under their keys; the start-up does it, so that no panel imports another. */
export function registerPanels(panels: { [name in PanelName]?: unknown }): void {
  for (const [key, panel] of Object.entries(panels)) classes.set(key, panel)
}

type Fetch = () => Promise<Record<string, unknown>>
const coming = new Map<string, Fetch>()

export function announcePanels(panels: { [name in PanelName]?: Fetch }): void {
  for (const [key, fetch] of Object.entries(panels)) coming.set(key, fetch)
}
export const isComing = (key: unknown): key is string => typeof key === 'string' && coming.has(key) && !classes.has(key)

/** Never rejects: a panel whose code has not come is then an unknown key for this one opening. */
export async function fetchPanel(key: string): Promise<boolean> {
  try {
    classes.set(key, (await coming.get(key)!())[key])
    return true
  } catch (error) {
    Logger.error('the code of a panel has not come:', key, error)
    return false
  }
}
export const fetchAllPanels = () => Promise.all([...coming.keys()].map(fetchPanel))

/** The panel class of a key. */
export function requireModule(key: string): any {
  const panel = classes.get(key)
  if (!panel) Logger.error('requireModule 找不到面板:', key)
  return panel
}

/** Whether a panel of that key is a part of this game: what leads nowhere is not shown. */
export function hasModule(key: PanelName): boolean {
  return classes.has(key) || coming.has(key)
}
