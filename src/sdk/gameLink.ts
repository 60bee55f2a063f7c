import type { PanelName } from '../core/PanelName'

export interface ItemCount {
  itemId: string
  count: number
}

/** What the platform's clients ask of the floors above them. */
export interface GameLink {
  /** Opens a panel by its key; a single one is brought to the front when it is open already. */
  openPanel(panel: PanelName, context: unknown, single?: boolean): void
  /** Keeps all touches from the game, with a spinner when that takes long, or lets them through again. */
  holdTouches(hold: boolean): void
  /** In test mode a white strip stands where a banner would. */
  openTestBanner(): void
  /** Unpacks an item into the bag and tells what came out. */
  addWrapItemToList(itemId: string, count: number, reason: number): ItemCount[]
  /** Advances the goals of an action. */
  commitGoal(action: string, count: number, target: string): void
}

/** The start-up connects it; until then nothing opens and nothing is added. */
export const gameLink: GameLink = {
  openPanel: () => {},
  holdTouches: () => {},
  openTestBanner: () => {},
  addWrapItemToList: () => [],
  commitGoal: () => {},
}
