import type { QXEventCallback } from '../bus/QXEventListener'
import { contribute } from '../checker/CheckerItem'
import type { CheckerItem } from '../checker/CheckerItem'
import { QXSdkConst } from '../QXSdkConst'
import type { QXSdkManager } from '../QXSdkManager'

/** A part of the SDK that serves commands: it subscribes to them in `init`. */
export class QXModuleBase {
  protected readonly sdk: QXSdkManager

  constructor(sdk: QXSdkManager) {
    this.sdk = sdk
  }

  init(): void {
    const command = QXSdkConst.CMD_SDK_COLLECTION_MODULE_CHECKER_CONFIG
    this.listen(command, this.getCollectionModuleCheckerPriority(), (event) =>
      contribute(event, this.loadModuleCheckerConfig()),
    )
  }

  /** Modules that are made and started right after this one. */
  loadSubModules(): QXModuleBase[] {
    return []
  }

  /** What this module shows in the debug panel. */
  loadModuleCheckerConfig(): CheckerItem[] {
    return []
  }

  getCollectionModuleCheckerPriority(): number {
    return QXSdkConst.PRIORITY_NONE
  }

  protected listen(command: string, priority: number, callback: QXEventCallback): void {
    this.sdk.bus.addListener(command, priority, callback)
  }
}
