import { Msg } from '../../data/ids/Msg'
import { PanelPanelLoading } from './PanelPanelLoading'

/** The spinner while somebody else loads; it goes with the next load that ends. */
export class PanelWait extends PanelPanelLoading {
  override resourceName = 'PanelWait'

  override buildUi(): void {
    this.registerMsg({
      [Msg.RES_LOAD_END]: () => {
        this.stopProcMsg()
        this.fadeOut()
      },
    })
    this.startProcMsg()
  }

  override dispose(): void {
    this.stopProcMsg()
    super.dispose()
  }
}
