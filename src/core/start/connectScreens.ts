import { above as aboveDoll } from '../../avatar/above'
import { mgr3DConfig } from '../../avatar/config/mgr3DConfig'
import { mgrClassRoom } from '../../contests/classRoom/mgrClassRoom'
import { mgrSzz } from '../../contests/mirror/mgrSzz'
import { mgrPvp } from '../../contests/pvp/mgrPvp'
import { screens } from '../../data/screens'
import { withTools } from '../../debug/withTools'
import { mgrGuide } from '../../meta/guide/mgrGuide'
import { above } from '../../room/above'
import { gameLink } from '../../sdk/gameLink'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { mgrJumpPanel } from '../../ui/panels/mgrJumpPanel'
import { mgrPanel } from '../../ui/panels/mgrPanel'
import { build } from '../build'
import type { JumpTarget } from '../../data/ids/JumpTarget'

/** Gives the rules and the platform their way to the screens, which stand above them. */
export function connectScreens(): void {
  Object.assign(screens, {
    isOpen: (panel) => mgrPanel.findViewByName(panel) !== undefined,
    openSingle: (panel, callback) => mgrPanel.openPanelWithSingleton(panel, undefined, callback),
    openPanelLoading: mgrAlert.openPanelLoading.bind(mgrAlert),
    openGameLoading: mgrAlert.openGameLoading.bind(mgrAlert),
    openLevelUpShow: (reward) => mgrAlert.openPanelLoading('PanelRoleLvupShow', reward),
    openDeveloperMenu: () => withTools(({ DebugMain }) => mgrAlert.openPanelLoading(DebugMain)),
    jumpTo: (target) => mgrJumpPanel.jumpTo(target as JumpTarget),
    alertText: (text) => mgrAlert.alertText(text),
    alertDialog: (texts) => mgrAlert.alertDialog(texts),
    alertItems: (items) => mgrAlert.alertItems(items),
    alertSingleItem: (item) => mgrAlert.alertSingleItem(item),
    addAndAlert: (item, reason) => mgrAlert.addAndAlert(item, reason),
    addAndAlertItems: (items, reason) => mgrAlert.addAndAlertItems(items, reason),
    getClassRoomLevel: (roleId) => mgrClassRoom.getRoleLevel(Number(roleId)),
  } satisfies Partial<typeof screens>)
  aboveDoll.classRoom = mgrClassRoom

  above.guide = mgrGuide
  above.pvp = mgrPvp
  above.fashionShow = aboveDoll.fashionShow = mgrSzz

  // The developers' menu saves the programs that have been compiled since the start.
  if (import.meta.env.DEV || build.H5_TEST) mgr3DConfig.enableShaderDebugMode()
  gameLink.openTestBanner = () => withTools(({ DebugBanner }) => mgrPanel.openPanel(DebugBanner))
  gameLink.openPanel = (panel, context, single) => {
    if (single) mgrPanel.openPanelWithSingleton(panel, context)
    else mgrPanel.openPanel(panel, context)
  }
}
