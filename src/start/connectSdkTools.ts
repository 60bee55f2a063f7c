import { loader } from '../engine/loader/Loader'
import { MCPanelEngine } from '../sdk/qx/checker/renderer/MCPanelEngine'
import { QXModuleCheckerManager } from '../sdk/qx/checker/QXModuleCheckerManager'
import { QXResLogTracer } from '../sdk/qx/checker/QXResLogTracer'
import { mgrI18n } from '../core/texts/mgrI18n'

/** Gives the platform layer's debug tool a screen, words and a look at the loader; before the layer starts. */
export function connectSdkTools(): void {
  QXModuleCheckerManager.createPanel = () => new MCPanelEngine()
  QXModuleCheckerManager.getText = (key) => mgrI18n.getText(key)
  QXResLogTracer.watchLoads = (onLoad) => {
    for (const door of ['load', 'create'] as const) {
      const load = loader[door] as (...args: unknown[]) => void
      loader[door] = (what: unknown, ...rest: unknown[]) => {
        for (const entry of [what].flat()) onLoad(typeof entry === 'string' ? entry : (entry as { url: string }).url)
        load.call(loader, what, ...rest)
      }
    }
  }
}
