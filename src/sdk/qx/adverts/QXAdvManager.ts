/*
 * Runs each advert request from the game's command to its answer. An open command passes the
 * cool-down and the daily limit, becomes an item, and goes out on the bus with a time-out running;
 * the module's reports on that item then decide success or failure. The item carries the state of
 * its request, while the map of latest items decides whose reports still count. Successes feed the
 * counts that later requests are checked against, and init must run first, as it loads those
 * counts and adds the listeners.
 */
import type { QXEvent } from '../bus/QXEvent'
import { contribute } from '../checker/CheckerItem'
import { QXAdvLifeCycle, advEventNames } from '../QXAdvLifeCycle'
import type { AdvEvent } from '../QXAdvLifeCycle'
import { QXSdkConst } from '../QXSdkConst'
import type { QXSdkManager } from '../QXSdkManager'
import { QXSdkConfig } from '../settings/QXSdkConfig'
import { loadRecord, saveRecord } from '../storage/record'
import { isOneDay, time } from '../tools/dates'
import { advItems } from './advItems'
import { getAdvCommands, getAdvTypeCd, getAdvTypeDailyLimit, searchAdvTypeByAdvId } from './advTypes'
import type { AdvCommands } from './advTypes'
import { QXAdvItem } from './QXAdvItem'

const OWNER = 'QXAdvManager'
const { ready, show, clicked, close, failed, timeout } = QXAdvLifeCycle

/**
 * Stands between the game's advert commands and a channel module that shows adverts: it checks cool-downs and daily
 * limits, asks the module to show, and turns what the module reports into one answer for each request. A channel module
 * that answers the advert commands itself, as the demo does, leaves nothing to do here.
 */
export class QXAdvManager {
  /** Seconds of the last successful answer, by advert type. */
  readonly advTypeLastTriggerTimeLog: Record<string, number> = {}
  /**
   * Counts by the type asked for; saved together with the refresh time, since one means nothing
   * without the other.
   */
  advTypeDailyCountLog: Record<string, number> = {}
  private advTypeDailyRefreshTime = 0
  /** The latest request for each advert id; it stays after its answer, for closing and late clicks. */
  private playingAdvItems = new Map<string, QXAdvItem>()
  /**
   * Stays true through a pause, so that each stretch in the foreground is reported; closing by the
   * game clears it.
   */
  private bannerIsShowing = false
  /**
   * Start of the present stretch in seconds, moved forward at each resume.
   */
  private bannerStartShowTime = 0
  private currentShowBannerAdvItem: QXAdvItem | undefined
  private sdkInitTime = 0
  private isFirstPlayVideo = true
  private readonly sdk: QXSdkManager

  constructor(sdk: QXSdkManager) {
    this.sdk = sdk
  }

  init(): void {
    const record = loadRecord(OWNER)
    this.advTypeDailyCountLog = (record.advTypeDailyCountLog as Record<string, number> | undefined) ?? {}
    this.advTypeDailyRefreshTime = Number(record.advTypeDailyRefreshTime) || 0
    // Needs the loaded time and counts: a record of an earlier day is emptied here before any
    // limit is checked.
    this.tryDailyRefresh()
    this.sdkInitTime = time()

    const take = (command: string, handle: (data: any) => void) =>
      this.sdk.bus.addListener(command, QXSdkConst.PRIORITY_NONE, (event: QXEvent) => {
        // Listeners after this one don't get the command, so the game isn't answered twice.
        event.stopImmediatePropagation()
        handle(event.data)
      })
    take(QXSdkConst.CMD_OPEN_ADV, (data) => this.onOpenAdv(data))
    take(QXSdkConst.CMD_CLOSE_ADV, (data) => this.onCloseAdv(data))
    take(QXSdkConst.CMD_CLOSE_NATIVE_ADV, (data) => {
      const forward = (advItem: QXAdvItem) =>
        this.sdk.bus.dispatch(QXSdkConst.CMD_SDK_CLOSE_NATIVE_ADV, { advItem, closeType: data.closeType })
      this.passOn(data, forward, '关闭成功', QXSdkConst.CMD_CLOSE_NATIVE_ADV_RESULT)
    })
    take(QXSdkConst.CMD_CLICK_NATIVE_ADV, (data) => {
      const forward = (item: QXAdvItem) => this.sdk.bus.dispatch(QXSdkConst.CMD_SDK_CLICK_NATIVE_ADV, item)
      this.passOn(data, forward, '汇报成功', QXSdkConst.CMD_CLICK_NATIVE_ADV_RESULT)
    })

    // Unlike the commands above, these events go on to further listeners.
    const listen = (command: string, handle: (event: QXEvent) => void) =>
      this.sdk.bus.addListener(command, QXSdkConst.PRIORITY_NONE, handle)
    listen(QXSdkConst.CMD_SDK_ON_GAME_PAUSE, () => {
      if (this.bannerIsShowing) this.reportBannerTime()
    })
    listen(QXSdkConst.CMD_SDK_ON_GAME_RESUME, () => {
      this.bannerStartShowTime = time()
    })
    listen(QXSdkConst.CMD_SDK_COLLECTION_MODULE_CHECKER_CONFIG, (event) => contribute(event, advItems(this)))
  }

