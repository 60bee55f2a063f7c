import { expect, test, vi } from 'vitest'
import scene from '../../../content/ui/panels/dressUp/PanelRoom'
import { startGame } from '../../../tests/startGame'
import { RoomType } from '../../data/ids/RoomType'
import { MemoryStore } from '../../engine/host/storage'
import type { DialogContext } from '../../ui/alerts/DialogContext'

const LENT = { 2: 'p2' }

async function openRoom(store: MemoryStore, type: RoomType) {
  for (const output of ['log', 'info', 'warn', 'error'] as const) vi.spyOn(console, output).mockImplementation(() => {})
  const game = await startGame(store)
  const { Prefab } = await import('../../engine/2d/Prefab')
  const { GameConfig } = await import('../../start/GameConfig')
  const { MainRoomScene } = await import('../../avatar/rooms/MainRoomScene')
  const { PanelRoom } = await import('./PanelRoom')
  GameConfig.init()
  vi.spyOn(MainRoomScene.prototype, 'load').mockImplementation(() => {})
  game.mgrPart.setWearPart({ ...LENT })
  const room = new PanelRoom({ type, parts: {} }).createFromNode(new Prefab('', scene).create())
  room.buildUi()
  return { ...game, room }
}

test.each([
  ['her own room keeps a new look', RoomType.NORMAL, { 1: 'p1' }, { 1: 'p1' }],
  ['her own room without a new look keeps what was lent to her', RoomType.NORMAL, {}, LENT],
  ["another's room leaves her own doll as she is", RoomType.SZZ, { 1: 'p1' }, LENT],
])('who follows a clue out of %s', async (_, type, look, atHome) => {
  const { GameGlobal, mgrPart, room } = await openRoom(new MemoryStore(), type)
  Object.assign(room.wearParts, look)
  GameGlobal.sendMsg('JUMP_PANEL_BEFORE')
  expect(mgrPart.partsWear).toEqual(atHome)
})

test('a call in the middle of a new look costs her nothing, and keeps nothing that she has left', async () => {
  const store = new MemoryStore()
  const { FileRecord, GameGlobal, room } = await openRoom(store, RoomType.NORMAL)
  const { mgrAlert } = await import('../../ui/alerts/mgrAlert')
  vi.spyOn(mgrAlert, 'alertDialog').mockImplementation((dialog) => (dialog as DialogContext).cancel!())
  const atNextStart = async () => (await startGame(store)).mgrPart.partsWear
  Object.assign(room.wearParts, { 1: 'p1' })

  GameGlobal.sendMsg('SYS_HIDE')
  expect(await atNextStart()).toEqual({ 1: 'p1' })
  GameGlobal.sendMsg('SYS_SHOW')
  FileRecord.save()
  expect(await atNextStart()).toEqual(LENT)
  room.on_click_btnBack()
  GameGlobal.sendMsg('SYS_HIDE')
  expect(await atNextStart()).toEqual(LENT)
})
