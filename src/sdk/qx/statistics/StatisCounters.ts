/*
 * Tallies point events and user actions in plain objects in memory. Point events are nested by id
 * and parameter; for an action, the table selects the log, and certain places of the caller's
 * fields form the key. This class never clears a log, so the counts grow throughout the run.
 */
import { QXSdkConst } from '../QXSdkConst'

/** What the run has recorded so far, for the debug panel only. */
export class StatisCounters {
  /** Event id to parameter to count. */
  pointEventLog: Record<number, Record<number, number>> = {}
  commonEventLog: Record<string, number> = {}
  levelStartLog: Record<string, number> = {}
  videoPointLog: Record<string, number> = {}
  buyActionLog: Record<string, number> = {}
  levelCompletetLog: Record<string, { count: number; playTime: number }> = {}
  coinChangeLog: Record<string, { count: number; changeCount: number }> = {}

  countPoint(eventId: number, param: number): void {
    const counts = (this.pointEventLog[eventId] ??= {})
    counts[param] = (counts[param] ?? 0) + 1
  }

  /** Counts a user action by its table; the fields are the caller's own. */
  countAction(table: string, fields: unknown[]): void {
    // Joins the fields at the given places: level 7501 with result 2 gives 7501-2. A missing field
    // leaves its place empty.
    const key = (...places: number[]) => places.map((place) => fields[place]).join('-')
    if (table === QXSdkConst.STATIS_TYPE_COMMON_EVENT) addOne(this.commonEventLog, key(0, 1))
    if (table === QXSdkConst.STATIS_TYPE_LEVEL_START_EVENT) addOne(this.levelStartLog, key(0))
    if (table === QXSdkConst.STATIS_TYPE_VIDEO_POINT_EVENT) addOne(this.videoPointLog, key(0, 1))
    if (table === QXSdkConst.STATIS_TYPE_BUY_ACTION) addOne(this.buyActionLog, key(0, 1, 2))
    if (table === QXSdkConst.STATIS_TYPE_LEVEL_COMPLETE_EVENT) {
      const entry = (this.levelCompletetLog[key(0, 1)] ??= { count: 0, playTime: 0 })
      entry.count++
      // The play time is taken from the end, so fields added in the middle do not disturb it.
      entry.playTime += whole(fields.at(-1))
    }
    if (table === QXSdkConst.STATIS_TYPE_COIN_CHANGE_EVENT) {
      // The amount at place 2 stays out of the key so that like changes add up: 1001, 1, 5, 3
      // counts under 1001-1-3 and adds 5.
      const entry = (this.coinChangeLog[key(0, 1, 3)] ??= { count: 0, changeCount: 0 })
      entry.count++
      entry.changeCount += whole(fields[2])
    }
  }
}

function addOne(log: Record<string, number>, key: string): void {
  log[key] = (log[key] ?? 0) + 1
}

/**
 * Reads "20" as 20 and anything unreadable as 0, so one bad field cannot turn a whole sum into
 * NaN.
 */
function whole(value: unknown): number {
  return Number.parseInt(String(value)) || 0
}