  // --- for the channel module

  onAdvReady(item: QXAdvItem, msg?: string): void {
    // Only logged on the item: neither kind of advert acts on it, and the time-out keeps running.
    this.onAdvLifeCycle(item, ready, msg)
  }

  onAdvShow(item: QXAdvItem, msg?: string, nativeTitle?: string): void {
    // Stored first, because the show event below may report the item to the statistics in the same
    // call.
    if (nativeTitle) item.statisNativeAdTitle = nativeTitle
    this.onAdvLifeCycle(item, show, msg)
  }

  onAdvClicked(item: QXAdvItem, msg?: string): void {
    this.onAdvLifeCycle(item, clicked, msg)
  }

  onAdvClose(item: QXAdvItem, msg?: string): void {
    this.onAdvLifeCycle(item, close, msg)
  }

  onAdvFailed(item: QXAdvItem, msg?: string): void {
    this.onAdvLifeCycle(item, failed, msg)
  }

  onAdvTimeout(item: QXAdvItem, msg?: string): void {
    this.onAdvLifeCycle(item, timeout, msg)
  }

  /** Asks again, for instance at another source after a failure. */
  showNextAdv(item: QXAdvItem, msg?: string): void {
    if (item.bOpenAdvResultResponsed) {
      console.log('QXAdvManager.showNextAdv already answered:', item.advId)
      return
    }
    // Without this, the events of the next attempt would be dropped as already handled.
    item.lifeCycleLog.clear()
    const commands = getAdvCommands(item.advType)
    if (commands) this.limitWait(item, commands)
    if (!commands || !this.sdk.bus.dispatch(commands.show, item)) this.onAdvFailed(item, msg)
  }

  /**
   * Ends a request: the first call for the latest item stops its timer, frees the advert id for a
   * new request and answers. Later calls send nothing, and only code 1 counts towards cool-down
   * and limit.
   */
  responseOpenAdvResult(code: number, msg: string | undefined, item: QXAdvItem, more?: object): void {
    if (!this.isLatest(item)) return
    item.stopTimeoutTimer()
    item.bRequesting = false
    if (item.bOpenAdvResultResponsed) {
      console.log('QXAdvManager.responseOpenAdvResult already answered:', item.advId)
      return
    }
    item.bOpenAdvResultResponsed = true
    if (code === 1) this.countSuccess(item)
    this.answer(QXSdkConst.CMD_OPEN_ADV_RESULT, code, msg || QXSdkConst.ADV_FAIL_TIP_NOAD, item, more)
  }

  /**
   * Has its own flag, so a click is still answered after the open result has gone out.
   */
  responseClickAdvResult(code: number, msg: string, item: QXAdvItem): void {
    if (!this.isLatest(item) || item.bClickAdvResultResponsed) return
    item.bClickAdvResultResponsed = true
    this.answer(QXSdkConst.CMD_CLICK_ADV_RESULT, code, msg, item)
  }

  // --- requests of the game

  private onOpenAdv(data: { advId: string; userData?: string; tag?: string }): void {
    this.tryDailyRefresh()
    const refuse = (msg: string) => this.answer(QXSdkConst.CMD_OPEN_ADV_RESULT, 0, msg, data)
    if (!searchAdvTypeByAdvId(data.advId)) return refuse('advType not found')
    const last = this.playingAdvItems.get(data.advId)
    // A picture's request ends when it is shown, so one that is still requesting after its show is
    // a video whose close was never reported.
    if (last?.bRequesting) {
      if (!last.lifeCycleLog.has(show)) return refuse('广告请求中，请勿重复请求')
      // Who asks for another one does not watch this one any more.
      this.failOpen(last, QXSdkConst.ADV_FAIL_TIP_NOAD, { isReplaced: true })
    }

    const item = new QXAdvItem(data.advId, data.userData, data.tag)
    // Stored before the checks, because even a refusal is answered only for the latest item.
    this.playingAdvItems.set(item.advId, item)
    this.sdk.statisManager.reportAdvTotalRequest(item)

    const refusal = this.findRefusal(item.advType)
    if (refusal) return this.responseOpenAdvResult(0, refusal, item)
    this.requestShow(item)
    if (item.advType === 'video') this.reportVideoRequest(item)
  }

