import { CrashReporter } from '../core/CrashReporter'
import { FileRecord } from '../core/FileRecord'
import { GameGlobal } from '../core/GameGlobal'
import { Logger } from '../core/Logger'
import { cop } from '../data/config/cop'
import { isDesktopBrowser } from '../engine/host/page'
import { SDKBridge } from './SDKBridge'

type Value = string | number | undefined

const ONCE_KEY = 'key_statistics'

/** The game's statistics: every call sends one short list of texts, whose first names the action. */
export class mgrStatistics {
  static enable = true
  /** Event ids that were sent once and for all. */
  private static onceEvents: Record<string, 1> = {}
  /** How often each list was sent, for developers. */
  private static sentCounts: Record<string, number> = {}

  static init(): void {
    mgrStatistics.onceEvents = FileRecord.getData(ONCE_KEY) ?? {}
    CrashReporter.send = mgrStatistics.statisLog
  }

  static saveData(): void {
    FileRecord.setData(ONCE_KEY, mgrStatistics.onceEvents)
  }

  static statisOnStageStart(stageName: Value, extra: Value = 0): void {
    Logger.log('mgrSdk:statisOnStageStart(stageName)', stageName, extra)
    mgrStatistics.postStatvane(['levelStart', `${stageName}`, `${extra}`])
  }

  static statisOnStageEnd(stageName: Value, result: Value = 0, extra: Value = 0): void {
    Logger.log('mgrSdk:statisOnStageEnd(stageName)', stageName, result, extra)
    mgrStatistics.postStatvane(['levelComplete', `${stageName}`, `${result}`, `${extra}`, '0', '0', '0', '0', '0'])
  }

  static statisOnAddItemAmount(itemId: Value, amount: Value, reason?: Value): void {
    mgrStatistics.postCoinChange(itemId, '1', amount, reason)
  }

  static statisOnSubItemAmount(itemId: Value, amount: Value, reason?: Value): void {
    mgrStatistics.postCoinChange(itemId, '0', amount, reason)
  }

  static statisOnItemBought(goodsName: Value, count: number, extra: Value = 0): void {
    if (GameGlobal.isGuiding) return
    mgrStatistics.postStatvane(['itemBuy', `${goodsName}`, `${Math.abs(count)}`, `${extra}`])
  }

  static statisOnBuyAction(reason: Value, goodsName: Value, result: Value): void {
    if (GameGlobal.isGuiding) return
    mgrStatistics.postStatvane(['buyAction', `${reason}`, `${goodsName}`, `${result}`])
  }

  static statisCommonEvent(eventId: Value, state: Value = 0, extra: Value = 0): void {
    mgrStatistics.postStatvane(['commonEvent', `${eventId}`, `${state}`, `${extra}`])
  }

  /** Once for each save record. */
  static statisCommonEventOnce(eventId: number | string): void {
    if (mgrStatistics.onceEvents[eventId]) return
    mgrStatistics.onceEvents[eventId] = 1
    mgrStatistics.saveData()
    mgrStatistics.statisCommonEvent(eventId)
  }

  /** State 1: an advert's button was shown, 2: it was tapped. */
  static statisVideoPointEvent(tag: string, state: Value): void {
    if (GameGlobal.isGuiding) return
    mgrStatistics.postStatvane(['videoPointEvent', tag, `${state}`])
  }

  static statisLog(this: void, eventId: Value, s1: string, s2 = '', s3 = '', s4 = ''): void {
    mgrStatistics.postStatvane(['commonEvent', `${eventId}`, '0', '0', '0', s1, s2, s3, s4])
  }

  static postStatvane(list: string[]): void {
    if (!mgrStatistics.enable) return
    if (GameGlobal.H5_TEST && isDesktopBrowser()) {
      const key = list.join('-')
      mgrStatistics.sentCounts[key] = (mgrStatistics.sentCounts[key] ?? 0) + 1
    }
    Logger.log('mgrSdk:postStatvane(data)', list)
    SDKBridge.sendToSdk('/c/postStatvane', list)
  }

  static logAllData(): void {
    const counts = Object.entries(mgrStatistics.sentCounts).sort(([a], [b]) => (a < b ? -1 : 1))
    Logger.debug('--- statistics start ---')
    Logger.debug(counts.map(([key, count]) => `[${key}] [${count}]`).join('\n'))
    Logger.debug('--- statistics end ---')
  }

  private static postCoinChange(itemId: Value, kind: '0' | '1', amount: Value, reason: Value): void {
    if (GameGlobal.isGuiding || !cop.b_open_statics_item) return
    mgrStatistics.postStatvane(['coinChange', `${itemId}`, kind, `${amount}`, `${reason}`])
  }
}
