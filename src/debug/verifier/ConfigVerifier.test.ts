/*
 * Runs single checks of `ConfigVerifier` on small made-up tables and compares the error lines they
 * write, in order and in full number. Each case mixes faulty rows with sound ones, so it also
 * fails when a check reports too much. The tables go into the shared `db`, the bad words and bone
 * records into their own managers.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { makeDynamicBoneRecord } from '../../avatar/config/configRecords'
import { mgr3DConfig } from '../../avatar/config/mgr3DConfig'
import { mgrBadWord } from '../../data/activities/mgrBadWord'
import { db } from '../../data/config/db'
import { ConfigVerifier } from './ConfigVerifier'

type Check = Exclude<keyof typeof ConfigVerifier, 'prototype'>

/**
 * Gives the first argument of each `console.error` call. The spy is set before the tables are, so
 * complaints of the database itself count as findings too.
 */
function findings(check: Check, tables: object = {}): string[] {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {})
  vi.spyOn(console, 'log').mockImplementation(() => {})
  db.setAllDbs(tables)
  ConfigVerifier[check]()
  return error.mock.calls.map(([line]) => line)
}
// Takes the spies off, so that no case sees the lines of the one before.
afterEach(() => void vi.restoreAllMocks())
mgrBadWord.setWords(['mud'])

const part = (gid: number, ...viewList: string[]) => ({ type: 2, subType: 1, gid, viewList })
const quest = (desc: string, ...goals: string[]) => ({ desc, goals })
const cycle = (params: string, delta: number, type = 0) => ({ type, params, delta, duration: 5 })

// In the quest case, row 1 names a goal that does not exist, row 2 says 4 where the goal is 3, row
// 3 agrees, and rows 4 and 5 are skipped for want of a text or a goal.
test.each<[Check, object, string[]]>([
  [
    'questDb',
    {
      quest_db: {
        1: quest('do 3', 'gone'),
        2: quest('do 4', 'g'),
        3: quest('do 3', 'g'),
        4: quest('', 'g'),
        5: quest('x'),
      },
      goal_db: { g: { value: 3 } },
    },
    ["can't find data in goal_db by id [gone]", '任务描述[2]可能与目标值不相等.'],
  ],
  [
    'nameDb',
    {
      name_db: [
        { name: 'Ann', name1: 'muddy' },
        { name: 'Bea', name1: '' },
      ],
    },
    ['非法名字:Ann'],
  ],
  ['nameDb', {}, ['[警告] db.getDb db not found! dbName=[name_db]']],
  [
    'itemDb',
    { item_db: { 7: part(0, 'hat', 'gone'), 8: { type: 1, viewList: ['x'] } }, model_db: { hat: {} } },
    ['部件[7]外观[gone]丢失.'],
  ],
  ['suitDb', { suit_db: { 1: { parts: ['7', '9'] } }, item_db: { 7: part(0) } }, ['套装[1]部件[9]丢失.']],
  [
    'talkDb',
    { suit_db: { 1: { talkId: 'a' }, 2: { talkId: 'b' } }, level_db: [{}, { talkId: 'c' }], talk_db: { a: {} } },
    ['套装[2]对话[b]丢失.', '关卡[1]对话[c]丢失.'],
  ],
  [
    'switchDb',
    { switch_db: { 1: cycle('0:0', 5), 2: cycle('', 9), 3: cycle('1:2:3:4:5', 0), 4: cycle('', 0, 1) } },
    ['周期开关起始时间有问题:', '周期开关间隔有问题:0', '周期开关间隔小于有效时间:0'],
  ],
  [
    'testPaintData',
    {
      item_db: { 7: part(1, 'lips'), 8: part(2, 'lips') },
      part_type_db: { 1: { paintable: true }, 2: {} },
      model_db: { lips: { resPath: 'res/lips.png' } },
    },
    [expect.stringContaining('找不到部件[7][lips]的涂抹区域数据')],
  ],
])('%s names the faulty rows and no other', (check, tables, lines) => {
  expect(findings(check, tables)).toEqual(lines)
})

test('a swinging chain inside another is named', () => {
  // Bone records do not come from `db`, so they are set here. Sorted by length the routes are c,
  // a, a/b, and only a begins a later one.
  mgr3DConfig.setDynamicBoneInfos({ hair: ['a/b', 'c', 'a'].map(makeDynamicBoneRecord) })
  expect(findings('matConfig')).toEqual(['模型[hair]动态骨骼[1:a/b]包含[2:a]!'])
})
