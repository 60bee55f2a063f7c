import { PanelFriends } from './level/PanelFriends'
import { PanelOver } from './level/PanelOver'
import { PanelAdvDialog } from './dialogs/PanelAdvDialog'
import { PanelDialog } from './dialogs/PanelDialog'
import { PanelItemGet } from './dialogs/PanelItemGet'
import { PanelMain } from './main/PanelMain'
import { PanelOverCommon } from './dialogs/PanelOverCommon'
import { PanelReconnectDialog } from './dialogs/PanelReconnectDialog'

/** The main screen and the dialogs that all activities share, under their keys. */
export const metaPanels = {
  PanelAdvDialog,
  PanelDialog,
  PanelFriends,
  PanelItemGet,
  PanelMain,
  PanelOverCommon,
  PanelOver,
  PanelReconnectDialog,
}
