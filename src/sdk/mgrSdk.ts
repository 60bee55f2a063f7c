import { FileRecord } from '../core/FileRecord'
import { GameGlobal } from '../core/GameGlobal'
import { Logger } from '../core/Logger'
import { MathUtil } from '../core/util/MathUtil'
import { mgrI18n } from '../core/texts/mgrI18n'
import { cop } from '../data/config/cop'
import { db } from '../data/config/db'
import { updateCop } from '../data/config/updateCop'
import { getNativeShell } from '../engine/host/nativeShell'
import { gameLink } from './gameLink'
import { mgrAdv } from './mgrAdv'
import { speaksV5 } from './protocolV5'
import { PayOrders } from './PayOrders'
import type { Order, PayCallback, PayResult } from './PayOrders'
import type { JumpInfoEntry } from './qx/channel/QXChannelInfo'
import { parseObject } from './qx/tools/values'
import { SDKBridge } from './SDKBridge'
import { SdkRecorder } from './SdkRecorder'
import { isPlatformSimulated, simulate, simulated, tip } from './sdkSimulation'
import { ShareWatch } from './ShareWatch'

interface Result {
  code: number | string
  msg?: string
  userData?: string
}

/** What a channel can do, as it tells the game; what it does not mention it cannot. */
const CHANNEL_FLAGS = [
  'isAbout',
  'isThirdExit',
  'isShareEnabled',
  'isPayEnabled',
  'isQXMoreGame',
  'isUseSdkRank',
  'isWebView',
  'isShowUrlAdIcon',
  'isSupportRecordShare',
  'isSupportInstallShortcut',
  'isSupportFindMinigames',
  'isSupportRecommendationBtn',
  'is4399Watermark',
  'isJumpLeisureEnabled',
  'isSupportFollowOfficialAccount',
  'isSupportFavoriteGuide',
  'isSupportVideoRank',
  'isSupportSubscribe',
  'isSupportChannelMoreGameBox',
] as const

const DIAMONDS = '1000'
const Reason = { GIFT_CODE: 3, EXTRA_BONUS: 4, JUMP: 5 } as const

/** Codes come as numbers and as texts. */
const isDone = ({ code }: { code: number | string }): boolean => Number(code) === 1

/**
 * The game's client of the platform: it asks for services, keeps what the platform tells about itself, and turns
 * results into messages.
 */
export class mgrSdk extends SdkRecorder {
  /** The channel has told about itself; the start-up waits for it. */
  static isChnResult = false
  /** The last remote configuration as it came. */
  static COP_INFO = ''
  /** The channel's name in lower case. */
  static h5_channel = ''
  static uuid = '0'
  static qxsdkVersion = '0'
  static packageVersion = '0'
  static findmeImageUrl = ''
  /** Of the channel's official account; 1: the player follows it, 2: not yet. */
  static followState = 1
  static isUserLogin = false
  static isInstallShortcutHasPrompt = false

  private static payOrders = new PayOrders((payId) => {
    console.log('已恢复购买payId:', payId)
    GameGlobal.sendMsg('SDK_PRE_PAY', payId)
  })
  private static shareWatch = new ShareWatch()
  /** For the data managers, which start after the platform. */
  private static allMgrLoadedMsgs: (() => void)[] | undefined = []
  private static _testJumpInfo: JumpInfoEntry[] = []

