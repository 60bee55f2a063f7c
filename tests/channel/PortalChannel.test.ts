import { readFileSync } from 'node:fs'
import { beforeEach, expect, test, vi } from 'vitest'
import { MemoryStore } from '../../src/engine/host/storage'
import type { AdvRow } from '../../src/data/tables/items'
import { smallTables } from '../smallTables'
import { packTables, startGame, type RunningGame } from '../startGame'
import { HoldingPortal } from './HoldingPortal'

const DIAMONDS = '1000'
const GIFT: AdvRow = { advName: 'gift', advType: 'video', advId: '4', copIndex: 0, defaultRate: 100, desc: '' }
const tables = packTables({ ...smallTables, adv_db: { gift: GIFT } })

let game: RunningGame
let portal: HoldingPortal
let adverts: typeof import('../../src/sdk/mgrAdv').mgrAdv
/** What the game has heard of its films. */
let heard: string[]

beforeEach(async () => {
  vi.useFakeTimers()
  for (const output of ['log', 'info', 'warn', 'error'] as const) vi.spyOn(console, output).mockImplementation(() => {})
  portal = new HoldingPortal()
  vi.stubGlobal('portal', portal)
  game = await startGame(new MemoryStore(), tables)
  const { channel } = await import('../../src/sdk/qx/modules/QXSdkModuleLoader')
  channel.Module = (await import('./PortalChannel')).PortalChannel
  const { SDKBridge } = await import('../../src/sdk/SDKBridge')
  const { mgrSdk } = await import('../../src/sdk/mgrSdk')
  adverts = (await import('../../src/sdk/mgrAdv')).mgrAdv
  SDKBridge.init()
  mgrSdk.onload()
  adverts.onload()
  mgrSdk.setVersion({})
  game.wait(1)
  expect(mgrSdk.isChnResult).toBe(true)
  heard = []
  adverts.registerMsg({
    ADV_SHOW_SUC: ({ params }) => heard.push(`seen ${params}`),
    ADV_SHOW_FAIL: ({ params }) => heard.push(`failed ${params}`),
  })
})

const ask = (params: number) => adverts.dispatchAdv('gift', params, true)

test('a film takes one result: the first, however late it comes', () => {
  expect([ask(1), ask(2), portal.films.length]).toEqual([true, true, 1])
  portal.films[0]!('started')
  game.wait(50)
  for (const what of ['seen', 'seen', 'none'] as const) portal.films[0]!(what)
  game.wait(1)
  expect(heard).toEqual(['seen 1'])

  ask(3)
  portal.films[1]!('skipped')
  game.wait(1)
  ask(4)
  portal.films[2]!('none')
  game.wait(1)
  expect(heard.slice(1)).toEqual(['failed 3', 'failed 4'])
})

test.each([
  ['the next request', () => ask(1)],
  ['the return to the game', () => game.GameGlobal.sendMsg('SYS_SHOW')],
])('%s ends a film that was never answered', async (_, comeBack) => {
  ask(1)
  portal.films[0]!('started')
  game.wait(31)
  expect(heard).toEqual([])
  comeBack()
  game.wait(4)
  expect(heard).toEqual(['failed 1'])
  ask(1)
  portal.films[1]!('started')
  portal.films[0]!('seen')
  portal.films[1]!('seen')
  game.wait(1)
  expect(heard).toEqual(['failed 1', 'seen 1'])
})

test('a film that was given up and seen after all still pays', () => {
  ask(1)
  portal.films[0]!('started')
  game.wait(60)
  game.GameGlobal.sendMsg('SYS_SHOW')
  game.wait(4)
  for (const what of ['seen', 'seen'] as const) portal.films[0]!(what)
  game.wait(1)
  expect(heard).toEqual(['failed 1', 'seen 1'])
})

test('a good for real money is ordered once until its payment is decided, and comes once', () => {
  const { mPay, mItem } = game.DataManagerHub
  const before = mItem.getItemCount(DIAMONDS)
  const answers: boolean[] = []
  const buy = () => mPay.buyGoods('diamonds', (ok) => answers.push(ok))
  for (let tap = 0; tap < 3; tap++) buy()
  portal.payments[0]!('waiting')
  game.wait(1)
  buy()
  expect([portal.payments.length, answers]).toEqual([1, []])
  for (const outcome of ['paid', 'paid', 'failed'] as const) portal.payments[0]!(outcome)
  game.wait(1)
  expect([answers, mItem.getItemCount(DIAMONDS) - before]).toEqual([[true], 60])
  buy()
  portal.payments[1]!('failed')
  game.wait(1)
  expect([answers, mItem.getItemCount(DIAMONDS) - before]).toEqual([[true, false], 60])
})

test('the publishers read of the module that is played here', () => {
  const [document, code] = ['docs/services.md', 'tests/channel/PortalChannel.ts'].map((file) =>
    readFileSync(file, 'utf8'),
  )
  expect(document).toContain(code)
})
