import { beforeEach, expect, test, vi } from 'vitest'
import { smallTables } from '../../../tests/smallTables'
import { packTables, startGame } from '../../../tests/startGame'
import { MemoryStore } from '../../engine/host/storage'
import { RoomType } from '../../data/ids/RoomType'
import type { PvpRow } from '../../data/tables/contests'
import type { TableSet } from '../../data/tables/index'

const DRESS = 12
const sweet = { tag1: 1, tag2: 0, tag1Weight: 1, tag2Weight: 0, score: 30 }
const TICKETS = { level: '1010', contest: '1011' }

beforeEach(() => {
  for (const output of ['log', 'info', 'warn', 'error'] as const) vi.spyOn(console, output).mockImplementation(() => {})
})

/** A room in which she wears a dress of so many points, with three tickets of each kind in the bag. */
async function dressedFor(points: number) {
  const item_db = {
    ...smallTables.item_db,
    gown: { id: 'gown', icon: '', name: '', type: 2, subType: 1, gid: DRESS, it: [points] },
    ...Object.fromEntries(Object.values(TICKETS).map((id) => [id, { id, type: 1, initCount: 3 }])),
  }
  const level_db = [0, 0].map((gid) => ({ gid, switchId: '', ...sweet }))
  const game = await startGame(
    new MemoryStore(),
    packTables({ ...smallTables, item_db, level_db } as unknown as TableSet),
  )
  const { roomEndings } = await import('./roomEndings')
  const { above } = await import('../above')
  const { mgrAlert } = await import('../../ui/alerts/mgrAlert')
  const opened = vi.spyOn(mgrAlert, 'openPanelLoading').mockImplementation(() => {})
  const toMain = vi.spyOn(game.mgrRole, 'tryEnterMain').mockImplementation((done) => done?.(true))
  game.mgrLevel.startLevel(0)
  return {
    ...game,
    above,
    opened,
    toMain,
    roomEndings,
    room: { wearParts: { [DRESS]: 'gown' }, close: vi.fn() },
    tickets: () => Object.values(TICKETS).map((id) => game.DataManagerHub.mItem.getItemCount(id)),
  }
}

test('at home the confirmed outfit is saved, and costs nothing', async () => {
  const { roomEndings, room, FileRecord, tickets } = await dressedFor(1)
  roomEndings[RoomType.NORMAL].commit(room)
  expect(FileRecord.getData('KEY_PART_WEAR')).toEqual({ [DRESS]: 'gown' })
  expect(room.close).toHaveBeenCalledOnce()
  expect(tickets()).toEqual([3, 3])
})

test.each([
  { points: 30, advert: false, total: 30, won: true },
  { points: 29, advert: false, total: 29, won: false },
  { points: 20, advert: true, total: 30, won: true },
  { points: 19, advert: true, total: 29, won: false },
])(
  'a level of 30 with $points points, advert $advert: won $won, one ticket',
  async ({ points, advert, total, won }) => {
    const { roomEndings, room, opened, mgrPart, mgrLevel, tickets } = await dressedFor(points)
    roomEndings[RoomType.LEVEL].commit(room)
    // Nothing is decided until the player has chosen how to end.
    expect([tickets(), mgrLevel.getLastLevel()]).toEqual([[3, 3], 0])
    const [panel, context] = opened.mock.calls[0]!
    expect(panel).toBe('PanelOver')
    ;(context as { fOnClick(advert: boolean): void }).fOnClick(advert)
    expect(mgrPart.partScoreResult).toMatchObject({ totalScore: total, suc: won })
    expect([tickets(), mgrLevel.getLastLevel()]).toEqual([[2, 3], won ? 1 : 0])
    expect([mgrPart.partsLevel, mgrPart.partsWear[DRESS]]).toEqual([room.wearParts, undefined])
    expect(room.close).not.toHaveBeenCalled()
  },
)

test('a bout is scored and costs its own ticket; the room stays until the result has been seen', async () => {
  const { roomEndings, room, above, mgrPart, tickets } = await dressedFor(17)
  const openResult = vi.fn<(onFinish: () => void) => void>()
  const bout = { curLevelDb: sweet as PvpRow, duanwei: 0, curLevelIdx: 0, myParts: undefined, isPaidFor: false }
  above.pvp = { ...bout, startPvp() {}, openResult }
  roomEndings[RoomType.PVP].commit(room)
  expect([above.pvp.myParts, mgrPart.partScoreResult?.totalScore, tickets()]).toEqual([room.wearParts, 17, [3, 2]])
  // She says so once more before the result is there.
  above.pvp = { ...above.pvp, isPaidFor: true }
  roomEndings[RoomType.PVP].commit(room)
  expect([openResult.mock.calls.length, tickets()]).toEqual([1, [3, 2]])
  expect(room.close).not.toHaveBeenCalled()
  openResult.mock.calls[0]![0]()
  expect(room.close).toHaveBeenCalledOnce()
})

test.each([true, false])('the fashion show gets the outfit; the room closes if the show opens (%s)', async (opens) => {
  const { roomEndings, room, above, opened } = await dressedFor(1)
  const setMyParts = vi.fn()
  above.fashionShow = { setMyParts }
  opened.mockImplementation((_panel, _context, done) => done?.(opens))
  roomEndings[RoomType.SZZ].commit(room)
  expect(setMyParts).toHaveBeenCalledWith(room.wearParts)
  expect(room.close).toHaveBeenCalledTimes(Number(opens))
})

test.each([
  ['NORMAL', 1],
  ['LEVEL', 1],
  ['PVP', 1],
  ['SZZ', 0],
] as const)('going back from %s keeps the old outfit and the tickets', async (type, waysToMain) => {
  const { roomEndings, room, toMain, mgrPart, tickets } = await dressedFor(30)
  roomEndings[RoomType[type]].back(room)
  expect([mgrPart.partsWear[DRESS], tickets()]).toEqual([undefined, [3, 3]])
  expect([toMain.mock.calls.length, room.close.mock.calls.length]).toEqual([waysToMain, 1])
})
