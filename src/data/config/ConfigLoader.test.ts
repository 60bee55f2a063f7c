/*
 * Runs the configuration load against small in-memory tables and checks the lookups that `db` then
 * offers. Each test calls `start`, which imports the modules afresh, replaces the resource load by
 * a given file and returns the spies along with the answers passed to the callback. One group
 * covers a good file, its lookups and its merged tables; the table of cases at the end covers
 * files that give no tables.
 */
import { gzipSync, strToU8 } from 'fflate'
import { beforeEach, describe, expect, it, vi } from 'vitest'

/**
 * The overlaps are deliberate: 700 is both an item and a shoe part, 10 both a quest and a colour
 * egg. Row 5 is null and must not turn up among the items.
 */
const tables = {
  item_db: {
    name: { id: 'name', type: 1 },
    15026: { id: '15026', type: 2 },
    1001: { id: '1001', type: 1 },
    700: { id: '700', type: 1 },
  },
  shoe_part_db: { 700: { id: '700', zOrderList: [] }, 100001: { id: '100001', zOrderList: [] }, 5: null },
  quest_db: { 10: { id: '10', type: 0 } },
  color_egg_db: { 6000: { id: '6000' }, 10: { id: '10' } },
  attr_up_db: { cat: [{ coinPerMin: 1 }, { coinPerMin: 2 }] },
  level_db: [{ title: 'first' }],
}

const errors = vi.spyOn(console, 'error').mockImplementation(() => {})

/** A fresh game that finds the given file. */
async function start(file: Uint8Array | null) {
  // `ConfigLoader.loaded` and the tables in `db` live in their modules, so the imports must follow
  // this reset; otherwise a second `start` would find the load already done.
  vi.resetModules()
  const { ConfigLoader } = await import('./ConfigLoader')
  const { db } = await import('./db')
  const { FileRecord } = await import('../../core/FileRecord')
  const { GameGlobal } = await import('../../core/GameGlobal')
  const { Logger } = await import('../../core/Logger')
  const { mgrRes } = await import('../../core/loading/mgrRes')
  // The callback runs synchronously, so `answers` is already filled when `start` returns.
  const load = vi.spyOn(mgrRes, 'loadRes').mockImplementation((_url, _kind, callback) => callback?.(file))
  const sent = vi.spyOn(GameGlobal, 'sendMsg').mockImplementation(() => {})
  const faults = vi.spyOn(Logger, 'catchError').mockImplementation(() => {})
  const stopWriting = vi.spyOn(FileRecord, 'stopWriting').mockImplementation(() => {})
  const answers: boolean[] = []
  ConfigLoader.init((success) => answers.push(success))
  return { ConfigLoader, db, load, sent, faults, stopWriting, answers }
}

const bytesOf = (value: unknown) => strToU8(JSON.stringify(value))

beforeEach(() => errors.mockClear())

describe('a database that loads', () => {
  it('answers, tells the bus, and answers again without another load', async () => {
    const { ConfigLoader, load, sent, stopWriting, answers } = await start(bytesOf(tables))
    ConfigLoader.init((success) => answers.push(success))
    expect(answers).toEqual([true, true])
    expect(load).toHaveBeenCalledOnce()
    expect(sent.mock.calls).toEqual([['CFG_LOAD_FINISH'], ['CFG_LOAD_FINISH']])
    expect(stopWriting).not.toHaveBeenCalled()
  })

  it('finds rows by text, number and position', async () => {
    const { db } = await start(bytesOf(tables))
    expect(db.get_item_db(1001)).toBe(db.get_item_db('1001'))
    expect(db.get_attr_up_db('cat', 1)).toEqual({ coinPerMin: 2 })
    expect(db.get_level_db('0')).toEqual({ title: 'first' })
  })

  it('names what is missing', async () => {
    const { db } = await start(bytesOf(tables))
    // Loading has already logged the two duplicates, which would otherwise head the list below.
    errors.mockClear()
    expect(db.get_item_db('toString')).toBeUndefined()
    // The message names only the position, 3, even though it is the group that does not exist.
    expect(db.get_attr_up_db('dog', 3)).toBeUndefined()
    expect(db.get_level_db(1)).toBeUndefined()
    expect(db.getDb('nothing')).toBeUndefined()
    expect(errors.mock.calls.map(([line]) => line)).toEqual([
      "can't find data in item_db by id [toString]",
      "can't find data in attr_up_db by level [3]",
      "can't find data in level_db by id [1]",
      '[警告] db.getDb db not found! dbName=[nothing]',
    ])
  })

  it('makes shoe parts items and colour eggs quests, in the order of their numbers', async () => {
    const { db } = await start(bytesOf(tables))
    // Integer-like keys come first in ascending order whatever the insertion order, and `name`
    // follows them.
    expect(Object.keys(db.get_item_db_map()!)).toEqual(['700', '1001', '15026', '100001', 'name'])
    expect(db.get_item_db(700)).toBe(db.get_shoe_part_db(700))
    expect(db.get_item_db(700)).toMatchObject({ type: 2, subType: 2 })
    expect(db.get_quest_db(10)).toMatchObject({ type: 11 })
    expect(errors.mock.calls.map(([line]) => line)).toEqual(['物品重复', '任务重复'])
  })
})

// The last column counts logged faults: null skips decoding, so nothing is thrown, while the other
// three throw inside `init`.
it.each([
  ['missing', null, 0],
  ['still compressed', gzipSync(bytesOf(tables)), 1],
  ['not JSON', strToU8('{'), 1],
  ['without tables', bytesOf(null), 1],
])('a file that is %s lets the game go on, but nothing is saved', async (_, file, faultCount) => {
  const { db, sent, faults, stopWriting, answers } = await start(file)
  expect(answers).toEqual([false])
  expect(sent).toHaveBeenCalledExactlyOnceWith('CFG_LOAD_FINISH')
  expect(faults).toHaveBeenCalledTimes(faultCount)
  expect(stopWriting).toHaveBeenCalledOnce()
  expect(db.get_item_db(1001)).toBeUndefined()
})
