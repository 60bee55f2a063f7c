import { QXSdkConst } from '../QXSdkConst'
import { QXBase64 } from '../tools/QXBase64'
import { clone, forEachMap } from '../tools/values'
import { cConfig } from './cConfig'
import type { SdkSettings } from './cConfig'

/** The built-in table goes through text once: what comes back equals it, and shares no object with it. */
function packAndRead(): SdkSettings {
  const packed = QXBase64.encode(JSON.stringify(cConfig))
  console.log('cConfig压缩测试')
  const settings = JSON.parse(QXBase64.decode(packed)) as SdkSettings
  console.log('cConfig解压缩测试')
  return settings
}

/** The SDK settings in force: the built-in ones, overlaid by the remote configuration. */
export class QXSdkConfig {
  private static defaults = packAndRead()
  private static currConfig: SdkSettings | undefined

  /** Read a member at the moment of use: a change of the remote configuration puts another object in its place. */
  static getConfig(): SdkSettings {
    return (QXSdkConfig.currConfig ??= clone(QXSdkConfig.defaults))
  }

  static get(key: string): unknown {
    return QXSdkConfig.getConfig()[key]
  }

  /** Starts from the defaults again and puts every given value over them; the text "nil" empties a setting. */
  static updateValueByCop(values: Record<string, unknown>): void {
    const settings = clone(QXSdkConfig.defaults) as Record<string, unknown>
    forEachMap(values, (key, value) => {
      if (key !== '__proto__') settings[key] = value === 'nil' ? '' : value
    })
    QXSdkConfig.currConfig = settings as SdkSettings
    QXSdkConfig.updateInnerDebug()
  }

  /** Stays in force across later remote configurations, unless these set it themselves. */
  static setDebugMode(mode: number): void {
    QXSdkConfig.defaults.i_sdk_debug_mode = mode
    QXSdkConfig.getConfig().i_sdk_debug_mode = mode
    QXSdkConfig.updateInnerDebug()
  }

  private static updateInnerDebug(): void {
    const mode = QXSdkConfig.getConfig().i_sdk_debug_mode
    QXSdkConst.B_INNER_DEBUG = mode >= QXSdkConst.CONSOLE_OUTPUT_LEVEL_INNER_DEBUG
  }
}
