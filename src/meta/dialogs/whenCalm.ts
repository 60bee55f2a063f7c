import { GameGlobal } from '../../core/GameGlobal'
import type { PanelName } from '../../core/PanelName'
import { Timer } from '../../core/Timer'
import { isLoading } from '../../ui/loading/isLoading'
import { mgrPanel } from '../../ui/panels/mgrPanel'
import { PanelLayer } from '../../ui/panels/PanelLayer'

/** Results and rewards come first: what is to be shown was often won with them. */
const EARLIER = ['PanelOverCommon', 'PanelItemGet', 'PanelRoleLvup', 'PanelRoleLvupShow'] as const
/** Screens on which nothing runs against her. */
const RESTFUL = ['PanelMain', 'PanelShop', 'PanelShopLvup'] as const
const GLANCE = 0.15
/** One dialog may open the next. */
const CALM_GLANCES = 2

const isBusy = () => isLoading() || EARLIER.some((key) => mgrPanel.findViewByName(key))
const hasFocus = (key: PanelName) => mgrPanel.findViewByName(key)?.isFocus === true
const isAtRest = () => !GameGlobal.isGuiding && RESTFUL.some(hasFocus)

/** She is on the main screen, with nothing before it, and nobody leads her. */
export const isAtHome = (): boolean =>
  !isBusy() && !GameGlobal.isGuiding && hasFocus('PanelMain') && !mgrPanel.peekStack(PanelLayer.DIALOG)

/** Acts when she has put her rewards away, wherever she is. */
export function whenCalm(act: () => void, isWelcome = () => true, glances = CALM_GLANCES): void {
  let calm = 0
  const watch = Timer.callLoop(GLANCE, () => {
    calm = isBusy() || !isWelcome() ? 0 : calm + 1
    if (calm < glances) return
    watch.stop()
    act()
  })
}

/** Acts when no game would run on below. */
export const whenAtRest = (act: () => void): void => whenCalm(act, isAtRest)
