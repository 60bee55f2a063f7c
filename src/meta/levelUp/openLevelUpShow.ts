import { Timer } from '../../core/Timer'
import type { ItemCount } from '../../data/progress/ItemManager'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { isLoading } from '../../ui/loading/isLoading'
import { mgrPanel } from '../../ui/panels/mgrPanel'

/** Results and rewards come first: the experience that raised her is often won with them. */
const EARLIER = ['PanelOverCommon', 'PanelItemGet', 'PanelRoleLvup', 'PanelRoleLvupShow'] as const
const GLANCE = 0.15
/** One dialog may open the next. */
const CALM_GLANCES = 2

const isBusy = () => isLoading() || EARLIER.some((key) => mgrPanel.findViewByName(key))

/** The player sees her doll rise: the show waits until she has put her rewards away. */
export function openLevelUpShow(reward: ItemCount): void {
  let calm = 0
  const watch = Timer.callLoop(GLANCE, () => {
    calm = isBusy() ? 0 : calm + 1
    if (calm < CALM_GLANCES) return
    watch.stop()
    mgrAlert.openPanelLoading('PanelRoleLvupShow', reward)
  })
}
