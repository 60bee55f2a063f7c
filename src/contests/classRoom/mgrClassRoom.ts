import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import { MgrBase } from '../../core/MgrBase'
import { Timer } from '../../core/Timer'
import { MathUtil } from '../../core/util/MathUtil'
import { db } from '../../data/config/db'
import { mgrPart } from '../../data/outfits/mgrPart'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { mgrRole } from '../../data/role/mgrRole'
import type { ClassRoomLevelRow } from '../../data/tables/classRoom'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { ClassRoomRoleState } from './ClassRoomRoleState'

export interface Seat {
  roleId: number
  /** Who was seated earlier has the lower number. */
  order: number
  /** When she arrives, on the game's clock. */
  startTime: number
  /** She has passed and is on her way out. */
  isLeaving?: true
}
export interface XiuBiaoModelData {
  /** The doll wears sleeves. */
  bYouXiu: boolean | null
  wxModelId: string | null
  yxModelId: string | null
}

export const SEATS = [0, 1, 2]
/** Seconds that a student needs to come. */
export const ARRIVAL_WAIT = 300
export const TOP_LEVEL = 4
export const MOST_FLOWERS = 5
const STANDING_PLACES = 3

const KEYS = {
  seats: 'KEY_CLASS_ROOM_SEATS_DATA',
  stands: 'KEY_CLASS_ROOM_STAND_DATA',
  order: 'KEY_CLASS_ROOM_STUDENT_ORDER',
  welcomed: 'KEY_CLASS_ROOM_USED_NEW_ROLE',
  levels: 'KEY_CLASS_ROOM_ROLE_LEVEL_DATA',
} as const

export const isWaiting = (seat: Seat | null | undefined): boolean => !!seat && seat.startTime > Timer.time
const allRoles = () => Object.values(db.get_class_room_role_db_map() ?? {})

/** Who sits in the class room, who stands outside, and how far each student has come. */
export class mgrClassRoom extends MgrBase {
  private static seats: Record<number, Seat | null> = {}
  /** The oldest first; null where somebody was sent home. */
  private static stands: (Seat | null)[] = []
  private static order = 0
  /** Invited students who have had their first turn before all others. */
  private static welcomed: Record<number, true> = {}
  private static levels: Record<number, { level: number; flowerCount: number }> = {}

  static override onload(): void {
    this.welcomed = FileRecord.getData(KEYS.welcomed) ?? {}
    this.order = FileRecord.getData(KEYS.order) ?? 0
    this.stands = FileRecord.getData(KEYS.stands) ?? []
    this.levels = FileRecord.getData(KEYS.levels) ?? {}
    const seats = FileRecord.getData(KEYS.seats)
    this.seats = seats ?? {}
    this.seeOff()
    if (!seats) for (const seatIdx of SEATS) this.randomStudent(seatIdx, true)
    const strangers = allRoles().filter(({ id }) => !this.levels[id])
    for (const { id } of strangers) this.levels[id] = { level: 0, flowerCount: 0 }
    if (strangers.length) FileRecord.setData(KEYS.levels, this.levels)
    Timer.callLoop(1, () => this.callNext())
  }

  static saveData(): void {
    for (const field of Object.keys(KEYS) as (keyof typeof KEYS)[]) FileRecord.setData(KEYS[field], this[field])
  }

  // ---- seats

  static getSeatDatas(): Readonly<Record<number, Seat | null>> {
    return this.seats
  }

  static getEmptySeatIndex(): number | null {
    return SEATS.find((seatIdx) => !this.seats[seatIdx]) ?? null
  }

  /** The seat of the student whose turn it is. */
  static getOperateSeatIdx(): number | null {
    const isReady = (seat: Seat | null | undefined) => !!seat && !isWaiting(seat) && !seat.isLeaving
    return this.earliest(SEATS.filter((seatIdx) => isReady(this.seats[seatIdx]))) ?? null
  }

  /** Somebody is on her way. */
  static hasStudentReady(): boolean {
    return SEATS.some((seatIdx) => isWaiting(this.seats[seatIdx]))
  }

  static setStudentFinishReady(): void {
    for (const seat of Object.values(this.seats)) if (isWaiting(seat)) seat!.startTime = Timer.time
    this.saveData()
  }

  static randomStudent(seatIdx: number, arriveNow = false): void {
    const free = (db.get_class_room_seat_db(seatIdx)?.roleIds ?? []).filter(
      (roleId) => db.get_class_room_role_db(roleId) && this.isUnlocked(roleId) && !this.seatOf(roleId),
    )
    const newcomer = free.find((roleId) => db.get_class_room_role_db(roleId)!.unlockQuestId && !this.welcomed[roleId])
    if (newcomer !== undefined) this.welcomed[newcomer] = true
    const roleId = newcomer ?? MathUtil.randomFromArray(free)
    if (roleId !== null) this.admit(roleId, seatIdx, arriveNow ? 0 : ARRIVAL_WAIT)
  }

  /** She comes at once: into an empty seat, instead of the one on her way, or instead of who has sat longest. */
  static summonStudent(roleId: number): void {
    const own = this.seatOf(roleId)
    if (own) {
      if (isWaiting(own)) own.startTime = Timer.time
      else Logger.debug('mgrClassRoom.summonStudent: she is here already', roleId)
      this.saveData()
      return
    }
    const hers = SEATS.filter((seatIdx) => db.get_class_room_seat_db(seatIdx)?.roleIds.includes(roleId))
    const unused = hers.find((one) => !this.seats[one]) ?? hers.findLast((one) => isWaiting(this.seats[one]))
    const seatIdx = unused ?? this.earliest(hers)
    this.admit(roleId, seatIdx, 0)
    if (unused === undefined && seatIdx !== undefined) GameGlobal.sendMsg('STUDENT_SEAT_DATA_REPLACE', { seatIdx })
  }

