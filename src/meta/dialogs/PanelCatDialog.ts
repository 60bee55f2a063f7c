import { GameGlobal } from '../../core/GameGlobal'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { Timer } from '../../core/Timer'
import { MathUtil } from '../../core/util/MathUtil'
import { cop } from '../../data/config/cop'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { isLoading } from '../../ui/loading/isLoading'
import { mgrPanel } from '../../ui/panels/mgrPanel'
import type { PanelBase } from '../../ui/panels/PanelBase'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { PanelDialog } from './PanelDialog'
import { quietTime } from './quietTime'

/** Moments after which the cat may come; the number is the place of the chance in the remote configuration. */
export const CatMoment = { CAT_COINS: 0, MOOD: 1, ITEM_GOT: 2, NEW_DOLL: 3, DESTINY: 4, PARTNER: 5 } as const
export type CatMoment = (typeof CatMoment)[keyof typeof CatMoment]

/** Seconds from one invitation to the next; the remote configuration may ask for more. */
const PAUSE = 60
/** Screens that still tell her how she has done. */
const RESULTS = ['PanelFriends', 'PanelPvpOver'] as const
/** Seconds in which whatever the moment leads to comes first. */
const MANNERS = 0.7

/** Invites the player to a round of shaking the lucky cat. */
export class PanelCatDialog extends PanelDialog {
  /** No invitation comes before this time of the game's clock; a round of the cat moves it, too. */
  static nextTime = 0

  protected override adverts = new InstOrBanner('', 'banner_cat_dialog')

  static tryOpenPanel(moment: CatMoment): void {
    if (this.isUnwelcome || !MathUtil.randomEnable(cop.cat_ratios[moment] ?? 0)) return
    const screen = mgrPanel.peekStack(PanelLayer.UI)
    if (screen) Timer.callLater(MANNERS, () => this.isAtRest(screen) && !this.isUnwelcome && this.invite())
  }

  /** She is still there, and nothing wants an answer or loads. */
  private static isAtRest(screen: PanelBase): boolean {
    if (mgrPanel.peekStack(PanelLayer.UI) !== screen || screen.panelStyle === PanelStyle.DIALOG) return false
    if (RESULTS.some((key) => mgrPanel.findViewByName(key))) return false
    return !mgrPanel.peekStack(PanelLayer.DIALOG) && !isLoading()
  }

  private static get isUnwelcome(): boolean {
    return GameGlobal.isGuiding || quietTime.isOn || PanelCatDialog.nextTime > Timer.time
  }

  private static invite(): void {
    quietTime.begin()
    PanelCatDialog.nextTime = Timer.time + Math.max(PAUSE, cop.cat_delta_time)
    mgrAlert.openPanelLoading(PanelCatDialog, {
      desc: mgrI18n.getText('panelCat.4'),
      confirm: () => mgrAlert.openPanelLoading('PanelCat'),
    })
    mgrStatistics.statisCommonEvent(7911, 0)
  }
}