  static override onload(): void {
    const results: Record<string, (result: any) => void> = {
      '/c/channelInfoResult': (info) => this.onChannelInfoResult_V6(info),
      '/c/copInfoResult': (result) => this.onCopInfoResult(result),
      '/c/payResult': (result) => this.onPayResult(result),
      '/c/prePayResult': (result) => this.onBeforePayResult(result),
      '/c/shareResult': (result) => this.onShareResult(result),
      '/c/appShareResult': () => {},
      '/c/exitGame': () => GameGlobal.sendMsg('SDK_EXIT_GAME'),
      '/c/useCdkey': (result) => this.onUseCDKResult(result),
      '/c/lifeCycle': ({ lifeCycle }) => lifeCycle === 'onBackPressed' && this.exitGame(),
      '/c/getClipboardDataResult': () => {},
      '/c/extraBonus': (result) => this.onExtraBonus(result),
      '/c/openJumpResult': (result) => this.onOpenJumpResult(result),
      '/c/addSubscribeResult': (result) => this.onAddSubscribeResult(result),
      '/c/jumpOtherGameResult': (result) => this.onJumpOtherGameResult(result),
      '/c/jumpOtherGameRewardResult': (result) => this.onJumpOtherGameRewardResult(result),
      '/c/addGameToMyFavoriteResult': () => FileRecord.setData('RecordAddGame', true),
      '/c/installShortcutResult': (result) => this.onInstallShortcutResult(result),
      '/c/getShortcutStateResult': (result) => this.onGetShortcutStateResult(result),
      '/c/getUserDataResult': () => {},
      '/c/recorderGameVideoResult': () => {},
      '/c/shareGameVideoResult': (result) => this.onShareGameVideoResult(result),
      '/c/userIsLoginResult': (result) => this.onUserLogin(result, 'SDK_LOGIN_STATE'),
      '/c/userLoginResult': (result) => this.onUserLogin(result, 'SDK_LOGIN_RESULT'),
      '/c/followOfficialAccountResult': (result) => this.onFollowOfficialAccountResult(result),
      '/c/getFollowOfficialAccountStateResult': (result) => this.onGetFollowOfficialAccountStateResult(result),
      '/c/getRankDataResult': (result) => this.onGetRankDataResult(result),
      '/c/jumpToVideoViewResult': (result) => this.onJumpToVideoViewResult(result),
    }
    const resultsV5: typeof results = {
      '/c/channelInfoResult': (info) => this.onChannelInfoResult_V5(info),
      '/c/payResult': (result) => this.onPayResult({ ...result, userData: result.userData ?? result.userInfo }),
      '/c/exitGame': results['/c/exitGame']!,
      '/cdk/useCdkey': results['/c/useCdkey']!,
    }
    for (const [command, handler] of Object.entries(speaksV5() ? resultsV5 : results))
      SDKBridge.registerCmd(command, handler)

    this.loadRecordPreference()
    this.registerMsg({
      SYS_SHOW: () => this.shareWatch.tryGetShareAward(false),
      BASE_MGR_LOADED: () => this.onLoaded(),
    })
    if (simulated.platform) Logger.error('SDK debug开启，如果了解请忽略。')
    const shell = getNativeShell()
    if (shell) shell.onBackPressed = () => this.exitGame()
  }

  /** Asks the platform about itself; a test build takes the sample for the answer. */
  static setVersion(sampleChannelData: object): void {
    Logger.setLogLevel(isPlatformSimulated() ? 3 : 2)
    if (isPlatformSimulated()) this.onChannelInfoResult_V6(sampleChannelData)
    else SDKBridge.sendToSdk(speaksV5() ? 'setVersion' : '/c/setVersion', {})
  }

  // ---- what the channel tells

  static onChannelInfoResult_V6(info?: Record<string, any>): void {
    if (!info) return
    for (const flag of CHANNEL_FLAGS) cop[flag] = Boolean(info[flag])
    cop.pop_review_ratio = Number.parseInt(info.pop_review_ratio) || 0
    this._testJumpInfo = info.jumpInfo ?? []
    if (info.appName) this.h5_channel = String(info.appName).toLowerCase()
    if (this.h5_channel === 'vivo') {
      // This host shows errors to the player.
      console.error = console.warn
      Logger.error = Logger.warn
    }
    this.findmeImageUrl = info.findMinigamesImageUrl ?? ''
    this.qxsdkVersion = info.qxsdkVersion ?? this.qxsdkVersion
    this.packageVersion = info.packageVersion ?? this.packageVersion
    this.uuid = info.uuid ?? this.uuid
    mgrI18n.setSdkLanguage(info.gameLanguage)
    this.hotfixCop_V6(info.copInfo)
    this.isChnResult = true
  }

