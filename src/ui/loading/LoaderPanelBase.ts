import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import type { ResLoader } from '../../core/loading/ResLoader'
import { LoadingPanelBase } from './LoadingPanelBase'

/** A loading screen that runs the loader of its context. */
export abstract class LoaderPanelBase extends LoadingPanelBase {
  declare context: { loader?: ResLoader }

  protected startLoader(): boolean {
    const { loader } = this.context
    if (!loader) {
      Logger.error('PanelSPELoading 参数异常.')
      return false
    }
    loader.setLoadingCallback(
      () => GameGlobal.sendMsg('RES_LOAD_END'),
      (fraction) => GameGlobal.sendMsg('RES_LOAD_PROGRESS', fraction),
    )
    GameGlobal.sendMsg('RES_LOAD_START')
    loader.loadAll()
    return true
  }
}
