/*
 * Builds records from game, payment, event and advert reports and gives them to the cache, which
 * stores and posts them. The init method has to run before anything is recorded, because loading
 * replaces the list in memory; it also starts the loop that saves and uploads, and listens on the
 * bus. The report methods here put their fields in a fixed order and end either in the queue or in
 * a direct upload. Start, pause and resume share one timestamp, from which the time played is
 * measured.
 */
import type { QXAdvItem } from '../adverts/QXAdvItem'
import { contribute } from '../checker/CheckerItem'
import { QXSdkConst } from '../QXSdkConst'
import type { QXSdkManager } from '../QXSdkManager'
import { QXSdkConfig } from '../settings/QXSdkConfig'
import { time } from '../tools/dates'
import { formatDate } from '../tools/format'
import { QXTimer } from '../tools/QXTimer'
import { clampf } from '../tools/values'
import { CommonEvents } from './CommonEvents'
import { StatisCache } from './StatisCache'
import { StatisCounters } from './StatisCounters'
import { statisItems } from './statisItems'

/** Pauses after less time than this, or after more than a day, say nothing about how long somebody has played. */
const SHORTEST_ONLINE = 5
const LONGEST_ONLINE = 86400

/**
 * Facts that take the place of what the advert item holds. Only a missing one falls back, so an
 * empty text counts as given.
 */
interface AdvFacts {
  channelName?: string
  advType?: string
  error?: string
  title?: string
  channelAdvId?: string
  seconds?: string
}

/** Turns what happens in the SDK and the game into statistics records. */
export class QXStatisManager extends CommonEvents {
  readonly cache = new StatisCache()
  readonly counters = new StatisCounters()
  /**
   * Set once per game start and repeated in the online-time records, so that both name the same
   * start.
   */
  private gameStartTimeFormattedStr = ''
  /** Seconds of the game start, the last resume or the last online-time record. */
  private gameLastResumeTime: number | undefined
  private gameStartSourceMsg = ''
  /**
   * Names of the work that has to end before the game start is reported; an empty set means ready.
   */
  private gameStartDataPreparationFlags = new Set<string>()
  /**
   * Built on first use and dropped when the configuration changes, so that the next point event
   * reads the new groups.
   */
  private pointEventCategories: Set<string> | undefined
  private readonly sdk: QXSdkManager

  constructor(sdk: QXSdkManager) {
    super(sdk.bus)
    this.sdk = sdk
  }

  init(): void {
    this.cache.load()
    this.showMode()
    // Stays unset until the first tick, so the loop's first upload comes a full span later. The
    // span is in milliseconds: 30000 means 30 seconds.
    let lastUpload: number | undefined
    QXTimer.callLoop(0.1, () => {
      // Runs on each tick, before the check of the span, so records that come between two ticks
      // share one write.
      this.cache.saveChanges()
      lastUpload ??= time()
      if (time() - lastUpload < QXSdkConfig.getConfig().i_sdk_statvane_upload_span / 1000) return
      // Set whatever becomes of the upload, so after a failed batch this loop waits a full span
      // before it tries again.
      lastUpload = time()
      this.cache.tryUploadToServer()
    })

    const { bus } = this.sdk
    bus.addListener(QXSdkConst.CMD_SDK_ON_GAME_START, QXSdkConst.PRIORITY_NONE, () => this.onGameStart())
    bus.addListener(QXSdkConst.CMD_SDK_ON_GAME_PAUSE, QXSdkConst.PRIORITY_NONE, () => this.onGamePause())
    bus.addListener(QXSdkConst.CMD_SDK_ON_GAME_RESUME, QXSdkConst.PRIORITY_NONE, () => {
      this.gameLastResumeTime = time()
    })
    bus.addListener(QXSdkConst.CMD_SDK_ON_COP_CHANGED, QXSdkConst.PRIORITY_NONE, () => {
      this.pointEventCategories = undefined
    })
    // The items are built when the panel asks for them, not at the start.
    bus.addListener(QXSdkConst.CMD_SDK_COLLECTION_MODULE_CHECKER_CONFIG, 9, (event) =>
      contribute(event, statisItems(this, this.sdk.moduleCheckerManager)),
    )
  }

  /** The `typeid` of a table's records. */
  typeOf(table: string): string {
    return `${QXSdkConfig.getConfig().s_sdk_statvane_server_type_id}-${table}`
  }

