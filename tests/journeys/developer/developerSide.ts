import { mgrRole } from '../../../src/data/role/mgrRole'
import { gameLink } from '../../../src/sdk/gameLink'
import { screens } from '../../../src/data/screens'
import { PanelTip } from '../../../src/ui/alerts/PanelTip'
import { mgrPanel } from '../../../src/ui/panels/mgrPanel'

/** Closes all but the main screen. */
export function goHome(): void {
  const main = mgrPanel.findViewByName('PanelMain')
  for (const panel of mgrPanel.view_stack.flat().reverse()) {
    if (panel !== main && !(panel instanceof PanelTip)) panel.close(true)
  }
  if (!main) mgrRole.tryEnterMain()
}

export function knockAtBothDoors(): void {
  gameLink.openTestBanner()
  screens.openDeveloperMenu()
}
