import { FileRecord } from '../core/FileRecord'
import { GameGlobal } from '../core/GameGlobal'
import { Logger } from '../core/Logger'
import { MathUtil } from '../core/util/MathUtil'
import { MgrBase } from '../core/MgrBase'
import { runtimeMsg } from '../core/MsgHandler'
import { mgrSound } from '../core/mgrSound'
import { Timer } from '../core/Timer'
import { cop } from '../data/config/cop'
import { db } from '../data/config/db'
import { GoalAction } from '../data/ids/GoalAction'
import type { AdvRow } from '../data/tables/items'
import { NodeEvent } from '../engine/2d/NodeEvent'
import { stage } from '../engine/2d/Stage'
import type { AdvUserData, NativeAdvert, NativeData } from './AdvUserData'
import { simulateAdvert, simulateNativeClick } from './advertSimulation'
import { AwaitedFilm } from './AwaitedFilm'
import { gameLink } from './gameLink'
import { mgrStatistics } from './mgrStatistics'
import { speaksV5 } from './protocolV5'
import { SDKBridge } from './SDKBridge'
import { simulated } from './sdkSimulation'
import type { PanelName } from '../core/PanelName'
import { mgrI18n } from '../core/texts/mgrI18n'

interface AdvResult {
  code: number | string
  msg?: string
  userData?: string
  nativeData?: NativeData
  /** About an unfinished film that the platform layer has ended because another one was asked for. */
  isReplaced?: boolean
  /** About a film that had timed out, and was seen after all. */
  isLate?: boolean
}

const COUNTS_KEY = 'KEY_ADV_DATA'
const NO_ADS_KEY = 'KEY_NO_ADS'
/** Shows a day of a placement without a limit. */
const UNLIMITED = 10000
/** Closes the offer to watch a film again. */
const CLOSE_REPLAY = 'UI_CLOSE_DIALOG'

/**
 * The game's adverts, by placement. A screen asks whether a placement is active, dispatches it on a tap, and rewards
 * only when "ADV_SHOW_SUC" comes back with its name and params.
 */
export class mgrAdv extends MgrBase {
  /** Kinds of adverts: seconds between two of a kind, and the time from which the next may come. */
  static advCnf = Object.fromEntries(
    ['video', 'interstitial', 'banner', 'embedded', 'url'].map((type) => [
      type,
      { enable: true, deltaTime: 0.5, nextTime: 0 },
    ]),
  )
  /** The same for each placement, with its daily limit; 0: none. */
  static advPointCnf: Record<string, { deltaTime: number; maxCount: number; nextTime: number }> = {}
  /** Lists of show ratios by their name in the remote configuration. */
  static COP_RATIOS: Record<string, unknown> = {}
  /** Shows of today by placement. */
  static advData: Record<string, number> = {}
  static bSoundPaused = false

  private static panelNativeAdv: PanelName | undefined
  private static panelAdvLoading: PanelName | undefined
  private static panelNativeBanner: PanelName | undefined
  /** Kinds of films whose last one was seen to its end: their cool-down holds back the next request, but hides no button. */
  private static justShown = new Set<string>()
  private static film = new AwaitedFilm((content) => this.onFilmLost(content))
  /** What came for a placement whose view was not built yet. */
  private static nativeAdverts = new Map<string, NativeAdvert>()

  static override onload(): void {
    if (speaksV5()) SDKBridge.registerCmd('/adv/advShowResult', (result) => this.onAdvShowResult_V5(result))
    else this.registerResults()
    if (simulated.adverts) Logger.error('广告debug开启，如果了解请忽略。')
    this.advData = FileRecord.getData(COUNTS_KEY) ?? {}
    this.registerMsg({ DAILY_SWITCH_ACTIVE: () => this.resetAllCount() })
    stage.pointer.watch.on(NodeEvent.MOUSE_DOWN, this.film, this.film.onPlayerBack)
  }