  private static onChannelInfoResult_V5(info?: Record<string, any>): void {
    if (!info) return
    if (parseObject(info.configInfo).url_ad_h5) cop.isShowUrlAdIcon = true
    this.hotfixCop_V6(info.configInfo)
    this.isChnResult = true
  }

  static onCopInfoResult({ copInfo }: { copInfo: string }): void {
    this.hotfixCop_V6(copInfo)
  }

  /** Lays a remote configuration over the game's own; an unreadable one changes nothing. */
  static hotfixCop_V6(text: string): void {
    this.COP_INFO = text
    let values: unknown
    try {
      values = JSON.parse(text)
    } catch (error) {
      Logger.error(`hot fix cop [${text}] error:`, error)
      return
    }
    const isMap = values !== null && typeof values === 'object' && !Array.isArray(values)
    const configuration = isMap ? (values as Record<string, unknown>) : {}
    updateCop(configuration)
    mgrAdv.hotfixCop()
    GameGlobal.sendMsg('SDK_COP_CHANGED', configuration)
    Logger.log('mgrSdk.hotfixCop_V6')
  }

  /** A feature switch inside a list of the remote configuration; 0 when there is none. */
  static getSubCop(subKey: string): number {
    const row = db.get_sub_cop_map()?.[subKey]
    const list = row && (cop as Record<string, unknown>)[row.copKey]
    return (Array.isArray(list) && (list[row!.idx] as number)) || 0
  }

  // ---- what waits for the data managers

  static tryAddItem(itemId: string, count: number, reason: number): void {
    this.whenLoaded(() => GameGlobal.sendMsg('ITEM_ADD', { itemId, count, reason }))
  }

  private static whenLoaded(act: () => void): void {
    if (this.allMgrLoadedMsgs) this.allMgrLoadedMsgs.push(act)
    else act()
  }

  private static onLoaded(): void {
    const waiting = this.allMgrLoadedMsgs ?? []
    this.allMgrLoadedMsgs = undefined
    for (const act of waiting) act()
    this.payOrders.payOwed()
  }

  // ---- payments and gift codes

  /**
   * The callback hears of success, a message, and whether the payment is still under way; and again when a refused
   * payment is made after all.
   */
  static openPay(payCode: number | string, payId: number | string, callback: PayCallback, reason?: unknown): void {
    const userData = this.payOrders.add(payCode, payId, callback, reason)
    const request = speaksV5() ? { payInfo: { payId: payCode }, userInfo: userData } : { payId: payCode, userData }
    SDKBridge.sendToSdk('/c/openPay', request)
    if (isPlatformSimulated()) this.onPayResult({ code: 1, msg: '', userData })
  }

  static onPayResult(result: PayResult): void {
    console.log('onPayResult', result.code)
    const answer = () => this.payOrders.answer(result)
    if (this.payOrders.isAwaited(result)) answer()
    else this.whenLoaded(answer)
  }

  /** An order that was decided after the game had ended; without an order, the platform says that there is none. */
  static onBeforePayResult(result: PayResult): void {
    if (isDone(result) || result.userData) this.onPayResult(result)
  }

  /** Orders for money about which the platform has yet to decide, also of earlier runs. */
  static get undecidedOrders(): Order[] {
    return this.payOrders.undecided
  }

  static sendCDK(code: string): void {
    Logger.log('请求验证码:', code)
    if (!code) return tip(mgrI18n.getText('prompts.10'))
    SDKBridge.sendToSdk('/c/useCdkey', { userId: this.uuid, cdkStr: code, channelId: '0' })
    const goods = ['1001', DIAMONDS].map((goodsid) => ({ goodsid, count: 1 }))
    simulate(1, () => this.onUseCDKResult({ code: 1, data: goods }))
  }

