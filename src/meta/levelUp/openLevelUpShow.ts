import type { ItemCount } from '../../data/progress/ItemManager'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { whenCalm } from '../dialogs/whenCalm'

/** The player sees her doll rise: the show waits until she has put her rewards away. */
export function openLevelUpShow(reward: ItemCount): void {
  whenCalm(() => mgrAlert.openPanelLoading('PanelRoleLvupShow', reward))
}
