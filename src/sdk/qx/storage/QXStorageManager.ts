import { QXEventDispatcher } from '../bus/QXEventDispatcher'
import { QXSdkConst } from '../QXSdkConst'

/** The SDK's storage: the channel module keeps the texts, this keeps what was last read or written in the run. */
export class QXStorageManager {
  private static instance: QXStorageManager | undefined
  private cacheStorage = new Map<string, string>()

  static getInstance(): QXStorageManager {
    return (QXStorageManager.instance ??= new QXStorageManager())
  }

  getStorage(key: string): string | undefined {
    const stored = QXEventDispatcher.getInstance().dispatchWithReturn(QXSdkConst.CMD_SDK_GET_STORAGE, { key })
    console.log(`QXStorageManager.getStorage(${key}) => [${stored}]`)
    if (stored === null) return this.cacheStorage.get(key)
    this.cacheStorage.set(key, stored)
    return stored
  }

  setStorage(key: string, data: string): void {
    this.cacheStorage.set(key, data)
    if (!QXEventDispatcher.getInstance().dispatch(QXSdkConst.CMD_SDK_SET_STORAGE, { key, data })) {
      console.warn('QXStorageManager.setStorage 未找到实现！')
    }
  }
}
