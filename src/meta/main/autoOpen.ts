import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrSign } from '../../data/activities/mgrSign'
import { cop } from '../../data/config/cop'
import { mgrRole } from '../../data/role/mgrRole'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { CatMoment, PanelCatDialog } from '../dialogs/PanelCatDialog'
import { quietTime } from '../dialogs/quietTime'
import { hasPresent, hasQuestReward } from './badges'

/** She has been shown the day's presents or quests since the start. */
let isGreeted = false

/** What the main screen opens without being asked, at each of the moments at which it does. */
export const autoOpen = {
  /** An arrival has its own moment, and a sleeping doll brings her coins in place of the daily dialogs. */
  onEntry({ arrives, sleeps }: { arrives: boolean; sleeps: boolean }): void {
    if (!arrives && !sleeps) greet()
    if (!arrives) offerSubscription()
    if (cop.isSupportFavoriteGuide) mgrSdk.addGameToMyFavorite()
  },

  afterSwitch(): void {
    greet()
    offerSubscription()
    PanelCatDialog.tryOpenPanel(CatMoment.NEW_DOLL)
  },

  /** `callOnReturn` calls when a dialog over the main screen has closed. */
  afterSkippedTutorial(callOnReturn: (call: () => void) => void): void {
    if (mgrSign.isTodayFinish) return promptForChannel()
    callOnReturn(promptForChannel)
    isGreeted = true
    mgrAlert.openPanelLoading('PanelSign')
  },

  /**
   * The first one comes also when the cat has just called: she does so each morning. Covered while it loads: else a
   * quick finger is in another place when it comes, and leaves it there.
   */
  openDailyDialog(): void {
    const panel = hasPresent() ? 'PanelSign' : hasQuestReward() ? 'PanelQuest' : undefined
    if (!panel || (isGreeted && quietTime.isOn)) return
    isGreeted = true
    quietTime.begin()
    mgrAlert.openPanelLoading(panel)
  },
}

function greet(): void {
  if (!mgrRole.tryOpenAdvertisingTips()) autoOpen.openDailyDialog()
  mgrRole.tryShowPanelFollow()
}

function offerSubscription(): void {
  if (mgrRole.isSupportSubscribe() && !GameGlobal.isGuiding && mgrRole.isSubScrbeCd()) {
    mgrAlert.openPanelLoading('PanelSubscribe')
  }
}

function promptForChannel(): void {
  if (cop.isSupportInstallShortcut && !mgrSdk.isInstallShortcut) mgrAlert.tryOpenInstall()
  else if (cop.isSupportFindMinigames) FileRecord.setData('findme_opened', true)
}