  static onUseCDKResult({ code, data }: { code: number | string; data?: unknown }): void {
    if (Number(code) === 1) {
      tip(mgrI18n.getText('prompts.11'))
      for (const { goodsid, count } of data as { goodsid: string | number; count: number }[]) {
        const items = gameLink.addWrapItemToList(String(goodsid), Number(count), Reason.GIFT_CODE)
        // The bus gives listeners the first element of a list.
        GameGlobal.sendMsg('UI_SHOW_ITEMS', [items])
      }
    } else if (Number(code) === -1 && data !== '兑换码不在有效使用期') tip(String(data))
    else tip(mgrI18n.getText('prompts.12'))
  }

  /** A present of the channel, once for each save record. */
  static onExtraBonus(result: Result): void {
    if (!isDone(result) || FileRecord.getData('extraBonusReward')) return
    this.tryAddItem(DIAMONDS, 40, Reason.EXTRA_BONUS)
    FileRecord.setData('extraBonusReward', true)
  }

  // ---- sharing

  static share(userData: unknown = 'none'): void {
    const text = this.shareWatch.begin(userData)
    SDKBridge.sendToSdk('/c/openShare', { title: '', content: '', imagePath: '', url: '', userData: text })
    simulate(0.5, () => this.onShareResult({ code: 1, userData: text }))
  }

  static onShareResult(result: Result): void {
    try {
      JSON.parse(result.userData ?? '')
    } catch {
      Logger.log('onShareResult: unreadable userData', result.userData)
      return
    }
    if (!isDone(result)) return this.shareWatch.fail()
    if (this.shareWatch.tryGetShareAward(true) && isPlatformSimulated()) tip('[debug]:分享成功')
  }

  // ---- leaving, other games, shortcut

  static exitGame(): void {
    if (cop.isThirdExit) SDKBridge.sendToSdk('/c/exitGame', {})
    else GameGlobal.sendMsg('SDK_EXIT_GAME')
  }

  static openJump(type: string, count = 0): void {
    SDKBridge.sendToSdk('/c/openJump', { gameIndex: 0, type, count })
    simulate(1, () => {
      const all = this._testJumpInfo
      const jumpInfo = type === 'single' ? [all[MathUtil.random(all.length) - 1]!] : all
      this.onOpenJumpResult({ code: 1, jumpInfo, type })
    })
  }

  static onOpenJumpResult(result: Result & { jumpInfo: JumpInfoEntry[]; type: string }): void {
    const { jumpInfo, type, msg } = result
    if (isDone(result)) GameGlobal.sendMsg('SDK_OPEN_JUMP_RESULT', { jumpInfo, type })
    else Logger.warn('互推列表获取失败：', type, msg)
  }

  static jumpOtherGame(gameIndex: number | string, type: string, userData = ''): void {
    Logger.log('jumpOtherGame:', gameIndex, type)
    SDKBridge.sendToSdk('/c/jumpOtherGame', { gameIndex, type, userData })
    simulate(1, () => {
      this.onJumpOtherGameResult({ code: 1, userData })
      const entry = this._testJumpInfo.find(({ index }) => index === String(gameIndex))
      if (type !== 'reward' || !entry) return
      entry.bReceived = true
      this.onJumpOtherGameRewardResult({ code: 1, userData, rewards: entry.rewards ?? [] })
    })
  }

  static onJumpOtherGameResult(result: Result): void {
    if (isDone(result)) GameGlobal.sendMsg('SDK_JUMP_GAME_SUC', result.userData)
    else Logger.log('onJumpOtherGameResult:', result.msg)
  }

  /** The reward is always diamonds, whatever item the channel names. */
  static onJumpOtherGameRewardResult(result: Result & { rewards: [number, number][] }): void {
    const { rewards, userData, msg } = result
    if (!isDone(result)) {
      Logger.warn('onJumpOtherGameRewardResult no reward:', msg)
      return
    }
    if (rewards?.[0]) this.tryAddItem(DIAMONDS, Number(rewards[0][1]), Reason.JUMP)
    GameGlobal.sendMsg('SDK_JUMP_GAME_REWARD', userData)
  }

