import { timer } from '../../engine/frame'
import { FileRecord } from '../../core/FileRecord'
import { Logger } from '../../core/Logger'
import { mgrSound } from '../../core/mgrSound'
import { Timer } from '../../core/Timer'
import { Tools } from '../../core/util/Tools'
import { DataManagerHub } from '../progress/DataManagerHub'
import { db } from '../config/db'
import { game_cnf } from '../config/game_cnf'
import type { GameCnf } from '../config/game_cnf'
import { ItemId } from '../ids/ItemId'
import type { ItemChangeEvent } from '../progress/ItemManager'
import { mgrPart } from '../outfits/mgrPart'
import { mgrRank } from '../activities/mgrRank'
import { ownFace } from './ownFace'
import type { PartsMap } from '../outfits/partScore'
import { RolePrompts } from './RolePrompts'
import { RoleState } from './RoleState'
import { screens } from '../screens'
import type { UiRoleAnimRow } from '../tables/dressUp'
import type { RoleUpRow } from '../tables/items'
import type { UpChangeEvent } from '../progress/UpManager'

const RECORD_KEY = 'KEY_ROLE_DATA'
/** Plays of the mini-games, filled up by levels. */
const PLAYS = '1025'
const FILLED_AT_FIRST = [PLAYS, '1024', '1022']
const ENTRUST_TICKETS = 3
const LEVEL_UP_REASON = 21
const LEVEL_UP_SHOW_DELAY = 200
const LEVEL_BOARD = 1
/** The doll of players who skip the tutorial. */
const FIRST_DOLL = 1
const IDLE_CLIP = 'zjm-idle_01'

interface RoleData {
  /** Index of the doll under contract, 0 to 11. */
  contract: number | null
  state: RoleState
  lastWakupTime: number
  unlockContracts: Record<number, true>
  /** The nail art that she wears. */
  usedManicureStageData: unknown
}

/** What the idle animations ask of a doll. */
interface PlayfulDoll {
  playAnimation(animId: string, loop: boolean, next: string): void
}

/** The doll under contract: who she is, how she feels, and her level. */
export class mgrRole extends RolePrompts {
  static curRoleUpDb: RoleUpRow | undefined
  private static data: RoleData

  static override onload(): void {
    const { mItem, mSwitch, mUp } = DataManagerHub
    if (mSwitch.dailyActive) mItem.setItem(ItemId.ENTRUST_TICKET, ENTRUST_TICKETS)
    this.curRoleUpDb = mUp.getUpDb<RoleUpRow>(ItemId.ROLE_LEVEL)
    const saved = FileRecord.getData<RoleData>(RECORD_KEY)
    if (saved) {
      this.data = saved
      saved.unlockContracts ??= saved.contract === null ? {} : { [saved.contract]: true }
      if (saved.state === RoleState.FALLING_ASLEEP) saved.state = RoleState.ASLEEP
    } else {
      this.makeRole()
    }
    ownFace.contract = this.contractIndex
    this.loadRecords()
  }

  static override start(): void {
    const isNewDay = DataManagerHub.mSwitch.dailyActive
    if (isNewDay) {
      this.resetLotteryCount()
      this.resetPrompts()
    }
    this.startRewards(isNewDay)
    this.registerMsg({
      ITEM_CHANGE: ({ itemId, changeCount }: ItemChangeEvent) => {
        if (itemId === ItemId.ROLE_EXP && changeCount > 0) DataManagerHub.mUp.lvupAttr(ItemId.ROLE_LEVEL)
      },
      UP_STATE_CHANGE: (event: UpChangeEvent) => this.onLevelUp(event),
      GUIDE_SKIP: () => {
        if (this.contractIndex === null) this.contractIndex = FIRST_DOLL
      },
      SDK_SHARE_SUC: () => this.getShareAward(false),
      SDK_VIDEO_SHARE_SUC: () => this.getShareAward(true),
      MSG_ON_ADD_SUBSCRIBE_RESULT: () => this.onSubscribed(),
    })
  }

  // ---- the contract

  /** Null before the first contract. Known as soon as the record is read. */
  static get contractIndex(): number | null {
    return (this.data ?? FileRecord.getData<RoleData>(RECORD_KEY))?.contract ?? null
  }
  /** A new doll comes in her own outfit. */
  static set contractIndex(index: number) {
    this.data.contract = index
    this.data.unlockContracts[index] = true
    ownFace.contract = index
    const parts = game_cnf[`default_parts${index + 1}` as keyof GameCnf] as string[] | undefined
    const outfit: PartsMap = {}
    for (const id of parts ?? []) outfit[String(db.get_item_db(id)?.gid)] = id
    mgrPart.setSelectParts(outfit)
    this.saveData()
  }

  static isContractUnlock(index: number): boolean {
    return this.data.unlockContracts[index] ?? false
  }
  static contractUnlock(index: number): void {
    this.data.unlockContracts[index] = true
    this.saveData()
  }

  // ---- how she is

  static get roleState(): RoleState {
    return this.data.state
  }
  static set roleState(state: RoleState) {
    this.data.state = state
    if (state === RoleState.AWAKE || state === RoleState.WAKING) this.data.lastWakupTime = Timer.time
    this.saveData()
  }

