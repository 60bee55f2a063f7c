import { FileRecord } from '../../core/FileRecord'
import { Logger } from '../../core/Logger'
import { MathUtil } from '../../core/util/MathUtil'
import { MgrBase } from '../../core/MgrBase'
import { Timer } from '../../core/Timer'
import { ColorEggGroup, ColorEggId, ColorEggState, ColorEggTarget } from './ColorEgg'
import type { ColorEggStep, ShoeEggId } from './ColorEgg'
import { DataManagerHub } from '../progress/DataManagerHub'
import { db } from '../config/db'
import type { DropResult } from '../progress/DropManager'
import { GameGoalAction } from '../ids/GameGoalAction'
import type { GoalStateChangeEvent } from '../progress/GoalManager'
import { GoalUserType } from '../ids/GoalUserType'
import { JumpTarget } from '../ids/JumpTarget'
import { QuestManager } from '../progress/QuestManager'
import { QuestState } from '../ids/QuestState'
import { screens } from '../screens'

const RECORD_KEY = 'egg_data'
const EGG_TYPE = 11
/** Steps of a shoe egg after which the reward's countdown runs. */
const ALL_CLUES = 3
/** Lets the player see what she has just done before a panel covers it. */
const PANEL_DELAY = 0.6

/** Activities where the next clue of a shoe egg is found. */
const CLUES: Record<string, JumpTarget[]> = {
  [ColorEggId.HUAI_BIAO]: [JumpTarget.ROOM, JumpTarget.MANG_HE, JumpTarget.PVP],
  [ColorEggId.MIAN_JU]: [JumpTarget.INSIDE, JumpTarget.OUTSIDE, JumpTarget.ROLE_TEST],
  [ColorEggId.ZOLVENNA]: [JumpTarget.SZZ, JumpTarget.DREAM, JumpTarget.CP_TEST],
}

const TARGETS: Record<ShoeEggId, string> = {
  [ColorEggId.HUAI_BIAO]: ColorEggTarget.huai_biao,
  [ColorEggId.MIAN_JU]: ColorEggTarget.mian_ju,
  [ColorEggId.ZOLVENNA]: ColorEggTarget.zolvenna,
}

/** Hidden quests that the player comes upon in other activities. */
export class mgrColorEgg extends MgrBase {
  /** By egg: when its reward is ready. */
  private static timers: Record<string, { nextTime?: number }> = {}

  static override onload(): void {
    this.timers = FileRecord.getData(RECORD_KEY) ?? {}
    this.registerMsg({ GOAL_VALUE_CHANGE: (event: GoalStateChangeEvent) => this.onStep(event) })
    Timer.callLoop(1, () => this.finishDue())
  }

  static getAllQuest(group: ColorEggGroup): string[] {
    return QuestManager.getAllQuest(EGG_TYPE, group)
  }

  static accept(id: string): void {
    if (!DataManagerHub.mQuest.isAccept(id)) DataManagerHub.mQuest.accept(id)
  }

  /** Gives the reward that is ready; with `force`, also that of an egg that still runs. */
  static commit(id: string, force = false): DropResult[] | undefined {
    // A quest that is committed too early fails for good.
    if (!force && !this.isAward(id)) return undefined
    const items = DataManagerHub.mQuest.commit(id, force)
    if (items?.length) screens.alertItems(items)
    return items
  }

  static getState(id: string): ColorEggState | undefined {
    const state = DataManagerHub.mQuest.getState(id)
    if (state === QuestState.NONE) return ColorEggState.NEW
    if (state === QuestState.UPDATABLE) return ColorEggState.OPENED
    if (state === QuestState.COMMITABLE) return ColorEggState.AWARD
    if (state === QuestState.FINISHED) return ColorEggState.FINISHED
    Logger.error('彩蛋任务怎么可能失败?!', id)
    return undefined
  }
  static isNew(id: string): boolean {
    return this.getState(id) === ColorEggState.NEW
  }
  static isOpened(id: string): boolean {
    return this.getState(id) === ColorEggState.OPENED
  }
  static isAward(id: string): boolean {
    return this.getState(id) === ColorEggState.AWARD
  }
  static isFinished(id: string): boolean {
    return this.getState(id) === ColorEggState.FINISHED
  }

  /** Whether the egg shows this time; each question rolls anew. */
  static isEnable(id: string): boolean {
    return this.isOpened(id) && MathUtil.randomEnable(db.get_color_egg_db(id)?.colorEggRate ?? 0)
  }

  static isStepEnable(id: string, step: ColorEggStep): boolean {
    return this.isEnable(id) && DataManagerHub.mQuest.getCurValue(id) === step
  }

  /** Moves a shoe egg on, if that clue is the one that it waits for. */
  static findClue(id: ShoeEggId, step: ColorEggStep): void {
    const { mQuest, mGoal } = DataManagerHub
    if (mQuest.getCurValue(id) === step) mGoal.commit(GameGoalAction.EGG_STEP, 1, TARGETS[id])
  }

  static hasAwardEgg(group: ColorEggGroup): boolean {
    return this.getAllQuest(group).some((id) => this.isAward(id))
  }

  static isShoeColorEggEnable(): boolean {
    return [ColorEggId.HUAI_BIAO, ColorEggId.MIAN_JU, ColorEggId.ZOLVENNA].some((id) => !this.isNew(id))
  }

  static startTimer(id: string): void {
    this.timers[id] = { nextTime: Timer.time + this.getTotalTime(id) }
    FileRecord.setData(RECORD_KEY, this.timers)
  }

  static getLeftTime(id: string): number {
    return Math.max(0, (this.timers[id]?.nextTime ?? 0) - Timer.time)
  }

  static getTotalTime(id: string): number {
    return db.get_color_egg_db(id)?.colorEggGetTime ?? 0
  }

  static finishColorEgg(id: string): void {
    if (this.isOpened(id)) DataManagerHub.mQuest.finishQuest(id)
  }

  static tryJumpToColorEgg(id: string, clue: number): void {
    const target = CLUES[id]?.[clue]
    if (target) screens.jumpTo(target)
  }

  private static finishDue(): void {
    for (const [id, timer] of Object.entries(this.timers)) {
      if (!timer.nextTime || timer.nextTime > Timer.time) continue
      delete timer.nextTime
      this.finishColorEgg(id)
      FileRecord.setData(RECORD_KEY, this.timers)
    }
  }

  private static onStep({ userData, commits }: GoalStateChangeEvent): void {
    if (userData.type !== GoalUserType.QUEST) return
    const id = userData.data
    const row = db.get_quest_db(id)
    if (row?.type !== EGG_TYPE || row.gid !== ColorEggGroup.SHOE || !this.isOpened(id)) return
    if (commits === ALL_CLUES) {
      this.startTimer(id)
      Timer.callLater(PANEL_DELAY, () => screens.openPanelLoading('PanelColorEggGet', id))
    } else if (commits === 1 || commits === 2) {
      const context = { questId: id, stepIdx: commits }
      Timer.callLater(PANEL_DELAY, () => screens.openPanelLoading('PanelShoeColorEggTip', context))
    }
  }
}