  private static registerResults(): void {
    SDKBridge.registerCmd('/c/openAdvResult', (result) => this.onAdvShowResult_V6(result))
    SDKBridge.registerCmd('/c/openNativeAdvResult', (result) => this.openNativeAdvResult(result))
    SDKBridge.registerCmd('/c/clickAdvResult', (result) => this.clickAdvResult_V6(result))
    SDKBridge.registerCmd('/c/clickNativeAdvResult', () => console.warn('这个消息好像没有作用'))
    SDKBridge.registerCmd('/c/advValidCountResult', (result) => this.onAdvVoidCount_V6(result))
  }

  /** Keys of the panels that show native adverts and cover a waiting time. */
  static setNativeUi(nativeAdvPanel?: PanelName, loadingPanel?: PanelName, nativeBannerPanel?: PanelName): void {
    this.panelNativeAdv = nativeAdvPanel
    this.panelAdvLoading = loadingPanel
    this.panelNativeBanner = nativeBannerPanel
  }

  /** Takes over ratios, cool-downs and limits from the remote configuration; running cool-downs end. */
  static hotfixCop(): void {
    const element = (key: string | undefined, index = 0) => {
      const list = key ? (cop as Record<string, unknown>)[key] : undefined
      return (Array.isArray(list) && Number(list[index])) || 0
    }
    this.advPointCnf = {}
    for (const [advName, row] of Object.entries(db.get_adv_db_map() ?? {})) {
      if (row.copKey) this.COP_RATIOS[row.copKey] = (cop as Record<string, unknown>)[row.copKey]
      this.advPointCnf[advName] = {
        deltaTime: element(row.copCdKey, row.copCdIndex),
        maxCount: element(row.copCountKey, row.copCountIndex),
        nextTime: 0,
      }
    }
    this.advCnf.interstitial!.deltaTime = cop.ad_inst_cd
    this.advCnf.banner!.deltaTime = 0
  }

  // ---- checks

  static getAdvDb(advName: string): AdvRow | undefined {
    const rows = db.get_adv_db_map()
    return rows && Object.hasOwn(rows, advName) ? rows[advName] : undefined
  }

  static hasAdv(advName: string): boolean {
    return this.getAdvDb(advName) !== undefined
  }

  /** For buttons that must not flicker: no dice, no cool-down. */
  static getActive(advName: string): boolean {
    if (simulated.adverts) return true
    const row = this.getAdvDb(advName)
    if (!row) return refuse('广告db无效', advName)
    if (!this.checkTypeActive(row.advType)) return refuse('广告无次数或广告类型CD中', advName)
    if (!this.checkCount(advName)) return refuse('广告点无次数', advName)
    if (this.ratioOf(row) === 0) return refuse('广告概率关闭', advName)
    return true
  }

  /** Throws the dice of the placement's ratio; a yes starts its cool-down. */
  static checkActive(advName: string, falseWhileGuiding = false): boolean {
    if (falseWhileGuiding && GameGlobal.isGuiding) return false
    if (!this.getActive(advName)) return false
    if (simulated.adverts) return true
    if (!MathUtil.randomEnable(this.ratioOf(this.getAdvDb(advName)!))) return refuse('广告概率无效', advName)
    if (!this.checkCd(advName)) return refuse('广告点CD中', advName)
    const point = this.advPointCnf[advName]
    if (point) point.nextTime = Timer.time + point.deltaTime
    return true
  }

  static checkTypeActive(advType: string): boolean {
    const type = this.advCnf[advType]
    return type !== undefined && type.enable && (this.justShown.has(advType) || !this.isResting(advType))
  }

  private static isResting(advType: string): boolean {
    return (this.advCnf[advType]?.nextTime ?? 0) > Timer.time
  }

  static checkCd(advName: string): boolean {
    return (this.advPointCnf[advName]?.nextTime ?? 0) <= Timer.time
  }