  /** Tired: less than a third of her mood is left. */
  static get isPiJuan(): boolean {
    return DataManagerHub.mItem.getItemCount(ItemId.MOOD) <= 0.3 * (this.curRoleUpDb?.xinQingMax ?? 0)
  }

  static getRoleLevel(): number {
    return DataManagerHub.mUp.getLevel(ItemId.ROLE_LEVEL)
  }

  static getRoleProgress(): number {
    if (DataManagerHub.mUp.isMax(ItemId.ROLE_LEVEL)) return 1
    const need = this.curRoleUpDb?.reqCnt1 ?? 0
    return need > 0 ? DataManagerHub.mItem.getItemCount(ItemId.ROLE_EXP) / need : 0
  }

  static getUsedManicureStageData<Row = any>(): Row | null {
    return this.data.usedManicureStageData as Row | null
  }
  static setUsedManicureStageData(row: unknown): void {
    this.data.usedManicureStageData = row
    this.saveData()
  }

  // ---- the main screen

  static tryEnterMain(callback?: (ok: boolean) => void): void {
    if (screens.isOpen('PanelMain')) screens.openSingle('PanelMain', callback)
    else screens.openGameLoading('PanelMain', undefined, () => callback?.(true))
  }

  /** Lets the doll do something while nobody touches her. */
  static playRandomAnim(doll: PlayfulDoll, key: string): void {
    const rows = (db.get_ui_role_anim_db_map()?.[key] ?? []).filter((row) => this.canPlay(doll, row))
    const row = rows.length ? Tools.calcWheelTarget(rows, 'weight') : null
    if (!row) return
    if (row.animId) doll.playAnimation(row.animId, false, IDLE_CLIP)
    else (doll as unknown as Record<string, () => void>)[row.animFuncName!]!()
    if (row.soundId) mgrSound.playSound(row.soundId)
    this.markPanelMainRoleAnimPlayed(keyOf(row))
  }

  /** Questions that rows of idle animations may name. */
  static checkShowZhiJia(): boolean {
    return Boolean(this.getUsedManicureStageData())
  }
  static checkWantXiuBiao(): boolean {
    return this.classRoomId() !== undefined
  }
  static checkShowXiuBiao(): boolean {
    const id = this.classRoomId()
    return id !== undefined && screens.getClassRoomLevel(id) >= 2
  }

  private static canPlay(doll: PlayfulDoll, row: UiRoleAnimRow): boolean {
    if (typeof (doll as unknown as Record<string, unknown>)[row.animFuncName ?? ''] !== 'function') return false
    const checks: Record<string, () => boolean> = {
      checkShowZhiJia: () => this.checkShowZhiJia(),
      checkWantXiuBiao: () => this.checkWantXiuBiao(),
      checkShowXiuBiao: () => this.checkShowXiuBiao(),
    }
    if (checks[row.checkFunName ?? '']?.() === false) return false
    if (!row.cd || this.getPanelMainRoleAnimLastPlayTime(keyOf(row)) < Timer.time - row.cd) return true
    Logger.warn('PanelMain cd中:', keyOf(row))
    return false
  }

  private static classRoomId(): string | undefined {
    const rows = Object.entries(db.get_class_room_role_db_map() ?? {})
    return rows.find(([, row]) => row.contractIdx === this.contractIndex)?.[0]
  }

  // ---- inside

  private static makeRole(): void {
    this.data = {
      contract: null,
      state: RoleState.AWAKE,
      lastWakupTime: Timer.time,
      unlockContracts: {},
      usedManicureStageData: null,
    }
    this.saveData()
    const { playMax = 0, xinQingMax = 0 } = this.curRoleUpDb ?? {}
    for (const id of FILLED_AT_FIRST) DataManagerHub.mItem.setItem(id, playMax)
    DataManagerHub.mItem.setItem(ItemId.MOOD, Math.floor(0.5 * xinQingMax))
  }

  private static saveData(): void {
    FileRecord.setData(RECORD_KEY, this.data)
  }

  private static onLevelUp({ itemId, level }: UpChangeEvent): void {
    if (itemId !== ItemId.ROLE_LEVEL || level === undefined) return
    mgrRank.commit(level, LEVEL_BOARD)
    this.curRoleUpDb = DataManagerHub.mUp.getUpDb<RoleUpRow>(ItemId.ROLE_LEVEL)
    const row = this.curRoleUpDb
    if (!row) return
    DataManagerHub.mItem.setItem(PLAYS, row.playMax)
    if (level <= 1 || !row.itemId) return
    const reward = { itemId: row.itemId, count: row.itemCount ?? 1 }
    DataManagerHub.mItem.addItem(reward.itemId, reward.count, LEVEL_UP_REASON)
    const { openLevelUpShow } = screens
    timer.once(LEVEL_UP_SHOW_DELAY, {}, () => openLevelUpShow(reward))
  }
}

function keyOf(row: UiRoleAnimRow): string {
  return row.animId || row.animFuncName!
}
