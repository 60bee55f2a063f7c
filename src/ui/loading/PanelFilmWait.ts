import { mgrPanel } from '../panels/mgrPanel'
import { PanelPanelLoading } from './PanelPanelLoading'

/** Keeps the game as it is while a film is on its way or being watched. */
export class PanelFilmWait extends PanelPanelLoading {
  private static holding: PanelFilmWait | undefined

  override resourceName = 'PanelFilmWait'

  static hold(on: boolean): void {
    this.holding?.fadeOut()
    this.holding = on ? (mgrPanel.openPanel(PanelFilmWait) as PanelFilmWait | undefined) : undefined
  }

  override buildUi(): void {}
}