  static checkCount(advName: string): boolean {
    return this.getLeftCount(advName) > 0
  }

  static getLeftCount(advName: string): number {
    return this.getMaxCount(advName) - (this.advData[advName] ?? 0)
  }

  static getMaxCount(advName: string): number {
    const row = this.getAdvDb(advName)
    if (!row) return 0
    if (!row.copCountKey) return UNLIMITED
    const point = this.advPointCnf[advName]
    return point ? point.maxCount || UNLIMITED : 0
  }

  /** Percent; the default holds where the remote configuration has no such list or place. */
  static getCopRatByKey(copKey: string | undefined, copIndex = -1, defaultRate = 0): number {
    const ratios = copKey ? this.COP_RATIOS[copKey] : undefined
    if (!Array.isArray(ratios) || copIndex < 0 || copIndex >= ratios.length) return defaultRate
    return Number(ratios[copIndex]) || 0
  }

  private static ratioOf(row: AdvRow): number {
    return this.getCopRatByKey(row.copKey, row.copIndex, row.defaultRate)
  }

  // ---- cool-downs and counts

  static updateCdByType(advName: string): void {
    const type = this.advCnf[this.getAdvDb(advName)?.advType ?? '']
    if (type) type.nextTime = Timer.time + type.deltaTime
  }

  static addCount(advName: string): void {
    if (!this.getAdvDb(advName)?.copCountKey) return
    this.advData[advName] = (this.advData[advName] ?? 0) + 1
    this.saveData()
  }

  static resetCount(advName: string): void {
    if (!this.hasAdv(advName)) return
    this.advData[advName] = 0
    this.saveData()
  }

  static resetAllCount(): void {
    for (const advName of Object.keys(this.advData)) this.resetCount(advName)
  }

  static saveData(): void {
    FileRecord.setData(COUNTS_KEY, this.advData)
  }

  /** Every advert counts as seen, and none is shown. */
  static setNoAds(): void {
    FileRecord.setData(NO_ADS_KEY, true)
  }

  static get isNoAds(): boolean {
    return FileRecord.getData(NO_ADS_KEY) === true
  }

  // ---- showing and closing

  /**
   * Asks for an advert; true when the request went out, or a film is coming already. Callers that have checked the
   * placement when they showed their button skip the check on the tap. A film keeps touches from the game until it is
   * answered.
   */
  static dispatchAdv(advName: string, params: unknown = null, skipCheck = false, showLoading = false): boolean {
    const row = advName ? this.getAdvDb(advName) : undefined
    if (!row) return false
    Logger.log('调用广告', advName)
    if (!skipCheck && !simulated.adverts && this.isResting(row.advType))
      return refuse('广告无次数或广告类型CD中', advName)
    if (!skipCheck && !this.checkActive(advName)) return false
    if (row.advType === 'video') {
      if (this.film.isComing) return true
      this.film.lose()
    }
    this.justShown.delete(row.advType)
    if (showLoading) {
      if (this.panelAdvLoading) gameLink.openPanel(this.panelAdvLoading, { advName, params })
      else Logger.error('mgrAdv.dispatchAdv 找不到panelAdvLoading.')
    }
    if (row.pauseSound && mgrSound.musicEnabled) {
      this.bSoundPaused = true
      mgrSound.pauseSound()
    }
    this.updateCdByType(advName)
    Logger.log('触发广告', advName)
    this.request(row, { advName, params })
    return true
  }

  private static request(row: AdvRow, content: AdvUserData): void {
    const { advId, advType, tag = '' } = row
    if (advType === 'video') this.film.start(content)
    const userData = JSON.stringify(content)
    if (advType === 'banner') {
      // The panel must be there before the advert's content comes.
      this.nativeAdverts.delete(content.advName)
      if (this.panelNativeBanner) gameLink.openPanel(this.panelNativeBanner, { userData: content }, true)
      else Logger.warn('mgrAdv._openBannerNativeAdv 找不到panelNativeBanner.')
    }
    if (this.isNoAds) {
      Timer.callLater(0.1, () => this.onAdvShowResult_V6({ code: 1, userData, msg: 'no ads.' }))
      return
    }
    if (speaksV5()) SDKBridge.sendToSdk('/adv/openAdv', { advId, type: advType, userData })
    else SDKBridge.sendToSdk('/c/openAdv', { advId, userData, tag })
    if (GameGlobal.H5_TEST || simulated.adverts) simulateAdvert(row, userData, this)
  }

