/*
 * Helpers that run inside the game's page, next to its own modules, for the menu journey. Two of
 * them cut long lists down to their first entries, one clears the screen between tests, and one
 * calls the two ways into the tools directly. The cuts replace methods of shared objects, so they
 * last until the page is loaded again.
 */
import { db } from '../../../src/data/config/db'
import { mgrPart } from '../../../src/data/outfits/mgrPart'
import { mgrRole } from '../../../src/data/role/mgrRole'
import { gameLink } from '../../../src/sdk/gameLink'
import { screens } from '../../../src/data/screens'
import { PanelTip } from '../../../src/ui/alerts/PanelTip'
import { mgrPanel } from '../../../src/ui/panels/mgrPanel'

const FEW = 24

/** Hundreds of files at once would outlast the loader's patience on a busy machine. */
export function loadFewParts(): void {
  // The original is kept, bound to its owner, before the name is taken over; without that the new
  // function would call itself for ever.
  const add = mgrPart.addPartResList.bind(mgrPart)
  mgrPart.addPartResList = (outfit, ...rest) => add(Object.values(outfit).slice(0, FEW), ...rest)
}
export function listFewModels(): void {
  const few = Object.fromEntries(Object.entries(db.get_model_db_map()!).slice(0, FEW))
  db.get_model_db_map = () => few
}

/** Closes all but the main screen. */
export function goHome(): void {
  const main = mgrPanel.findViewByName('PanelMain')
  // `flat` makes a new array, so panels can leave the stack while the loop runs. The last ones are
  // closed first.
  for (const panel of mgrPanel.view_stack.flat().reverse()) {
    if (panel !== main && !(panel instanceof PanelTip)) panel.close(true)
  }
  if (!main) mgrRole.tryEnterMain()
}

export function knockAtBothDoors(): void {
  gameLink.openTestBanner()
  screens.openDeveloperMenu()
}
