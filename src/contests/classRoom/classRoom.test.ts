import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { FileRecord } from '../../core/FileRecord'
import { MsgHandler } from '../../core/MsgHandler'
import { Timer } from '../../core/Timer'
import { db } from '../../data/config/db'
import { mgrPart } from '../../data/outfits/mgrPart'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { mgrRole } from '../../data/role/mgrRole'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { ClassRoomRoleState } from './ClassRoomRoleState'
import { guessPairs, layOut, pointsForLines, pointsForPiece, scoreOf } from './lessons/homework'
import { mgrClassRoom } from './mgrClassRoom'
import { praiseFor } from './students/praise'

const { LOCKED, FREE, WAIT, STUDY, STAND } = ClassRoomRoleState
const INVITED = 7
const byId = (ids: number[], row: (id: number) => object) =>
  Object.fromEntries(ids.map((id) => [id, { id, ...row(id) }]))

let isInvited: boolean
let seatTimer: () => void
const seated = () => [0, 1, 2].map((seatIdx) => mgrClassRoom.getSeatDatas()[seatIdx]?.roleId ?? null)
const standing = () => mgrClassRoom.getStandDatas().map((seat) => seat?.roleId ?? null)
function wait(seconds: number): void {
  vi.setSystemTime(Date.now() + seconds * 1000)
  Timer.updateTime()
  seatTimer()
}

beforeEach(() => {
  db.setAllDbs({
    class_room_role_db: byId([1, 2, 3, 4, 5, 6, INVITED], (id) => ({
      contractIdx: id,
      unlockQuestId: id === INVITED ? 'q' : '',
    })),
    class_room_seat_db: { 0: { roleIds: [1, 4, INVITED] }, 1: { roleIds: [2, 5, 4] }, 2: { roleIds: [3, 6] } },
    class_room_level_db: byId([0, 1], (id) => ({
      wxModelId: `bare${id}`,
      yxModelId: `wide${id}`,
      yxPartIds: ['coat'],
    })),
    class_matching_db: byId([1, 2, 3], (id) => ({ gid: 1, itemId1: id, itemId2: 100 + id })),
    student_stage_score_mapping_db: [
      { score: 10, rating: 1 },
      { score: 60, rating: 2 },
      { score: 80, rating: 3 },
    ],
  } as never)
  isInvited = false
  FileRecord.record = {}
  vi.useFakeTimers({ toFake: ['Date'] })
  Timer.initTime()
  // Chance always takes the first.
  vi.spyOn(Math, 'random').mockReturnValue(0)
  vi.spyOn(Timer, 'callLoop').mockImplementation((_, tick) => (seatTimer = tick as () => void) as never)
  vi.spyOn(DataManagerHub, 'mQuest', 'get').mockReturnValue({ isCommitable: () => isInvited } as never)
  vi.spyOn(mgrStatistics, 'statisCommonEvent').mockImplementation(() => {})
  mgrClassRoom.onload()
})
afterEach(() => {
  vi.restoreAllMocks()
  vi.useRealTimers()
})

describe('seats', () => {
  test('empty seats are filled one at a time, the lower first, also across a restart', () => {
    expect(seated()).toEqual([1, 2, 3])
    mgrClassRoom.setStudentLeave(2)
    mgrClassRoom.setStudentLeave(0)
    wait(1)
    FileRecord.record = JSON.parse(JSON.stringify(FileRecord.record))
    mgrClassRoom.onload()
    wait(299)
    expect(seated()).toEqual([1, 2, null])
    expect(mgrClassRoom.getRoleState(1)).toBe(WAIT)
    wait(1)
    expect([1, 3, 4, INVITED].map((id) => mgrClassRoom.getRoleState(id))).toEqual([STUDY, WAIT, FREE, LOCKED])
    expect(mgrClassRoom.getOperateSeatIdx()).toBe(1)
  })

  test('who has passed has no other lesson, also when the page goes before she has walked out', () => {
    mgrClassRoom.setStudentPassed(0)
    expect(mgrClassRoom.getOperateSeatIdx()).toBe(1)
    expect(seated()).toEqual([1, 2, 3])
    FileRecord.record = JSON.parse(JSON.stringify(FileRecord.record))
    mgrClassRoom.onload()
    expect(seated()).toEqual([null, 2, 3])
  })

  test('a student who has just been invited comes first, once', () => {
    isInvited = true
    const next = () => {
      mgrClassRoom.setStudentLeave(0)
      wait(1)
      return seated()[0]
    }
    expect([next(), next()]).toEqual([INVITED, 1])
  })

  test.each([
    ['an empty seat', () => mgrClassRoom.setStudentLeave(1), [1, 4, 3], []],
    ['the seat of one who is on her way', () => mgrClassRoom.randomStudent(1), [1, 4, 3], []],
    ['the seat of who came first', () => {}, [4, 2, 3], [0]],
  ])('a summoned student takes %s', (_, prepare, seats, walkedOut) => {
    const replaced: number[] = []
    const listener = new MsgHandler()
    listener.registerListeners({ STUDENT_SEAT_DATA_REPLACE: ({ seatIdx }) => replaced.push(seatIdx) })
    listener.startProcMsg()
    prepare()
    mgrClassRoom.summonStudent(4)
    mgrClassRoom.summonStudent(4)
    listener.stopProcMsg()
    expect([seated(), replaced, mgrClassRoom.getRoleState(4)]).toEqual([seats, walkedOut, STUDY])
  })
})