  private static onFilmLost(content: AdvUserData): void {
    this.endAdvert(this.getAdvDb(content.advName)!)
    GameGlobal.sendMsg('ADV_SHOW_FAIL', content)
  }

  private static endAdvert(row: AdvRow): void {
    if (row.pauseSound && this.bSoundPaused) {
      this.bSoundPaused = false
      mgrSound.resumeSound()
    }
    if (row.advType !== 'video') return
    gameLink.holdTouches(false)
    GameGlobal.sendMsg('SDK_VIDEO_VISIBLE', false)
  }

  static closeAdv(advName: string): void {
    const row = this.getAdvDb(advName)
    if (!row) return
    Logger.log('mgrAdv.closeAdv', advName)
    this.nativeAdverts.delete(advName)
    if (row.advType === 'banner') GameGlobal.sendMsg('ADV_CLOSE_NATIVE_BANNER')
    if (speaksV5()) Logger.warn('关闭广告未接入..')
    else SDKBridge.sendToSdk('/c/closeAdv', { advId: row.advId, userData: JSON.stringify({ advName }) })
  }

  static closeNativeAdv(advName: string, byUser: boolean): void {
    const advId = this.getAdvDb(advName)?.advId
    if (!advId) return
    const closeType = byUser ? 1 : 0
    SDKBridge.sendToSdk('/c/closeNativeAdv', { advId, closeType, userData: JSON.stringify({ advName }) })
  }

  static onNativeAdvClick(advName: string, userData: AdvUserData): void {
    const row = this.getAdvDb(advName)
    if (!row) return
    userData.bClick = true
    const request = { advId: row.advId, userData: JSON.stringify(userData), tag: row.tag ?? '' }
    SDKBridge.sendToSdk('/c/clickNativeAdv', request)
    if (GameGlobal.H5_TEST || simulated.adverts) simulateNativeClick(request.userData, this)
  }

  /** Content that came for a placement before its view could hear of it. */
  static getNativeAdvert(advName: string): NativeAdvert | undefined {
    return this.nativeAdverts.get(advName)
  }

  static statisVideoShow(advName: string): void {
    const tag = this.getAdvDb(advName)?.tag
    if (tag) mgrStatistics.statisVideoPointEvent(tag, 1)
  }

  static statisVideoClick(advName: string): void {
    const tag = this.getAdvDb(advName)?.tag
    if (tag) mgrStatistics.statisVideoPointEvent(tag, 2)
  }

  // ---- results

  static onAdvShowResult_V6({ code, msg, userData, isReplaced, isLate }: AdvResult): void {
    const content = this.readUserData(userData)
    if (!content || isReplaced) return
    const isSeen = String(code) === '1'
    if (!isSeen && String(code) !== '0') return console.log('广告未知code:', code)
    const isFilm = this.getAdvDb(content.advName)!.advType === 'video'
    if (isLate) GameGlobal.sendMsg(runtimeMsg(CLOSE_REPLAY))
    else if (isFilm && !this.film.takesResult(content, isSeen))
      return Logger.log('mgrAdv: nobody waits for this film', userData)
    if (isSeen) this.onAdvSuc(content)
    else this.onAdvFail(content, msg)
  }

  /** Its other codes tell of steps on the way. */
  private static onAdvShowResult_V5({ code, message, userData }: AdvResult & { message?: string }): void {
    if (String(code) === '5') this.clickAdvResult_V6({ code: 1, userData })
    else if (['0', '1'].includes(String(code))) this.onAdvShowResult_V6({ code, msg: message, userData })
  }

