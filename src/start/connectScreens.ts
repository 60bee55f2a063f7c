import { above as aboveDoll } from '../avatar/above'
import { mgr3DConfig } from '../avatar/config/mgr3DConfig'
import { mgrClassRoom } from '../contests/classRoom/mgrClassRoom'
import { mgrSzz } from '../contests/mirror/mgrSzz'
import { mgrPvp } from '../contests/pvp/mgrPvp'
import { DataManagerHub } from '../data/progress/DataManagerHub'
import { screens } from '../data/screens'
import { withTools } from '../debug/withTools'
import { whenAtRest } from '../meta/dialogs/whenCalm'
import { mgrGuide } from '../meta/guide/mgrGuide'
import { openLevelUpShow } from '../meta/levelUp/openLevelUpShow'
import { above } from '../room/above'
import { gameLink } from '../sdk/gameLink'
import { mgrAlert } from '../ui/alerts/mgrAlert'
import { PanelFilmWait } from '../ui/loading/PanelFilmWait'
import { mgrJumpPanel } from '../ui/panels/mgrJumpPanel'
import { mgrPanel } from '../ui/panels/mgrPanel'
import { build } from '../core/build'
import type { JumpTarget } from '../data/ids/JumpTarget'

/** Gives the rules, the platform, the doll and the rooms their way to what stands above them. */
export function connectScreens(): void {
  connect(screens, {
    isOpen: (panel) => mgrPanel.findViewByName(panel) !== undefined,
    openSingle: (panel, callback) => mgrPanel.openPanelWithSingleton(panel, undefined, callback),
    openPanelLoading: mgrAlert.openPanelLoading.bind(mgrAlert),
    openGameLoading: mgrAlert.openGameLoading.bind(mgrAlert),
    openLevelUpShow,
    openDeveloperMenu: () => withTools(({ DebugMain }) => mgrAlert.openPanelLoading(DebugMain)),
    jumpTo: (target) => mgrJumpPanel.jumpTo(target as JumpTarget),
    alertText: (text) => mgrAlert.alertText(text),
    alertDialog: (texts) => mgrAlert.alertDialog(texts),
    alertItems: (items) => mgrAlert.alertItems(items),
    alertItemsAtRest: (items) => whenAtRest(() => mgrAlert.alertItems(items)),
    alertSingleItem: (item) => mgrAlert.alertSingleItem(item),
    addAndAlert: (item, reason) => mgrAlert.addAndAlert(item, reason),
    addAndAlertItems: (items, reason) => mgrAlert.addAndAlertItems(items, reason),
    getClassRoomLevel: (roleId) => mgrClassRoom.getRoleLevel(Number(roleId)),
  })
  connect(aboveDoll, { classRoom: mgrClassRoom, fashionShow: mgrSzz })
  connect(above, { guide: mgrGuide, pvp: mgrPvp, fashionShow: mgrSzz })
  connect(gameLink, {
    openPanel: (panel, context, single) => {
      if (single) mgrPanel.openPanelWithSingleton(panel, context)
      else mgrPanel.openPanel(panel, context)
    },
    holdTouches: (hold) => PanelFilmWait.hold(hold),
    openTestBanner: () => withTools(({ DebugBanner }) => mgrPanel.openPanel(DebugBanner)),
    addWrapItemToList: (itemId, count, reason) => DataManagerHub.mItem.addWrapItemToList(itemId, count, reason),
    commitGoal: (action, count, target) => DataManagerHub.mGoal.commit(action, count, target),
  })

  // The developers' menu saves the programs that have been compiled since the start.
  if (import.meta.env.DEV || build.H5_TEST) mgr3DConfig.enableShaderDebugMode()
}

/** Whole or not at all: a hook that is left out does not compile. */
function connect<Hooks extends object>(link: Hooks, hooks: NoInfer<Required<Hooks>>): void {
  Object.assign(link, hooks)
}
