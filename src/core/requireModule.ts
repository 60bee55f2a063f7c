import { Logger } from './Logger'
import type { PanelName } from './PanelName'

type Fetch = () => Promise<Record<string, unknown>>

const classes = new Map<string, unknown>()
const announced = new Map<string, Fetch>()
let fetching = 0

/** Makes panel classes known under their keys; the start-up does it, so that no panel imports another. */
export function registerPanels(panels: { [name in PanelName]?: unknown }): void {
  for (const [key, panel] of Object.entries(panels)) classes.set(key, panel)
}

/** Tells where the code of panels lies that the first package leaves out. */
export function announcePanels(panels: { [name in PanelName]?: Fetch }): void {
  for (const [key, fetch] of Object.entries(panels)) announced.set(key, fetch)
}

/** A key whose code is still to be fetched. */
export const isComing = (key: unknown): key is PanelName =>
  typeof key === 'string' && announced.has(key) && !classes.has(key)

export const isFetchingCode = (): boolean => fetching > 0

/** Never rejects: false when the code cannot be had this time. */
export async function fetchPanel(key: string): Promise<boolean> {
  fetching++
  try {
    classes.set(key, (await announced.get(key)!())[key])
    return true
  } catch (error) {
    Logger.error('the code of a panel has not come:', key, error)
    return false
  } finally {
    fetching--
  }
}

export const fetchAllPanels = () => Promise.all([...announced.keys()].filter(isComing).map(fetchPanel))

/** The panel class of a key. */
export function requireModule(key: string): any {
  const panel = classes.get(key)
  if (!panel) Logger.error('requireModule 找不到面板:', key)
  return panel
}

/** Whether a panel of that key is a part of this game: what leads nowhere is not shown. */
export function hasModule(key: PanelName): boolean {
  return classes.has(key) || announced.has(key)
}