  static onAdvSuc(userData: AdvUserData): void {
    const { advName } = userData
    const row = this.getAdvDb(advName)!
    this.endAdvert(row)
    this.addCount(advName)
    if (row.advType === 'video') {
      this.justShown.add(row.advType)
      gameLink.commitGoal(GoalAction.VIDEO_SHOW_SUC, 1, advName)
    }
    GameGlobal.sendMsg('ADV_SHOW_SUC', userData)
    Logger.log('广告弹出成功:', advName)
  }

  static onAdvFail(userData: AdvUserData, message?: string): void {
    const { advName } = userData
    const row = this.getAdvDb(advName)!
    const isVideo = row.advType === 'video'
    this.endAdvert(row)
    if (isVideo && cop.b_ad_video_replay_prompt === 1) this.offerReplay(userData)
    GameGlobal.sendMsg('ADV_SHOW_FAIL', userData)
    if (isVideo && message) GameGlobal.sendMsg('UI_SHOW_TIP', mgrI18n.getText('prompts.21'))
    Logger.log('广告弹出失败:', advName)
  }

  private static offerReplay({ advName, params }: AdvUserData): void {
    gameLink.openPanel('PanelDialog', {
      desc: mgrI18n.getText('prompts.1'),
      title: mgrI18n.getText('prompts.2'),
      confirmText: mgrI18n.getText('prompts.3'),
      cancelText: mgrI18n.getText('prompts.4'),
      closeMsg: CLOSE_REPLAY,
      confirm: () => this.dispatchAdv(advName, params, true, true),
      cancel: () => {},
    })
  }

  /** The channel has no advert of its own to show, but content for one that the game lays out. */
  static openNativeAdvResult({ code, msg, userData, nativeData }: AdvResult): void {
    Logger.log('mgrAdv:openNativeAdvResult code:', code)
    if (String(code) !== '1') {
      Logger.log('打开原生广告失败:', msg)
      return
    }
    const content = this.readUserData(userData)
    if (!content || !nativeData) {
      Logger.error('mgrAdv.openNativeAdvResult userData数据异常')
      return
    }
    const advert: NativeAdvert = { nativeData, userData: content }
    if (this.getAdvDb(content.advName)!.advType !== 'interstitial') {
      this.nativeAdverts.set(content.advName, advert)
      GameGlobal.sendMsg('NATIVE_ADV_LOADED', advert)
    } else if (this.panelNativeAdv) gameLink.openPanel(this.panelNativeAdv, advert, true)
    else Logger.warn('mgrAdv._openInstNativeAdv 找不到panelNativeAdv.')
  }

  static clickAdvResult_V6({ code, userData }: AdvResult): void {
    const content = this.readUserData(userData)
    if (content && String(code) === '1') GameGlobal.sendMsg('ADV_CLICK_SUC', content)
  }

  static onAdvVoidCount_V6(result?: Record<string, unknown>): void {
    if (result) {
      const { video, interstitial, banner, native } = result
      for (const [type, has] of Object.entries({ video, interstitial, banner, embedded: native })) {
        this.advCnf[type]!.enable = Boolean(has)
      }
    }
    GameGlobal.sendMsg('SDK_COP_CHANGED')
  }

  /** Nothing for a result that belongs to no placement, as that of the floating icon. */
  private static readUserData(text: string | undefined): AdvUserData | undefined {
    try {
      const content = JSON.parse(text || '{}') as AdvUserData
      if (this.hasAdv(content.advName)) return content
    } catch (error) {
      Logger.warn('mgrAdv: unreadable userData', text, error)
    }
    Logger.log('mgrAdv: result without a placement', text)
    return undefined
  }
}

function refuse(reason: string, advName: string): false {
  Logger.log(reason, advName)
  return false
}
