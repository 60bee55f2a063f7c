import type { Opening, PanelName } from '../core/PanelName'
import { DataManagerHub } from './progress/DataManagerHub'
import type { ItemCount } from './progress/ItemManager'

type Done = () => void

export interface DialogTexts {
  desc: string
  title?: string
  confirmText?: string
  cancelText?: string
  confirm?: Done
  cancel?: Done
}

/** What the rules ask of the screens above them. */
export interface Screens {
  isOpen(panel: PanelName): boolean
  /** An open panel comes to the top, another is opened. */
  openSingle(panel: PanelName, callback?: (ok: boolean) => void): void
  /** Behind the small spinner. */
  openPanelLoading<Key extends PanelName>(panel: Key, ...args: Opening<Key, []>): void
  /** Behind the transition screen; `before` runs when it covers the old panels. */
  openGameLoading<Key extends PanelName>(panel: Key, ...args: Opening<Key, [before: Done]>): void
  openLevelUpShow(reward: ItemCount): void
  openDeveloperMenu(): void
  jumpTo(target: number): void
  alertText(text: string): void
  alertDialog(texts: DialogTexts): void
  /** Shows what was got; the bag has it already. */
  alertItems(items: ItemCount | ItemCount[]): void
  /** The same for what comes unasked: when no game runs. */
  alertItemsAtRest(items: ItemCount[]): void
  alertSingleItem(item: ItemCount): void
  /** Puts items into the bag and shows them. */
  addAndAlert(item: ItemCount, reason?: number): void
  addAndAlertItems(items: ItemCount[], reason?: number): void
  /** Level of a pupil in the class room, 0 for a stranger. */
  getClassRoomLevel(roleId: string): number
}

const nothing = (): void => {}
const add = ({ itemId, count }: ItemCount, reason?: number): void => DataManagerHub.mItem.addItem(itemId, count, reason)

/** The start-up puts the real screens in; without them rewards still reach the bag. */
export const screens: Screens = {
  isOpen: () => false,
  openSingle: nothing,
  openPanelLoading: nothing,
  openGameLoading: nothing,
  openLevelUpShow: nothing,
  openDeveloperMenu: nothing,
  jumpTo: nothing,
  alertText: nothing,
  alertDialog: nothing,
  alertItems: nothing,
  alertItemsAtRest: nothing,
  alertSingleItem: nothing,
  addAndAlert: add,
  addAndAlertItems: (items, reason) => {
    for (const item of items) add(item, reason)
  },
  getClassRoomLevel: () => 0,
}