  /** Keeps one record for the next batch, unless statistics or its table are switched off. Never stops its caller. */
  _report(typeid: string, fields: unknown[]): void {
    try {
      const closed = listOf('s_sdk_statvane_close_table_type_ids')
      // The setting lists bare tables while typeid carries the server's prefix, so each entry gets
      // the prefix first: with the prefix 1001, an entry 9 closes 1001-9.
      if (closed.some((table) => this.typeOf(table) === typeid)) {
        console.log('QXStatisManager._report table closed:', typeid)
        return
      }
      if (QXSdkConfig.getConfig().i_sdk_statvane_mode) this.cache.add(typeid, fields)
    } catch (error) {
      console.error('QXStatisManager._report', typeid, error)
    }
  }

  /**
   * Saved at once, so the choice outlives a restart. Records that are already cached keep the
   * table they got when they were added.
   */
  setPostStatvaneMode(mode: number): void {
    this.cache.postStatvaneTestMode = mode
    this.cache.save()
    this.showMode()
  }

  // --- start of the game and time played

  addPreparationFlag(name: string): void {
    // The flags are a set, not a counter: a name added twice is cleared by a single removal.
    this.gameStartDataPreparationFlags.add(name)
  }

  removePreparationFlag(name: string): void {
    this.gameStartDataPreparationFlags.delete(name)
  }

  getPreparationFlags(): string[] {
    return [...this.gameStartDataPreparationFlags]
  }

  isReady(): boolean {
    return this.gameStartDataPreparationFlags.size === 0
  }

  setGameStartSourceMsg(text: string): void {
    this.gameStartSourceMsg = text
  }

  reportGameStart(): void {
    const settings = QXSdkConfig.getConfig()
    // The service gets no field names, only places, so the empty texts must stay to keep the later
    // fields where they are.
    this._report(this.typeOf(QXSdkConst.STATIS_TYPE_BASE_INFO), [
      this.gameStartTimeFormattedStr,
      this.sdk.channelInfo.uuid,
      '',
      '',
      '',
      settings.s_game_name,
      settings.s_sdk_cop_game_id,
      this.sdk.channelInfo.appName,
      settings.s_sdk_cop_channel_id,
      settings.s_sdk_cop_version,
      '',
      'gameStart',
      '',
      settings.s_sdk_version,
      '',
      this.gameStartSourceMsg,
    ])
  }

  reportOnlineTime(seconds: number): void {
    const fields = [...this.who(), this.gameStartTimeFormattedStr, seconds, ...this.versions()]
    this.uploadToServerRightNow(this.typeOf(QXSdkConst.STATIS_TYPE_ONLINE_TIME), fields)
  }

  // --- payments, remote configuration, events

  reportPayRequest(): void {
    this.reportPayResult('', '', 'requestPay')
  }

  /**
   * Amounts come in cents and are recorded as text with two decimals: 600 becomes 6.00.
   */
  reportPaySuccess(payChannel: string, cents: number): void {
    this.reportPayResult(payChannel, (cents / 100).toFixed(2), 'success')
  }

  reportPayCancel(payChannel: string, cents: number): void {
    this.reportPayResult(payChannel, (cents / 100).toFixed(2), 'cancel')
  }

  reportPayFail(payChannel: string, cents: number): void {
    this.reportPayResult(payChannel, (cents / 100).toFixed(2), 'failed')
  }

  reportPayResult(payChannel: string, amount: string, result: string): void {
    const fields = [...this.who(), this.sdk.channelInfo.channelName, payChannel, amount, result, ...this.versions()]
    this._report(this.typeOf(QXSdkConst.STATIS_TYPE_PAY_INFO), fields)
  }

  reportCopSuccess(): void {
    this.reportCopResult('success', '')
  }

  reportCopFail(error: string): void {
    // The service's tables know the word in this spelling.
    this.reportCopResult('filed', error)
  }

  private reportCopResult(result: string, error: string): void {
    const fields = [...this.who(), 'coprequest', result, ...this.versions(), error, '']
    this._report(this.typeOf(QXSdkConst.STATIS_TYPE_COP_REQUEST), fields)
  }

  reportUserEvent(fields: unknown[]): void {
    const record = [...this.who(), ...fields, ...this.versions(), this.sdk.channelInfo.channelName]
    this._report(this.typeOf(QXSdkConst.STATIS_TYPE_USER_EVENT), record)
  }