test('the corridor closes up for a newcomer, lets the oldest of four go, and gives up who is summoned', () => {
  const fail = (roleId: number) => {
    mgrClassRoom.summonStudent(roleId)
    mgrClassRoom.setStudentStand(seated().indexOf(roleId))
  }
  for (const roleId of [1, 2, 3, 4]) fail(roleId)
  expect(standing()).toEqual([2, 3, 4])
  mgrClassRoom.sendHome(3)
  mgrClassRoom.sendHome(1)
  expect(standing()).toEqual([2, null, 4])
  fail(5)
  mgrClassRoom.summonStudent(2)
  expect([standing(), mgrClassRoom.getRoleState(5)]).toEqual([[4, 5], STAND])
})

test('ranks and flowers have a top', () => {
  for (let time = 0; time < 6; time++) {
    mgrClassRoom.upgradeLevel(1)
    mgrClassRoom.addRoleFlowerCount(1)
  }
  expect([mgrClassRoom.getRoleLevel(1), mgrClassRoom.getRoleFlowerCount(1)]).toEqual([4, 5])
  expect(vi.mocked(mgrStatistics.statisCommonEvent).mock.calls.map(([event]) => event)).toEqual([
    2562, 2563, 2564, 2565,
  ])
})

test.each([
  [1, 'coat', { bYouXiu: true, wxModelId: 'bare1', yxModelId: 'wide1' }],
  [2, 'gown', { bYouXiu: false, wxModelId: 'bare0', yxModelId: 'wide0' }],
  [11, 'coat', { bYouXiu: null, wxModelId: null, yxModelId: null }],
])('the armband of doll %i in a %s', (contract, dress, armband) => {
  mgrClassRoom.upgradeLevel(1)
  vi.spyOn(mgrRole, 'contractIndex', 'get').mockReturnValue(contract)
  vi.spyOn(mgrPart, 'partsWear', 'get').mockReturnValue({ 1: dress })
  expect(mgrClassRoom.getXiuBiaoModelData()).toEqual(armband)
})

test.each([
  [0, 1, false, { badge: 1, canRise: true, offer: 'free' }],
  [2, 3, true, { badge: 3, canRise: true, offer: 'film' }],
  [2, 3, false, { badge: 3, canRise: true, offer: 'none' }],
  [2, 2, true, { badge: 2, canRise: false, offer: 'none' }],
  [4, 5, true, { badge: 4, canRise: false, offer: 'none' }],
])('praise at level %i with %i flowers, film %s', (level, flowers, hasFilm, praise) => {
  expect(praiseFor(level, flowers, hasFilm)).toEqual(praise)
})

describe('marking', () => {
  test('scores fall into their bands', () => {
    expect([0, 59, 60, 79, 80].map((score) => mgrClassRoom.calcRating(score))).toEqual([1, 1, 2, 2, 3])
  })

  test('a piece of a photo loses a point for each pixel', () => {
    const points = [0, 7, 50, 100, 140].map((off) => pointsForPiece([5, 10 + off], [5, 10]))
    expect(points).toEqual([100, 93, 50, 0, 0])
    expect(scoreOf([100, 50, 1])).toBe(51)
  })

  test('a line is marked where it ends, and a picture without a line is wrong', () => {
    const board = layOut([1, 2, 3])!
    expect(pointsForLines([1, 2, 3], guessPairs(board))).toEqual([100, 100, 100])
    expect(pointsForLines([1, 2, 3], { ...board, result: { 1: 102, 3: 103 } })).toEqual([0, 0, 100])
    expect(layOut([1, 2])).toBeUndefined()
  })
})
