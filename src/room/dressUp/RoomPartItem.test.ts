import { beforeEach, expect, test, vi } from 'vitest'
import scene from '../../../content/ui/prefabs/RoomPartItem'
import { smallTables } from '../../../tests/smallTables'
import { packTables, startGame } from '../../../tests/startGame'
import { MemoryStore } from '../../engine/host/storage'
import type { TableSet } from '../../data/tables/index'

const LIPS = 5
const HAT = 9
const part = (id: string, gid: number) => ({ id, type: 2, subType: 1, gid, icon: '', name: id, quality: 1 })

beforeEach(() => {
  for (const output of ['log', 'info', 'warn', 'error'] as const) vi.spyOn(console, output).mockImplementation(() => {})
})

/** Cells of the given parts, all owned, with the messages that they send to the room. */
async function showCells(parts: Record<string, number>, wears: Record<string, string>, defaults = wears) {
  const item_db = Object.fromEntries(Object.entries(parts).map(([id, gid]) => [id, part(id, gid)]))
  const part_type_db = { [LIPS]: { name: 'lips', icon: '', cameraIdx: 0, paintable: true }, [HAT]: { name: 'hat' } }
  const tables = { ...smallTables, item_db: { ...smallTables.item_db, ...item_db }, part_type_db }
  const { GameGlobal } = await startGame(new MemoryStore(), packTables(tables as unknown as TableSet))
  const { loader } = await import('../../engine/loader/Loader')
  const { ResType } = await import('../../engine/loader/ResType')
  const { Prefab } = await import('../../engine/2d/Prefab')
  const { registerClass } = await import('../../engine/classes')
  const { UIHVLayout } = await import('../../script/extensions/component/UIHVLayout')
  const { MsgHandler } = await import('../../core/MsgHandler')
  const { frame } = await import('../../engine/frame')
  const { MenuNode } = await import('./MenuNode')
  const { RoomPartItem } = await import('./RoomPartItem')
  registerClass('UIHVLayout', UIHVLayout)
  const path = 'res/prefab/RoomPartItem.json'
  loader.cacheRes(path, ResType.PREFAB2D, new Prefab(path, scene))

  const sent: string[] = []
  const room = new MsgHandler()
  const names = ['SET_PART', 'REMOVE_PART', 'SET_BRUSH', 'REMOVE_BRUSH', 'PLAY_ZANTONG_ANIM', 'UPDATE_UNUSED']
  room.registerListeners(Object.fromEntries(names.map((name) => [name, () => sent.push(name)])))
  room.startProcMsg()
  // The room keeps the outfit that all cells look at.
  const outfit = { ...wears }
  const dresser = new MsgHandler()
  dresser.registerListeners({
    SET_PART: ({ partId }: { partId: string }) => (outfit[parts[partId]!] = partId),
    REMOVE_PART: ({ partId }: { partId: string }) => (outfit[parts[partId]!] = defaults[parts[partId]!]!),
  })
  dresser.startProcMsg()
  const cells = Object.keys(parts).map((partId) => {
    const cell = new RoomPartItem()
    const state = { score: 0, owned: true, bAdv: false, bTuiJian: false }
    cell.setData(new MenuNode(partId, { partId, ...state, parts: outfit, defaultParts: defaults }))
    return cell
  })
  return {
    say: (name: 'UI_SELECT_PART' | 'PAINT_FINISH', partId: string) => GameGlobal.sendMsg(name, partId),
    endFrame: () => frame.run(16),
    ticks: () => cells.filter((cell) => cell.used.visible).map((cell) => cell.partId),
    sent: () => sent.splice(0),
  }
}

test('lips are painted: a brush comes, and she wears them when the painting is done', async () => {
  const room = await showCells({ bare: LIPS, rose: LIPS }, { [LIPS]: 'bare' })
  room.say('UI_SELECT_PART', 'rose')
  expect([room.ticks(), room.sent()]).toEqual([['rose'], ['SET_BRUSH']])
  room.say('PAINT_FINISH', 'rose')
  expect([room.ticks(), room.sent()]).toEqual([['rose'], ['PLAY_ZANTONG_ANIM', 'REMOVE_BRUSH', 'SET_PART']])
})

test('a second tap puts the brush away, and the tick goes back to what she wears', async () => {
  const room = await showCells({ bare: LIPS, red: LIPS, rose: LIPS }, { [LIPS]: 'red' }, { [LIPS]: 'bare' })
  room.say('UI_SELECT_PART', 'rose')
  room.sent()
  room.say('UI_SELECT_PART', 'rose')
  room.endFrame()
  expect([room.ticks(), room.sent()]).toEqual([['red'], ['REMOVE_BRUSH', 'UPDATE_UNUSED']])
})

test('a hat is worn at a tap and taken off at the next; then the usual one has the tick again', async () => {
  const room = await showCells({ cap: HAT, crown: HAT }, { [HAT]: 'cap' })
  room.say('UI_SELECT_PART', 'crown')
  expect([room.ticks(), room.sent()]).toEqual([['crown'], ['SET_PART']])
  room.say('UI_SELECT_PART', 'crown')
  room.endFrame()
  expect([room.ticks(), room.sent()]).toEqual([['cap'], ['REMOVE_PART', 'UPDATE_UNUSED']])
})

test('what she wears without a choice cannot be taken off', async () => {
  const room = await showCells({ cap: HAT }, { [HAT]: 'cap' })
  room.say('UI_SELECT_PART', 'cap')
  expect([room.ticks(), room.sent()]).toEqual([['cap'], []])
})
