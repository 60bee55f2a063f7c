import { visibility } from '../../engine/host/visibility'
import { QXAdvManager } from './adverts/QXAdvManager'
import { QXEventDispatcher } from './bus/QXEventDispatcher'
import { QXChannelInfo } from './channel/QXChannelInfo'
import { QXModuleCheckerManager } from './checker/QXModuleCheckerManager'
import { addSettingsSection } from './checker/settingsItems'
import { QXCopManager } from './cop/QXCopManager'
import { initAllModules } from './modules/QXSdkModuleLoader'
import type { QXModuleBase } from './modules/QXModuleBase'
import { QXSdkConst } from './QXSdkConst'
import { QXSdkConfig } from './settings/QXSdkConfig'
import { QXStatisManager } from './statistics/QXStatisManager'
import { QXTimer } from './tools/QXTimer'
import { QXTools } from './tools/QXTools'

const LONGEST_LOG = 100

/**
 * The core of the SDK: it owns the channel information, the managers and the modules, puts the game's requests on the
 * bus and sends the results back. Results wait until the game has the channel information.
 */
export class QXSdkManager {
  private static instance: QXSdkManager | undefined
  /** Gets every result as text; the middleware sets it. */
  static onResponse: ((text: string) => void) | undefined

  readonly bus = QXEventDispatcher.getInstance()
  // The debug panel shows equal sections in the order in which they are made here.
  readonly channelInfo = new QXChannelInfo()
  readonly moduleCheckerManager = new QXModuleCheckerManager(this)
  readonly copManager = new QXCopManager(this)
  readonly advManager = new QXAdvManager(this)
  readonly statisManager = new QXStatisManager(this)
  modules: QXModuleBase[] = []

  /** A channel module clears it until its platform lets the game start. */
  bAllowStartGame = true

  private bChannelInfoResultResponsed = false
  private responsePending: { cmd: string; data: unknown }[] = []
  private sdkCommunicationLog: string[] = []

  static getInstance(): QXSdkManager {
    return (QXSdkManager.instance ??= new QXSdkManager())
  }

  constructor() {
    addSettingsSection(this)
    QXTools._hack_console_print_method()
  }

  initQxsdk(): void {
    console.log('QXSdkManger.init')
    this.modules = initAllModules(this)
    this.advManager.init()
    this.statisManager.init()
    this.copManager.init()
    this.moduleCheckerManager.init()

    this.bus.addListener(QXSdkConst.CMD_GET_BASE_CHANNEL_INFO, QXSdkConst.PRIORITY_NONE, () =>
      this.response(QXSdkConst.CMD_GET_BASE_CHANNEL_INFO_RESULT, this.channelInfo.toBaseChannelInfoData(), true),
    )
    this.bus.addListener(QXSdkConst.CMD_SET_VERSION, QXSdkConst.PRIORITY_NONE, (event) => {
      event.stopImmediatePropagation()
      this.answerSetVersion()
    })

    this.bus.dispatch(QXSdkConst.CMD_SDK_INIT_USER_LOGIN, {})
    this.bus.dispatch(QXSdkConst.CMD_SDK_ON_GAME_START, {})
    visibility.watch((visible) =>
      this.bus.dispatch(visible ? QXSdkConst.CMD_SDK_ON_GAME_RESUME : QXSdkConst.CMD_SDK_ON_GAME_PAUSE, {}),
    )
  }

  /** A request of the game: JSON text of {cmd, data}. */
  onRequest(text: string): void {
    this.recordSdkCommunicationLog(text)
    let message: { cmd?: string; data?: unknown } | undefined
    try {
      message = JSON.parse(text)
    } catch (error) {
      console.error(error)
    }
    if (message === null || typeof message !== 'object') {
      console.error('请仔细阅读文档,消息必须为json字符串类型')
      return
    }
    const { cmd, data = {} } = message
    if (!cmd) {
      console.error('cmd为空,请检查是否按照文档规范配置消息')
      return
    }
    console.log('QXSdkManager.onRequest', cmd, data)
    if (!this.bus.dispatch(cmd, data)) console.warn(`未检测到[${cmd}]监听器`)
  }

  /** Sends a result to the game; before the channel information has gone out only with `immediate`. */
  response(cmd: string, data: unknown, immediate = false): void {
    console.log('QXSdkManager.response', cmd, data)
    if (!this.bChannelInfoResultResponsed && !immediate) {
      this.responsePending.push({ cmd, data })
      console.log('  尚未发送/c/channelInfoResult，暂存消息')
      return
    }
    const text = JSON.stringify({ cmd, data })
    QXSdkManager.onResponse?.(text)
    this.recordSdkCommunicationLog(text)
  }

  isAllowStartGame(): boolean {
    console.log('QXSdkManagaer.isAllowStartGame', this.bAllowStartGame)
    return this.bAllowStartGame
  }

  /** The latest messages in both directions, oldest first. */
  getSdkCommunicationLog(): string[] {
    return this.sdkCommunicationLog
  }

  recordSdkCommunicationLog(text: string): void {
    if (this.sdkCommunicationLog.length >= LONGEST_LOG) this.sdkCommunicationLog.shift()
    this.sdkCommunicationLog.push(text)
  }

  /** Waits for what the channel information still prepares, but never longer than the settings allow. */
  private answerSetVersion(): void {
    if (this.channelInfo.isReady()) return this.sendChannelInfo()
    console.log('QXSdkManager.onEventSetVersion channelInfo准备中，开启timer进行监听')
    const limit = QXSdkConfig.getConfig().i_channel_info_timeout / 1000
    QXTimer.callLoop(1 / 60, (timer) => {
      const isReady = this.channelInfo.isReady()
      if (!isReady && timer.usedTime < limit) return
      timer.stop()
      if (isReady) console.log('channelInfo准备完毕！触发channelInfoResult')
      else {
        const flags = this.channelInfo.getPreparationFlags().join(',')
        console.log('等待channelInfo超时！直接触发channelInfoResult。flags:', flags)
      }
      this.sendChannelInfo()
    })
  }

  private sendChannelInfo(): void {
    this.bChannelInfoResultResponsed = true
    this.response(QXSdkConst.CMD_CHANNEL_INFO_RESULT, this.channelInfo.toResponseData())
    const pending = this.responsePending
    this.responsePending = []
    for (const { cmd, data } of pending) this.response(cmd, data)
  }
}
