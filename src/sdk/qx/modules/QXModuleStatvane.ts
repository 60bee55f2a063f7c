/*
 * Answers the game's two statistics commands, hands their fields to the statistics manager and
 * tells the channel about some of them. Both forms share one map of running levels: a start enters
 * the stage, a completion removes it and appends the seconds played. Pause records the time so far
 * for each running stage, and resume starts its clock again.
 */
import type { QXEvent } from '../bus/QXEvent'
import { QXSdkConst } from '../QXSdkConst'
import { time } from '../tools/dates'
import { QXModuleBase } from './QXModuleBase'

/** The statistics table of each action that "/c/postStatvane" may name first. */
const TABLES: Record<string, string> = {
  [QXSdkConst.STATIS_USER_ACTION_EVENT_LEVEL_START]: QXSdkConst.STATIS_TYPE_LEVEL_START_EVENT,
  [QXSdkConst.STATIS_USER_ACTION_EVENT_LEVEL_COMPLETE]: QXSdkConst.STATIS_TYPE_LEVEL_COMPLETE_EVENT,
  [QXSdkConst.STATIS_USER_ACTION_EVENT_COIN_CHANGE]: QXSdkConst.STATIS_TYPE_COIN_CHANGE_EVENT,
  [QXSdkConst.STATIS_USER_ACTION_EVENT_ITEM_BUY]: QXSdkConst.STATIS_TYPE_ITEM_BUY,
  [QXSdkConst.STATIS_USER_ACTION_EVENT_BUY_ACTION]: QXSdkConst.STATIS_TYPE_BUY_ACTION,
  [QXSdkConst.STATIS_USER_ACTION_EVENT_COMMON_EVENT]: QXSdkConst.STATIS_TYPE_COMMON_EVENT,
  [QXSdkConst.STATIS_USER_ACTION_EVENT_VIDEO_POINT_EVENT]: QXSdkConst.STATIS_TYPE_VIDEO_POINT_EVENT,
}

/** Turns the game's statistics commands into records, and measures how long levels take. */
export class QXModuleStatvane extends QXModuleBase {
  /** Stage name to the time of its start in seconds. */
  private gameLevelStartMsgList = new Map<string, number>()

  override init(): void {
    super.init()
    this.listen(QXSdkConst.CMD_STATVANE_SERVER, 1, (event) => this.onCmdStatvaneServer(event))
    this.listen(QXSdkConst.CMD_POST_STATVANE, 1, (event) => this.onCmdPostStatvane(event))
    this.listen(QXSdkConst.CMD_SDK_ON_GAME_RESUME, QXSdkConst.PRIORITY_NONE, () => this.onCmdSdkOnGameResume())
    this.listen(QXSdkConst.CMD_SDK_ON_GAME_PAUSE, QXSdkConst.PRIORITY_NONE, () => this.onCmdSdkOnGamePause())
  }

  onCmdPostStatvane(event: QXEvent): void {
    event.stopImmediatePropagation()
    // Works on a copy, because the action is taken off the front and a duration may be added at
    // the end.
    const fields = this.acknowledge(event, QXSdkConst.CMD_POST_STATVANE_RESULT)
    // Once the action is removed, the stage is the first field. An empty list yields the text
    // "undefined", which finds no table below.
    const action = String(fields.shift())
    const stage = String(fields[0])
    const table = TABLES[action]
    if (table === undefined) return

    // Starting a stage again replaces its earlier start time.
    if (action === QXSdkConst.STATIS_USER_ACTION_EVENT_LEVEL_START) this.gameLevelStartMsgList.set(stage, time())
    if (action === QXSdkConst.STATIS_USER_ACTION_EVENT_LEVEL_COMPLETE) {
      // Must precede the report, which sends the duration as the last field. It also ends the
      // stage, so a later pause no longer records it.
      fields.push(this.endStage(stage))
      this.tellChannel([action, stage])
    }
    // The channel gets its own copy of the list, since the same fields are reported below.
    if (action === QXSdkConst.STATIS_USER_ACTION_EVENT_COMMON_EVENT) this.tellChannel([...fields])
    if (action === QXSdkConst.STATIS_USER_ACTION_EVENT_VIDEO_POINT_EVENT)
      this.tellChannel(['videoPointShow', fields[0]])
    this.report(fields, table)
  }

  /** The older form: it knows point events, and everything else goes to one table as it came. */
  onCmdStatvaneServer(event: QXEvent): void {
    event.stopImmediatePropagation()
    const fields = this.acknowledge(event, QXSdkConst.CMD_STATVANE_SERVER_RESULT)
    // The action stays in the list here, so the stage is the second field, and the record keeps
    // the action in front.
    const [action, first, second] = fields
    if (action === QXSdkConst.STATIS_USER_EVENT_POINT_EVENT) {
      this.sdk.statisManager.reportPointEvent(first, second)
      return
    }
    if (action === QXSdkConst.STATIS_USER_EVENT_GAME_LEVEL_START) this.gameLevelStartMsgList.set(String(first), time())
    if (action === QXSdkConst.STATIS_USER_EVENT_GAME_LEVEL_COMPLETE) fields.push(this.endStage(String(first)))
    // A command without usable data was answered with code 0 and leaves nothing to report.
    if (fields.length) this.sdk.statisManager.reportUserEvent(fields)
  }

  /** Time in the background does not count as play time. */
  onCmdSdkOnGameResume(): void {
    // Setting an existing key adds no entry, so the map can be changed during the loop. A level
    // started at second 0, paused at 40, resumed at 100 and completed at 130 gives a pause record
    // of 40 and a completion of 30.
    for (const stage of this.gameLevelStartMsgList.keys()) this.gameLevelStartMsgList.set(stage, time())
  }

  onCmdSdkOnGamePause(): void {
    for (const [stage, start] of this.gameLevelStartMsgList) {
      // The stage stays in the map, so that resume can restart its clock.
      const fields = [stage, '2', 'pause', '0', '0', '0', '0', '0', Math.floor(time() - start)]
      this.report(fields, QXSdkConst.STATIS_TYPE_LEVEL_COMPLETE_EVENT)
    }
  }

  private report(fields: unknown[], table: string): void {
    const { statisManager } = this.sdk
    statisManager.reportUserActionEvent(fields, statisManager.typeOf(table))
  }

  /** Answers the command and gives a copy of its list, empty when it carries none. */
  private acknowledge(event: QXEvent, resultCommand: string): unknown[] {
    // Anything but a list with at least one entry is answered as faulty data.
    const isFine = Array.isArray(event.data) && event.data.length > 0
    this.sdk.response(resultCommand, isFine ? { code: 1, message: '上报成功' } : { code: 0, message: '数据异常' })
    return isFine ? [...event.data] : []
  }

  private endStage(stage: string): number {
    const start = this.gameLevelStartMsgList.get(stage)
    this.gameLevelStartMsgList.delete(stage)
    // A completion without a known start counts as 0 seconds; parts of a second are dropped, so
    // 63.7 becomes 63.
    return start === undefined ? 0 : Math.floor(time() - start)
  }

  private tellChannel(list: unknown[]): void {
    this.sdk.bus.dispatch(QXSdkConst.CMD_SDK_CHANNEL_STATVANE_POST, list)
  }
}