  private findRefusal(type: string): string | undefined {
    const cd = getAdvTypeCd(type) / 1000
    // With a setting of 10000, a request 6 s after the last success is refused and one after 10.5
    // s passes. A type without a success since loading counts from 0 and passes.
    if (cd > 0 && time() - (this.advTypeLastTriggerTimeLog[type] ?? 0) <= cd) {
      return `${QXSdkConst.ADV_FAIL_TIP_BUSY} ${QXSdkConst.ADV_ERR_CODE_ADV_TYPE_CD}`
    }
    const limit = getAdvTypeDailyLimit(type)
    // A limit of 2 lets two successes through and refuses the next request; 0 switches the check
    // off.
    if (limit > 0 && (this.advTypeDailyCountLog[type] ?? 0) >= limit) {
      return `${QXSdkConst.ADV_FAIL_TIP_NOAD} ${QXSdkConst.ADV_ERR_CODE_ADV_TYPE_DAILY_LIMIT}`
    }
    return undefined
  }

  private requestShow(item: QXAdvItem): void {
    const commands = getAdvCommands(item.advType)
    if (!commands) return this.responseOpenAdvResult(0, 'unknown advType', item)
    // The timer starts before the commands go out: a module may answer during the dispatch, and
    // that answer must find a timer to stop.
    this.limitWait(item, commands)
    this.sdk.bus.dispatch(commands.prepare, item)
    // The prepare command may go unheard, but without a listener for show nobody would ever
    // report, so the request fails at once.
    if (!this.sdk.bus.dispatch(commands.show, item)) this.responseOpenAdvResult(0, '无模块响应', item)
  }

  /** Gives the channel module the whole time of the advert's type, and then takes the request back. */
  private limitWait(item: QXAdvItem, { timeout: setting, close: takeBack }: AdvCommands): void {
    // The item keeps a timer it already has, so a retry gets its full time only if the old one is
    // removed first.
    item.stopTimeoutTimer()
    item.startimeoutTimer(QXSdkConfig.getConfig()[setting] / 1000, () => {
      // The failure is answered before the module is told to close, so the game's answer doesn't
      // depend on how the module reacts.
      this.onAdvTimeout(item)
      this.sdk.bus.dispatch(takeBack, item)
    })
  }

  /** For the channel's own statistics: how soon the first video is asked for, and every request. */
  private reportVideoRequest(item: QXAdvItem): void {
    const settings = QXSdkConfig.getConfig()
    const post = (list: unknown[]) => this.sdk.bus.dispatch(QXSdkConst.CMD_SDK_CHANNEL_STATVANE_POST, list)
    const seconds = Math.floor(time() - this.sdkInitTime)
    const limit = settings.t_sdk_miniplay_game_adv_point_first_click_event_report_time_limit
    // With a limit of 30, a first request 12.7 s after init posts "12", while one at 45 s posts no
    // first-click event.
    if (this.isFirstPlayVideo && seconds < limit) {
      post([settings.s_sdk_miniplay_game_adv_point_first_click_event_id, item.tag, String(seconds)])
    }
    // Cleared even when the limit had passed, so a later video is never posted as the first.
    this.isFirstPlayVideo = false
    post([settings.s_sdk_miniplay_game_click_video_event_id, item.tag])
  }

  private onCloseAdv(data: { advId: string; userData?: string }): void {
    const forward = (item: QXAdvItem) => {
      const command = getAdvCommands(item.advType)?.close
      if (command) this.sdk.bus.dispatch(command, item)
      else console.log('QXAdvManager.onCloseAdv unknown advType:', item.advType)
      // The flag keeps a second close of the same banner from reporting its time again.
      if (item.advType !== 'banner' || !this.bannerIsShowing) return
      this.bannerIsShowing = false
      this.reportBannerTime()
    }
    this.passOn(data, forward, '关闭成功', QXSdkConst.CMD_CLOSE_ADV_RESULT)
  }

  private passOn(
    data: { advId: string; userData?: string },
    forward: (item: QXAdvItem) => void,
    msg: string,
    resultCommand: string,
  ): void {
    // Items stay in the map after their answer, so a finished advert can still be closed. Code 1
    // means that the id was requested before, not that the module confirmed anything.
    const item = this.playingAdvItems.get(data.advId)
    if (item) forward(item)
    this.answer(resultCommand, item ? 1 : 0, item ? msg : 'adv not found!', data)
  }

  // --- what the channel module reports

  private onAdvLifeCycle(item: QXAdvItem, event: AdvEvent, msg?: string): void {
    if (item.lifeCycleLog.has(event)) {
      console.log('QXAdvManager.onAdvLifeCycle already handled:', item.advId, advEventNames[event])
      return
    }
    // Logged before it is handled, as the video handling reads the log and a repeat from within
    // the handling must be ignored.
    item.lifeCycleLog.add(event)
    if (event === failed || event === timeout) this.failOpen(item, msg || QXSdkConst.ADV_FAIL_TIP_NOAD)
    else if (item.showAdvType === 'video') this.onVideoEvent(item, event, msg)
    else this.onPictureEvent(item, event, msg)
  }

