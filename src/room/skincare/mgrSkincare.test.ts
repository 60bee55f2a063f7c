import { beforeEach, expect, test, vi } from 'vitest'
import prefab from '../../../content/ui/prefabs/SkincareItem'
import { smallTables } from '../../../tests/smallTables'
import { packTables, startGame } from '../../../tests/startGame'
import type { TableSet } from '../../data/tables/index'
import { MemoryStore } from '../../engine/host/storage'

const MOOD = '1020'
const product = (id: string, order: number, num0: number, num1: number) => ({
  id,
  type: 2,
  subType: 0,
  gid: 0,
  icon: '',
  name: id,
  order,
  num0,
  num1,
})
const products = [product('30', 0, 10, 50), product('31', 1, 20, 2), product('32', 2, 15, 0), product('33', 2, 15, 0)]
const level = { reqId1: '1005', reqCnt1: 10, playMax: 10, xinQingMax: 100, xinQingAddition: 70, 30: 60, 31: 0 }
const tables = packTables({
  ...smallTables,
  item_db: { ...smallTables.item_db, ...Object.fromEntries(products.map((row) => [row.id, row])) },
  role_up_db: { doll: [level, level, level] },
} as unknown as TableSet)

beforeEach(() => {
  for (const output of ['log', 'info', 'warn', 'error'] as const) vi.spyOn(console, output).mockImplementation(() => {})
})

async function start(mood = 0) {
  const game = await startGame(new MemoryStore(), tables)
  game.DataManagerHub.mItem.setItem(MOOD, mood)
  const { mgrSkincare } = await import('./mgrSkincare')
  const { mgrAlert } = await import('../../ui/alerts/mgrAlert')
  const { mgrAdv } = await import('../../sdk/mgrAdv')
  const count = (id: string) => game.DataManagerHub.mItem.getItemCount(id)
  return { ...game, mgrSkincare, mgrAlert, mgrAdv, count }
}

/** Buttons for products, and the ids that they hand to the panel. */
async function startShelf(...ids: string[]) {
  const game = await start()
  const { loader } = await import('../../engine/loader/Loader')
  const { Prefab } = await import('../../engine/2d/Prefab')
  const { NodeEvent } = await import('../../engine/2d/NodeEvent')
  const { SkincareItem } = await import('./SkincareItem')
  const path = 'res/prefab/SkincareItem.json'
  loader.cacheRes(path, 'PREFAB2D', new Prefab(path, prefab))
  vi.spyOn(game.mgrAdv, 'getActive').mockReturnValue(true)
  const sent = vi.spyOn(game.GameGlobal, 'sendMsg')
  const chosen = () =>
    sent.mock.calls.filter(([name]) => name === 'UI_SELECT_OPT_ITEM').map(([, choice]: any[]) => choice.itemDb.id)
  const items = ids.map((id) => new SkincareItem().setItem(id))
  const tap = (index: number) => items[index]!.node.event(NodeEvent.CLICK)
  return { ...game, items, tap, chosen }
}

test.each([
  [49, false, 0, 0],
  [50, false, 0, 35],
  [149, false, 0, 52],
  [150, false, 0, 70],
  [180, true, 0, 52],
  [0, true, 0, 52],
  [150, false, 99, 1],
  [150, false, 100, 0],
  [150, false, 120, 0],
])('a score of %d (by advert: %s) at a mood of %d gives %d', async (score, byAdvert, mood, gain) => {
  const { mgrSkincare, count } = await start(mood)
  mgrSkincare.skincareScore = score
  expect([mgrSkincare.finishSkincare(byAdvert), count(MOOD)]).toEqual([gain, mood + gain])
})

test.each([
  [69, 1],
  [70, 0],
])('at a mood of %d of 100, saying yes starts %d runs', async (mood, runs) => {
  const { mgrSkincare, mgrAlert, mgrAdv } = await start(mood)
  vi.spyOn(mgrAdv, 'checkActive').mockReturnValue(false)
  vi.spyOn(mgrAlert, 'alertDialog').mockImplementation((_text, _title, confirm) => confirm?.())
  const onStart = vi.fn()
  mgrSkincare.checkPlayable(onStart)
  expect(onStart).toHaveBeenCalledTimes(runs)
})

test('a product costs what the level says, else its own price; it is used up when its step is done', async () => {
  const { mgrSkincare, tap, chosen, count } = await startShelf('30', '31')
  tap(0)
  tap(1)
  expect([chosen(), count('1001'), count('1000')]).toEqual([['30', '31'], 40, 3])
  mgrSkincare.finishOpt('31')
  expect([count('30'), count('31'), mgrSkincare.skincareScore]).toEqual([1, 0, 20])
})

test.each([
  ['cannot pay', 0, '', []],
  ['cannot pay and is shown a hint', 0, 'OPT_IDLE_TU_LIAN', []],
  ['owns it', 1, '', ['30']],
  ['is guided', 0, 'ENTER_SKINCARE', ['30']],
])('who %s keeps her coins', async (_who, owned, guide, handed) => {
  const { DataManagerHub, GameGlobal, mgrAlert, tap, chosen, count } = await startShelf('30')
  const lacks = vi.spyOn(mgrAlert, 'alertNotEnough').mockImplementation(() => {})
  DataManagerHub.mItem.setItem('1001', 59)
  DataManagerHub.mItem.setItem('30', owned)
  const { above } = await import('../above')
  GameGlobal.isGuiding = guide !== ''
  above.guide.isRunning = (id) => id === guide
  tap(0)
  expect([chosen(), count('1001'), lacks.mock.calls.length]).toEqual([handed, 59, 1 - handed.length])
})

test('an advert gives its own product, and only one in a run', async () => {
  const { GameGlobal, items, chosen, count } = await startShelf('32', '33')
  GameGlobal.sendMsg('ADV_SHOW_SUC', { advName: 'try_part', params: '33' })
  GameGlobal.sendMsg('ADV_SHOW_SUC', { advName: 'skincare_item', params: '32' })
  expect([chosen(), count('32'), count('33')]).toEqual([['32'], 1, 0])
  expect(items.map((item) => item.setItem(item.itemDb!.id).node.visible)).toEqual([true, false])
})
