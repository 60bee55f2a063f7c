import { isServiceAddress } from '../../../engine/host/http'
import { contribute } from '../checker/CheckerItem'
import { QXSdkConst } from '../QXSdkConst'
import type { QXSdkManager } from '../QXSdkManager'
import { QXSdkConfig } from '../settings/QXSdkConfig'
import { isSecret, readableValue } from '../settings/secrets'
import { loadRecord, saveRecord } from '../storage/record'
import { httpGet } from '../tools/http'
import { QXTimer } from '../tools/QXTimer'
import { clampf, clone, forEachMap } from '../tools/values'
import { childCop } from './childCop'
import { copItems } from './copItems'

type Values = Record<string, unknown>

const OWNER = 'QXCopManager'

/** Fetches the remote configuration, lays it over the built-in one and hands the result to SDK and game. */
export class QXCopManager {
  localCop: Values = {}
  /** The service's last answer. */
  serverCop: Values = {}
  /** What is in force. */
  cop: Values = {}
  /** The service answers as if the player were in this city; empty or 0: no simulation. */
  simulateCityId: string | number = ''
  private readonly sdk: QXSdkManager

  constructor(sdk: QXSdkManager) {
    this.sdk = sdk
  }

  init(): void {
    this.setSimulateCityId((loadRecord(OWNER).simulateCityId as string | number | undefined) ?? '')
    this.localCop = { ...clone(QXSdkConfig.getConfig().t_sdk_cop_default_cop), ...childCop }
    this.processCop()
    this.requestServerCop(false)
    this.sdk.bus.addListener(QXSdkConst.CMD_SDK_COLLECTION_MODULE_CHECKER_CONFIG, 10, (event) =>
      contribute(event, copItems(this, this.sdk.moduleCheckerManager)),
    )
  }

  /** The first request holds the game's start back for a moment; the retries run beside the game. */
  requestServerCop(isRetry: boolean): void {
    const settings = QXSdkConfig.getConfig()
    if (!settings.s_sdk_cop_game_id) {
      console.log('禁用cop')
      return
    }
    const { channelInfo, statisManager } = this.sdk
    const url = this.getAddress()
    if (!isRetry) channelInfo.addPreparationFlag('cop')
    httpGet({
      url,
      timeoutMillisecond: settings.i_net_timeout,
      success: (text) => {
        this.takeAnswer(text)
        this.processCop()
        this.triggerCopInfoResult()
        if (!isRetry) channelInfo.removePreparationFlag('cop')
      },
      fail: () => {
        if (!isRetry) channelInfo.removePreparationFlag('cop')
        statisManager.reportCopFail('timeout')
        // A service that is not set up will not answer later either.
        if (isServiceAddress(url)) QXTimer.callLater(QXSdkConst.COP_RETRY_TIME_SEC, () => this.requestServerCop(true))
      },
    })
  }

  /** Makes the configuration in force from the defaults and the last answer, and tells everybody. */
  processCop(): void {
    this.cop = {}
    forEachMap(this.localCop, (key, value) => {
      this.cop[key] = value
    })
    forEachMap(this.serverCop, (key, value) => {
      if (key !== '__proto__') this.cop[key] = readValue(key, value)
    })
    this.sdk.channelInfo.copInfo = this.toCopInfo()
    QXSdkConfig.updateValueByCop(this.cop)
    this.sdk.bus.dispatch(QXSdkConst.CMD_SDK_ON_COP_CHANGED, {})
  }

  triggerCopInfoResult(): void {
    const height = QXSdkConfig.getConfig().i_sdk_adv_reference_banner_height
    this.sdk.response(QXSdkConst.CMD_COP_INFO_RESULT, {
      copInfo: this.sdk.channelInfo.copInfo,
      referenceBannerHeight: height ?? QXSdkConst.DEFAULT_REFERANCE_BANNER_HEIGHT,
    })
  }

  get(key: string, fallback?: unknown): unknown {
    return this.cop[key] ?? fallback
  }

  getNumberValue(key: string, fallback?: unknown): number {
    return Number.parseFloat(String(this.get(key, fallback))) || 0
  }

  getNumberValueInRange(key: string, fallback: unknown, min: number, max: number): number {
    return clampf(this.getNumberValue(key, fallback), min, max)
  }

  getBooleanValue(key: string, fallback?: unknown): boolean {
    return Number(this.get(key, fallback)) === 1
  }

  /** Acts on the next request; the empty text switches the simulation off. */
  setSimulateCityId(id: string | number): void {
    this.simulateCityId = Number(id) ? id : ''
    saveRecord(OWNER, { simulateCityId: this.simulateCityId })
    const checker = this.sdk.moduleCheckerManager
    const city = QXSdkConfig.getConfig().t_sdk_cop_simulate_city_data[id]
    if (this.simulateCityId) checker.addDebugInfo('cop', `已开启COP调试模式，模拟城市：${id}_${city}`)
    else checker.removeDebugInfo('cop')
  }

  private getAddress(): string {
    const settings = QXSdkConfig.getConfig()
    if (!settings.s_sdk_cop_addr) return ''
    const [game, channel, version] = [
      settings.s_sdk_cop_game_id,
      settings.s_sdk_cop_channel_id,
      settings.s_sdk_cop_version,
    ].map((id) => Number.parseInt(id))
    const address = `${settings.s_sdk_cop_addr}?gameid=${game}&qudao=${channel}&version=${version}`
    if (!this.simulateCityId) return address
    return `${address.replace('getdata/', 'getdatadebug')}&carrierid=0&zoneid=${this.simulateCityId}`
  }

  private takeAnswer(text: string): void {
    this.serverCop = {}
    try {
      const answer: unknown = JSON.parse(text)
      this.sdk.statisManager.reportCopSuccess()
      if (answer !== null && typeof answer === 'object' && !Array.isArray(answer)) this.serverCop = answer as Values
    } catch (error) {
      this.sdk.statisManager.reportCopFail((error as Error).message)
    }
  }

  /** What the game reads. A platform's key or secret that the service sends along stays in the SDK. */
  private toCopInfo(): string {
    const settings = QXSdkConfig.getConfig()
    const open = Object.entries(this.cop).filter(([key]) => !isSecret(key))
    return JSON.stringify({
      ...Object.fromEntries(open),
      cop_game_id: settings.s_sdk_cop_game_id || 'unknown',
      cop_channel_id: settings.s_sdk_cop_channel_id || 'unknown',
      cop_version: settings.s_sdk_cop_version || 'unknown',
    })
  }
}

/** The service sends texts; the key's prefix tells what they stand for. */
function readValue(key: string, value: unknown): unknown {
  if (key.startsWith('i_')) {
    const number = Number.parseFloat(String(value))
    return Number.isNaN(number) ? value : number
  }
  if (!key.startsWith('t_')) return value
  try {
    return JSON.parse(String(value))
  } catch (error) {
    // The parser's error quotes the value.
    console.error('QXCopManager.processCop no JSON:', key, readableValue(key, value), isSecret(key) ? '' : error)
    return ''
  }
}
