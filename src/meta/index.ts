import { PanelFriends } from './level/PanelFriends'
import { PanelOver } from './level/PanelOver'
import { PanelAdvDialog } from './PanelAdvDialog'
import { PanelDialog } from './PanelDialog'
import { PanelItemGet } from './PanelItemGet'
import { PanelMain } from './PanelMain'
import { PanelOverCommon } from './PanelOverCommon'
import { PanelReconnectDialog } from './PanelReconnectDialog'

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