  /** Her lesson is over: also if nobody sees her walk out, she does not stay for another. */
  static setStudentPassed(seatIdx: number): void {
    const seat = this.seats[seatIdx]
    if (seat) seat.isLeaving = true
    this.saveData()
  }

  /** Those who were on their way out when the screen went have gone. */
  static seeOff(): void {
    for (const seatIdx of SEATS) if (this.seats[seatIdx]?.isLeaving) this.setStudentLeave(seatIdx)
  }

  static setStudentLeave(seatIdx: number): void {
    if (!this.seats[seatIdx]) return Logger.warn('mgrClassRoom: nobody sits in seat', seatIdx)
    this.seats[seatIdx] = null
    this.saveData()
  }

  /** Only one is on her way at a time. */
  private static callNext(): void {
    const seatIdx = this.getEmptySeatIndex()
    if (seatIdx !== null && !this.hasStudentReady()) this.randomStudent(seatIdx)
  }

  private static admit(roleId: number, seatIdx: number | undefined, wait: number): void {
    if (seatIdx !== undefined) this.seats[seatIdx] = { roleId, order: this.order, startTime: Timer.time + wait }
    this.keepStanding((seat) => seat?.roleId !== roleId)
    this.order++
    this.saveData()
  }

  private static seatOf(roleId: number): Seat | undefined {
    return Object.values(this.seats).find((seat) => seat?.roleId === roleId) ?? undefined
  }

  private static earliest(taken: number[]): number | undefined {
    return taken.slice().sort((a, b) => this.seats[a]!.order - this.seats[b]!.order)[0]
  }

  // ---- the corridor

  static getStandDatas(): readonly (Seat | null)[] {
    return this.stands
  }

  static hasStandPos(): boolean {
    return this.stands.filter(Boolean).length < STANDING_PLACES
  }

  static setStudentStand(seatIdx: number): void {
    const seat = this.seats[seatIdx]
    if (seat) {
      this.keepStanding(Boolean)
      if (this.stands.push(seat) > STANDING_PLACES) this.stands.shift()
    }
    this.setStudentLeave(seatIdx)
  }

  /** She goes home; the others keep their places. */
  static setStandLeave(placeIdx: number): void {
    this.stands[placeIdx] = null
    this.saveData()
  }

  /** The same by her name; nothing happens when she does not stand there. */
  static sendHome(roleId: number): void {
    const placeIdx = this.stands.findIndex((seat) => seat?.roleId === roleId)
    if (placeIdx >= 0) this.setStandLeave(placeIdx)
  }

  /** Those behind her move up. */
  static clearStandData(placeIdx: number): void {
    this.stands.splice(placeIdx, 1)
    this.saveData()
  }

  private static keepStanding(stays: (seat: Seat | null) => boolean): void {
    this.stands.splice(0, Infinity, ...this.stands.filter(stays))
  }

  // ---- students

  static getRoleState(roleId: number): ClassRoomRoleState {
    if (!this.isUnlocked(roleId)) return ClassRoomRoleState.LOCKED
    const seat = this.seatOf(roleId)
    if (seat) return isWaiting(seat) ? ClassRoomRoleState.WAIT : ClassRoomRoleState.STUDY
    return this.stands.some((one) => one?.roleId === roleId) ? ClassRoomRoleState.STAND : ClassRoomRoleState.FREE
  }

  static isUnlocked(roleId: number): boolean {
    const questId = db.get_class_room_role_db(roleId)?.unlockQuestId
    return !questId || DataManagerHub.mQuest.isCommitable(questId)
  }

  static getRoleLevel(roleId: number): number {
    return this.levels[roleId]?.level ?? 0
  }

  static upgradeLevel(roleId: number): void {
    const level = this.getRoleLevel(roleId)
    if (level < TOP_LEVEL) mgrStatistics.statisCommonEvent(2562 + level, roleId)
    this.levels[roleId]!.level = Math.min(level + 1, TOP_LEVEL)
    GameGlobal.sendMsg('CLASS_ROLE_LEVEL_CHANGE')
    this.saveData()
  }

  static getRoleFlowerCount(roleId: number): number {
    return this.levels[roleId]?.flowerCount ?? 0
  }

  static addRoleFlowerCount(roleId: number): void {
    this.levels[roleId]!.flowerCount = Math.min(this.getRoleFlowerCount(roleId) + 1, MOST_FLOWERS)
    this.saveData()
  }

  /** 1 sent out, 2 passed, 3 praised. */
  static calcRating(score: number): number {
    const bands = db.get_student_stage_score_mapping_db_arr()!
    return (bands.findLast((band) => band.score <= score) ?? bands[0]!).rating
  }

  // ---- what the player's doll has earned in class

  static getXiuBiaoModelData(): XiuBiaoModelData {
    const row = this.levelOfDoll()
    if (!row) return { bYouXiu: null, wxModelId: null, yxModelId: null }
    const worn = Object.values(mgrPart.partsWear)
    const bYouXiu = row.yxPartIds.some((id) => worn.includes(id))
    return { bYouXiu, wxModelId: row.wxModelId || null, yxModelId: row.yxModelId || null }
  }

  static getJiangZhuangModelId(): string | null {
    return this.levelOfDoll()?.jzModelId || null
  }

  private static levelOfDoll(): ClassRoomLevelRow | undefined {
    const role = allRoles().find(({ contractIdx }) => contractIdx === mgrRole.contractIndex)
    return role && db.get_class_room_level_db(this.getRoleLevel(role.id))
  }
}