  /** A video rewards when it is clicked, or closed after it was shown; it may run longer than the time-out. */
  private onVideoEvent(item: QXAdvItem, event: AdvEvent, msg?: string): void {
    // The request itself stays open here; only a click, a close, a failure or a replacement
    // answers it.
    if (event === show) item.stopTimeoutTimer()
    if (event === clicked) {
      this.responseClickAdvResult(1, msg || '点击成功', item)
      this.succeedOpen(item, msg || '播放完成')
    }
    if (event === close) {
      if (item.lifeCycleLog.has(show)) this.succeedOpen(item, msg || '播放完成')
      else this.failOpen(item, msg || '未播放完成')
    }
  }

  /**
   * Pictures succeed as soon as they are shown, so a close reported by the module changes nothing
   * here.
   */
  private onPictureEvent(item: QXAdvItem, event: AdvEvent, msg?: string): void {
    if (event === show) {
      this.succeedOpen(item, msg || '播放成功')
      if (item.showAdvType !== 'banner') return
      this.bannerIsShowing = true
      this.bannerStartShowTime = time()
      this.currentShowBannerAdvItem = item
    }
    if (event === clicked) {
      this.responseClickAdvResult(1, msg || '点击成功', item)
      this.sdk.statisManager.reportAdvClicked(item)
    }
  }

  private succeedOpen(item: QXAdvItem, msg: string): void {
    // The late case comes first, because the normal way would drop the result: the time-out has
    // already answered the request.
    if (!this.payLateFilm(item, msg)) this.responseOpenAdvResult(1, msg, item)
    this.sdk.statisManager.reportAdvSuccess(item)
  }

  /** A film that began after its time-out and was seen to its end is paid for, whatever was asked for meanwhile. */
  private payLateFilm(item: QXAdvItem, msg: string): boolean {
    const { lifeCycleLog, showAdvType } = item
    // Deleting the time-out entry both tests for it and makes the payment happen once. Say the
    // time-out answered 0 and the film is then shown and closed: the close sends code 1 with
    // isLate, and a further success takes the normal way and is dropped.
    if (showAdvType !== 'video' || lifeCycleLog.has(failed) || !lifeCycleLog.delete(timeout)) return false
    // The normal answer does this counting, and it is bypassed here.
    this.countSuccess(item)
    this.answer(QXSdkConst.CMD_OPEN_ADV_RESULT, 1, msg, item, { isLate: true })
    return true
  }

  private countSuccess({ advType }: QXAdvItem): void {
    // Kept in memory only, so cool-downs start afresh after a reload while the daily counts
    // survive.
    this.advTypeLastTriggerTimeLog[advType] = time()
    this.advTypeDailyCountLog[advType] = (this.advTypeDailyCountLog[advType] ?? 0) + 1
    this.saveRecord()
  }

  private failOpen(item: QXAdvItem, msg: string, more?: object): void {
    this.responseOpenAdvResult(0, msg, item, more)
    this.sdk.statisManager.reportAdvFail(item, msg)
  }

  // --- inner parts

  private isLatest(item: QXAdvItem): boolean {
    // Compares the objects and not the ids, because a newer request for the same advert has the
    // same id.
    if (this.playingAdvItems.get(item.advId) === item) return true
    console.warn('QXAdvManager: late event of a replaced request:', item.advId, item.serialId)
    return false
  }

  private answer(
    command: string,
    code: number,
    msg: string,
    to: { advId: string; userData?: string },
    more?: object,
  ): void {
    // Takes an item or the game's own data, so refusals without an item work too. An undefined
    // userData disappears from the JSON text.
    this.sdk.response(command, { code, msg, advId: to.advId, userData: to.userData, ...more })
  }

  private reportBannerTime(): void {
    const seconds = Math.round(time() - this.bannerStartShowTime)
    // Both callers check bannerIsShowing first, and that flag is set together with the item.
    this.sdk.statisManager.reportAdvClose(this.currentShowBannerAdvItem!, seconds)
  }

  /**
   * Runs at init and at each open request, so a session that lasts past midnight gets its new
   * allowance with the next request.
   */
  private tryDailyRefresh(): void {
    if (isOneDay(this.advTypeDailyRefreshTime, time())) return
    this.advTypeDailyCountLog = {}
    this.advTypeDailyRefreshTime = time()
    this.saveRecord()
  }

  private saveRecord(): void {
    const { advTypeDailyCountLog, advTypeDailyRefreshTime } = this
    saveRecord(OWNER, { advTypeDailyCountLog, advTypeDailyRefreshTime })
  }
}
