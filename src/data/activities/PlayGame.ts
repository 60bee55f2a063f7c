import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { format } from '../../core/texts/format'
import { Timer } from '../../core/Timer'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { game_cnf } from '../config/game_cnf'
import { GameGoalAction } from '../ids/GameGoalAction'
import { ItemId } from '../ids/ItemId'
import { DataManagerHub } from '../progress/DataManagerHub'
import { type Debt, owed } from '../progress/owed'
import { mgrRole } from '../role/mgrRole'
import { screens } from '../screens'
import type { MinigameRow } from '../tables/minigames'
import { awardsOf, pickLevel } from './playRules'

export const ONE_TAP_ADVERT = 'one_click_interact'
/** What a game counts that a video has completed. */
export const ONE_TAP_SCORE = 100
/** Seconds until the same game can be played again. */
const COOL_DOWN = 20
const EXPERIENCE = 5
const AWARD_REASON = 35

export interface PlayGameSpec<Row> {
  /** Text key. */
  name: string
  rows(): readonly Row[] | undefined
  moodCost: 'butterfly_cost' | 'garbage_cost' | 'pai_shou_cost' | 'cztg_cost'
  /** Target of the goal "play a game". */
  goal: string
  /** Where its finished games are counted: the record's key, and the fields for all and for those by video. */
  record: { key: string; all: string; byAdvert: string }
  /** The tracking events begin with this. */
  tracked: string
  statistics: { stage: number; chosen: number; finished: number; byAdvert: number }
}

export interface GameResult {
  score: number
  /** Won, but not yet in the bag. */
  items: Debt
}

/** One of the games of the play areas: whether it may start, its level and score, and what its end costs and brings. */
export class PlayGame<Row extends MinigameRow = MinigameRow> {
  readonly spec: PlayGameSpec<Row>
  score = 0
  private levelIndex = 0
  /** Time of the game clock from which it may start again; a restart forgets it. */
  private readyAt = 0

  constructor(spec: PlayGameSpec<Row>) {
    this.spec = spec
  }

  get name(): string {
    return mgrI18n.getText(this.spec.name)
  }
  /** Of the game that runs or ran last. */
  get level(): Row {
    return this.rows[this.levelIndex]!
  }
  /** Seconds of the cool-down; 0 or less when it is over. */
  get leftTime(): number {
    return this.readyAt - Timer.time
  }
  private get rows(): readonly Row[] {
    return this.spec.rows() ?? []
  }
  private get moodCost(): number {
    return game_cnf[this.spec.moodCost][1]!
  }
  /** She has not the mood for it, and refuses. */
  get isTooMuch(): boolean {
    return DataManagerHub.mItem.getItemCount(ItemId.MOOD) < this.moodCost
  }

  /** Tells the player why she cannot play, or asks her; `onStart` runs when she wants to play by hand. */
  checkPlayable(onStart: () => void): void {
    const text = (key: string) => mgrI18n.getText(key)
    const ask = () => {
      const desc = `${this.name}\n${text('mgrOutside.3')}`
      screens.alertDialog({ desc, confirm: onStart, cancel: GameGlobal.EMPTY_FUN })
    }
    if (this.isTooMuch) screens.alertDialog({ desc: text('mgrOutside.5') })
    else if (this.leftTime > 0) screens.alertDialog({ desc: text('mgrOutside.4') })
    else if (mgrAdv.checkActive(ONE_TAP_ADVERT)) {
      mgrAdv.statisVideoShow(ONE_TAP_ADVERT)
      const desc = format(text('mgrOutside.1'), this.name)!
      const confirm = () => this.watchAdvert()
      screens.openPanelLoading('PanelAdvDialog', {
        desc,
        confirm,
        confirmText: text('mgrOutside.2'),
        cancel: ask,
      })
    } else ask()
  }

  private watchAdvert(): void {
    mgrAdv.statisVideoClick(ONE_TAP_ADVERT)
    mgrAdv.dispatchAdv(ONE_TAP_ADVERT, { gameName: this.name }, true)
  }

  start(): void {
    this.score = 0
    this.levelIndex = pickLevel(this.rows, mgrRole.getRoleLevel())
    DataManagerHub.mGoal.commit(GameGoalAction.PLAY_GAME, 1, this.spec.goal)
    mgrSdk.tryStartRecord()
    mgrStatistics.statisOnStageStart(this.spec.statistics.stage)
  }

  /** Only a finished game costs mood: who leaves in the middle has paid nothing. */
  finish(byAdvert: boolean): GameResult {
    const { record, tracked, statistics } = this.spec
    if (byAdvert) {
      mgrStatistics.statisCommonEvent(statistics.byAdvert)
      mgrSdk.miniGameTrackEvent(`${tracked}_ad${this.count(record.byAdvert)}`)
    }
    mgrSdk.miniGameTrackEvent(`${tracked}${this.count(record.all)}`)
    mgrStatistics.statisCommonEvent(statistics.finished)
    mgrStatistics.statisOnStageEnd(statistics.stage)
    DataManagerHub.mItem.addItem(ItemId.ROLE_EXP, EXPERIENCE)
    DataManagerHub.mItem.subItem(ItemId.MOOD, this.moodCost)
    this.readyAt = Timer.time + COOL_DOWN

    const score = byAdvert ? ONE_TAP_SCORE : this.score
    const level = byAdvert ? this.rows[pickLevel(this.rows, mgrRole.getRoleLevel())]! : this.level
    return { score, items: owed.note(awardsOf(level, score), AWARD_REASON) }
  }

  private count(field: string): number {
    const { key } = this.spec.record
    const counts = FileRecord.getData<Record<string, number>>(key) ?? {}
    const count = (counts[field] ?? 0) + 1
    FileRecord.setData(key, { ...counts, [field]: count })
    return count
  }
}