  static installShortcut(userData = ''): void {
    SDKBridge.sendToSdk('/c/installShortcut', { userData })
    const answer = () => {
      this.onInstallShortcutResult({ code: 1, userData })
      tip('[debug]:添加到桌面成功')
    }
    simulate(0.5, answer, GameGlobal.H5_TEST)
  }

  static get isInstallShortcut(): boolean {
    return FileRecord.getData('RecordShortcut') === true
  }

  static onInstallShortcutResult(result: Result): void {
    if (!isDone(result)) {
      Logger.warn('onInstallShortcutResult:', result.msg)
      return
    }
    FileRecord.setData('RecordShortcut', true)
    GameGlobal.sendMsg('SDK_INSTALL_SHORTCUT_SUC', result.userData)
  }

  static onGetShortcutStateResult(result: { state: number; bHasPrompt: boolean; userData?: string }): void {
    const { state, bHasPrompt, userData } = result
    cop.isSupportInstallShortcut = Number(state) === 1
    this.isInstallShortcutHasPrompt = bHasPrompt
    GameGlobal.sendMsg('SDK_GET_SHORTCUT_STATE_SUC', { state, bHasPrompt, userData })
  }

  static hasAddGameToMyFavorite(): boolean {
    return FileRecord.getData('RecordAddGame') === true
  }

  // ---- login, official account, rankings

  static checkLoginState(): void {
    SDKBridge.sendToSdk('/c/userIsLogin', {})
    simulate(0.5, () => this.onUserLogin({ code: 0 }, 'SDK_LOGIN_STATE'), GameGlobal.H5_TEST)
  }

  static login(userData = ''): void {
    SDKBridge.sendToSdk('/c/userLogin', { userData })
    simulate(0.5, () => this.onUserLogin({ code: 1 }, 'SDK_LOGIN_RESULT'), GameGlobal.H5_TEST)
  }

  private static onUserLogin(result: Result, message: 'SDK_LOGIN_STATE' | 'SDK_LOGIN_RESULT'): void {
    this.isUserLogin = isDone(result)
    GameGlobal.sendMsg(message, this.isUserLogin)
  }

  static onFollowOfficialAccountResult(result: Result): void {
    if (!isDone(result)) return tip(result.msg || mgrI18n.getText('prompts.13'))
    this.followState = 1
    GameGlobal.sendMsg('SDK_FOLLOW_OFFICIAL_ACCOUNT_SUC', result)
  }

  static onGetFollowOfficialAccountStateResult(result: Result & { state: number }): void {
    if (!isDone(result)) return
    this.followState = result.state
    GameGlobal.sendMsg('SDK_GET_FOLLOW_OFFICIAL_ACCOUNT_STATE_SUC', result)
  }

  static onAddSubscribeResult(result: Result & { successTempleteIds?: unknown }): void {
    const { successTempleteIds, msg } = result
    if (isDone(result)) GameGlobal.sendMsg('MSG_ON_ADD_SUBSCRIBE_RESULT', { successTempleteIds, msg })
    else {
      tip(mgrI18n.getText('prompts.14'))
      Logger.error('onAddSubscribeResult:', msg)
    }
  }

  static onGetRankDataResult(result: Result & { rankType: number; videoTag?: string; list: object }): void {
    const { rankType, videoTag, list } = result
    if (isDone(result)) GameGlobal.sendMsg('SDK_GET_RANK_DATA_RESULT', { rankType, videoTag, list })
    else Logger.warn('排行榜数据获取失败')
  }

  static onJumpToVideoViewResult(result: Result): void {
    if (isDone(result)) GameGlobal.sendMsg('SDK_JUMP_TO_VIDEO_VIEW_SUC', result.userData)
    else Logger.log('onJumpToVideoViewResult:', result.msg)
  }
}
