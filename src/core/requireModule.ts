import { Logger } from './Logger'
import { PanelName } from './PanelName'

type Classes = { [name in PanelName]?: unknown }

const classes = new Map<string, unknown>()
let fetchRest: (() => Promise<Classes>) | undefined
let fetching: Promise<void> | undefined

/** Makes panel classes known under their keys; the start-up does it, so that no panel imports another. */
export function registerPanels(panels: Classes): void {
  for (const [key, panel] of Object.entries(panels)) classes.set(key, panel)
}

/** Tells how the panels are fetched that the first package leaves out. */
export function announcePanels(fetch: () => Promise<Classes>): void {
  fetchRest = fetch
}

/** A key whose code is still to be fetched. */
export const isComing = (key: unknown): boolean =>
  fetchRest !== undefined && typeof key === 'string' && Object.hasOwn(PanelName, key) && !classes.has(key)

export const isFetchingCode = (): boolean => fetching !== undefined

/** Never rejects: when the code cannot be had, its keys stay unknown until the next call. */
export async function fetchAllPanels(): Promise<void> {
  fetching ??= fetchRest?.()
    .then((panels) => {
      registerPanels(panels)
      fetchRest = undefined
    })
    .catch((error) => Logger.error('the code of the panels has not come:', error))
    .finally(() => (fetching = undefined))
  await fetching
}

/** The panel class of a key. */
export function requireModule(key: string): any {
  const panel = classes.get(key)
  if (!panel) Logger.error('requireModule 找不到面板:', key)
  return panel
}