  /**
   * Ends with copChannelId, whereas reportUserEvent ends with channelName; the typeid comes
   * complete from the caller.
   */
  reportUserActionEvent(fields: unknown[], typeid: string): void {
    const record = [...this.who(), ...fields, ...this.versions(), this.sdk.channelInfo.copChannelId]
    this._report(typeid, record)
    // The counters know a table without its prefix, so 1001-9 is counted as 9; an id without a
    // dash is passed whole. The count rises whether or not _report kept the record.
    this.counters.countAction(typeid.slice(typeid.lastIndexOf('-') + 1), fields)
  }

  /** Ids are grouped by thousands; the settings say which groups are counted. */
  override reportPointEvent(eventId: unknown, param: unknown): void {
    // Unreadable values become 0 and the rest is held between 0 and 65535, so "abc" gives 0 and
    // 70000 gives 65535.
    const [id, state] = [eventId, param].map((value) => clampf(Number.parseInt(String(value)) || 0, 0, 65535))
    this.pointEventCategories ??= new Set(listOf('s_sdk_statvane_point_event_open_category_ids'))
    // Id 1005 belongs to group 1. The set holds texts, so the number has to be turned into one
    // before the lookup.
    if (!this.pointEventCategories.has(String(Math.floor(id! / 1000)))) return
    // These records carry neither the time nor the versions, unlike those built from who() and
    // versions().
    const fields = [this.shortUserId(), QXSdkConfig.getConfig().s_sdk_cop_channel_id, id, state]
    this._report(this.typeOf(QXSdkConst.STATIS_TYPE_POINT_EVENT), fields)
    this.counters.countPoint(id!, state!)
  }

  reportJumpGame(a: unknown, b: unknown, c: unknown, d: unknown, iconId: string): void {
    const settings = QXSdkConfig.getConfig()
    // Only the part before the first underscore is looked up: 12_3 is recorded when the setting
    // lists 12.
    if (listOf('s_sdk_jump_game_statis_game_indexes').includes(iconId.split('_')[0]!)) {
      this._report(settings.s_sdk_statvane_server_jump_game_type_id, [a, b, c, d, iconId])
    } else {
      console.log('QXStatisManager.reportJumpGame not recorded:', iconId)
    }
  }

  // --- adverts

  reportAdvTotalRequest(item: QXAdvItem): void {
    // The blanks are given on purpose: without them the record would name whatever channel and
    // title the item last stored.
    this.reportAdvInfo(item, 'totalAdvRequest', { channelName: '', advType: item.advType, title: '', channelAdvId: '' })
  }

  reportAdvBranchRequest(item: QXAdvItem, channelName: string, channelAdvId: string): void {
    // Kept on the item, so that the later success, click, failure and hide reports name this
    // channel without being told.
    item.statisChannelName = channelName
    item.statisSdkAdvId = channelAdvId
    this.reportAdvInfo(item, 'branchAdvRequest', { title: '' })
  }

  reportAdvSuccess(item: QXAdvItem, title?: string): void {
    // A call without a title leaves the earlier one in place, and a new one stays for later
    // reports such as clicks.
    if (title) item.statisNativeAdTitle = title
    this.reportAdvInfo(item, 'success')
  }

  reportAdvClicked(item: QXAdvItem): void {
    this.reportAdvInfo(item, 'clicked')
  }

  reportAdvFail(item: QXAdvItem, error: string): void {
    this.reportAdvInfo(item, 'failed', { error })
  }

  /** How long a banner was shown; sent at once, for the game may be about to end. */
  reportAdvClose(item: QXAdvItem, seconds: number): void {
    this.reportAdvInfo(item, 'hide', { seconds: String(seconds) })
  }

  /**
   * The one place where advert records are put together, so a change of order here touches every
   * advert report. The title is cut to its first six characters.
   */
  reportAdvInfo(item: QXAdvItem, result: string, facts: AdvFacts = {}): void {
    const fields = [
      ...this.who(),
      facts.channelName ?? item.statisChannelName,
      facts.advType ?? item.showAdvType,
      result,
      facts.error ?? '',
      ...this.versions(),
      item.advGroupId,
      item.advId,
      item.tag,
      String(facts.title ?? item.statisNativeAdTitle).slice(0, 6),
      facts.channelAdvId ?? item.statisSdkAdvId,
      facts.seconds ?? '',
    ]
    const typeid = this.typeOf(QXSdkConst.STATIS_TYPE_ADV_INFO)
    if (result === 'hide') this.uploadToServerRightNow(typeid, fields)
    else this._report(typeid, fields)
  }

  // --- inner parts

  /** The fields that most records begin with. */
  private who(): string[] {
    // Three places, the last one kept empty. Adding or removing one shifts all the fields behind
    // it in each table that uses this.
    return [now(), this.sdk.channelInfo.uuid, '']
  }

  private versions(): string[] {
    const settings = QXSdkConfig.getConfig()
    return [settings.s_sdk_cop_version, settings.s_sdk_version]
  }

  /** The random part of an SDK user id without its first two letters; any other id stays whole. */
  private shortUserId(): string {
    const id = this.sdk.channelInfo._sdkUserId
    // The id 1_abcdefghijklmnopqrstuv_0 has a middle part of 22 characters and gives
    // cdefghijklmnopqrstuv. A middle part of any other length leaves the whole id.
    const middle = /^\d+_(.*)_\d+$/.exec(id)?.[1]
    return middle?.length === 22 ? middle.slice(2) : id
  }

  /**
   * Looks only at the mode; the list of closed tables is read in _report and does not apply here.
   */
  private uploadToServerRightNow(typeid: string, fields: unknown[]): void {
    if (QXSdkConfig.getConfig().i_sdk_statvane_mode) this.cache.uploadToServerRightNow(typeid, fields)
  }

  /**
   * Called from init as well, because the mode may have been restored from storage.
   */
  private showMode(): void {
    const checker = this.sdk.moduleCheckerManager
    if (this.cache.postStatvaneTestMode) checker.addDebugInfo('postStatvaneTestModeInfo', '数据上传已开启测试模式')
    else checker.removeDebugInfo('postStatvaneTestModeInfo')
  }

  private onGameStart(): void {
    // Taken before any waiting, so the record names the real start even when it is sent seconds
    // later.
    this.gameStartTimeFormattedStr = now()
    this.gameLastResumeTime = time()
    const report = () => {
      this.reportGameStart()
      // Tries to send the start record now instead of leaving it to the loop's next span.
      this.cache.tryUploadToServer()
    }
    if (this.isReady()) return report()
    const limit = QXSdkConfig.getConfig().i_game_start_ready_timeout / 1000
    // Looks again at short intervals until the last flag is gone or the time is up. With a timeout
    // of 5000 it gives up after 5 seconds and reports all the same, after logging the flags still
    // open.
    QXTimer.callLoop(1 / 60, (timer) => {
      if (!this.isReady() && timer.usedTime < limit) return
      // Without this the loop would go on and report the start again on each later tick.
      timer.stop()
      if (!this.isReady()) console.log('QXStatisManager game start without:', this.getPreparationFlags().join(','))
      report()
    })
  }

  private onGamePause(): void {
    // The game may not come back from a pause, so waiting records are written before any of the
    // early returns below.
    this.cache.saveChanges()
    if (this.gameLastResumeTime === undefined) {
      console.warn('QXStatisManager paused before the game start')
      return
    }
    const seconds = time() - this.gameLastResumeTime
    // Exactly 5 seconds is still too short, while exactly a day still counts. The timestamp stays
    // as it is when a pause is skipped.
    if (seconds <= SHORTEST_ONLINE || seconds > LONGEST_ONLINE) return
    // Moved forward so that a second pause without a resume in between does not count the same
    // seconds twice.
    this.gameLastResumeTime = time()
    this.reportOnlineTime(Math.floor(seconds))
    const event = QXSdkConfig.getConfig().s_sdk_miniplay_user_play_game_time_event_id
    this.sdk.bus.dispatch(QXSdkConst.CMD_SDK_CHANNEL_STATVANE_POST, [event, Math.floor(seconds)])
  }
}

/** A setting that lists ids. A remote configuration may send a single one as a number. */
function listOf(setting: string): string[] {
  // The entries stay texts and are not trimmed: "1; 2" gives a second entry with a leading space,
  // which matches no id.
  return String(QXSdkConfig.get(setting) ?? '').split(';')
}

function now(): string {
  return formatDate(new Date(), 'yyyy-MM-dd HH:mm:ss')
}
