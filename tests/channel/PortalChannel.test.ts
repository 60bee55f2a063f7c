import { readFileSync } from 'node:fs'
import { beforeEach, expect, test, vi } from 'vitest'
import { MemoryStore } from '../../src/engine/host/storage'
import type { TableSet } from '../../src/data/tables/index'
import type { AdvRow } from '../../src/data/tables/items'
import type { DialogContext } from '../../src/ui/alerts/DialogContext'
import { smallTables } from '../smallTables'
import { packTables, startGame, type RunningGame } from '../startGame'
import { type FilmNews, HoldingPortal } from './HoldingPortal'

const DIAMONDS = '1000'
const GIFT: AdvRow = { advName: 'gift', advType: 'video', advId: '4', copIndex: 0, defaultRate: 100, desc: '' }
const CRYSTALS = '1006'
const crystals = { id: CRYSTALS, type: 1 as const, icon: '', name: '' }
/** Sold once, each for money. */
const [DRESS, SHOES] = ['p1', 'p2'].map((part, order) => ({
  ...smallTables.pay_db.diamonds,
  gid: 3,
  order,
  switchId: part,
  getItemId: part,
  getCount: 1,
}))
const once = { type: 0, count: 1, params: '00:00', duration: 0, delta: 24 }
const withGoods = (goods: object) =>
  packTables({
    ...smallTables,
    adv_db: { gift: GIFT, pvp_add_score: { ...GIFT, advName: 'pvp_add_score' } },
    item_db: { ...smallTables.item_db, [CRYSTALS]: crystals },
    pay_db: { ...smallTables.pay_db, ...goods },
    switch_db: { ...smallTables.switch_db, p1: once, p2: once },
  } as unknown as TableSet)
const tables = withGoods({ dress: DRESS, shoes: SHOES })
const earlierTables = withGoods({ shoes: SHOES })

let game: RunningGame
let portal: HoldingPortal
let db: typeof import('../../src/data/config/db').db
let adverts: typeof import('../../src/sdk/mgrAdv').mgrAdv
let store: MemoryStore
/** What the game has heard of its films. */
let heard: string[]

/** A module may ask and answer in promises. */
const settle = () => vi.advanceTimersByTimeAsync(0)

async function wait(seconds = 1): Promise<void> {
  await settle()
  game.wait(seconds)
}

/** Loads the page; the platform lives on, and so does what the game has stored. */
async function start(version = tables): Promise<void> {
  game = await startGame(store, version)
  const { channel } = await import('../../src/sdk/qx/modules/QXSdkModuleLoader')
  channel.Module = (await import('./PortalChannel')).PortalChannel
  const { SDKBridge } = await import('../../src/sdk/SDKBridge')
  const { mgrSdk } = await import('../../src/sdk/mgrSdk')
  db = (await import('../../src/data/config/db')).db
  adverts = (await import('../../src/sdk/mgrAdv')).mgrAdv
  SDKBridge.init()
  mgrSdk.onload()
  adverts.onload()
  mgrSdk.setVersion({})
  // A module may hold the start back for three seconds.
  await vi.advanceTimersByTimeAsync(3100)
  await wait()
  expect(mgrSdk.isChnResult).toBe(true)
  // In the page the platform's client is there before the managers have loaded.
  game.GameGlobal.sendMsg('BASE_MGR_LOADED')
  heard = []
  adverts.registerMsg({
    ADV_SHOW_SUC: ({ params }) => heard.push(`seen ${params}`),
    ADV_SHOW_FAIL: ({ params }) => heard.push(`failed ${params}`),
  })
}

beforeEach(async () => {
  vi.useFakeTimers()
  for (const output of ['log', 'info', 'warn', 'error'] as const) vi.spyOn(console, output).mockImplementation(() => {})
  portal = new HoldingPortal()
  vi.stubGlobal('portal', portal)
  store = new MemoryStore()
  await start()
})

async function touchGame(): Promise<void> {
  const { stage } = await import('../../src/engine/2d/Stage')
  stage.pointer.down(5, 5)
  stage.pointer.up(5, 5)
}

const ask = (params: number) => adverts.dispatchAdv('gift', params, true)

/** What the platform tells about a film, by its number. */
async function tell(film: number, ...news: FilmNews[]): Promise<void> {
  await settle()
  for (const what of news) portal.films[film]!(what)
  await settle()
}

test('a film takes one result: the first, however late it comes', async () => {
  expect([ask(1), ask(2)]).toEqual([true, true])
  await tell(0, 'started')
  expect(portal.films.length).toBe(1)
  await wait(50)
  await tell(0, 'seen', 'seen', 'none')
  await wait()
  expect(heard).toEqual(['seen 1'])

  ask(3)
  await tell(1, 'skipped')
  await wait()
  ask(4)
  await tell(2, 'none')
  await wait()
  expect(heard.slice(1)).toEqual(['failed 3', 'failed 4'])
})

test.each([
  ['the next request', () => ask(1)],
  ['a touch of the game', touchGame],
])('%s ends a film that was never answered', async (_, comeBack) => {
  ask(1)
  await tell(0, 'started')
  await wait(31)
  expect(heard).toEqual([])
  // The film may lie over the page that she comes back to.
  game.GameGlobal.sendMsg('SYS_SHOW')
  await wait(4)
  expect(heard).toEqual([])
  await comeBack()
  await wait(4)
  expect(heard).toEqual(['failed 1'])
  ask(1)
  await tell(1, 'started')
  await tell(0, 'seen')
  await tell(1, 'seen')
  await wait()
  expect(heard).toEqual(['failed 1', 'seen 1'])
})

test('a film that was given up and seen after all still pays', async () => {
  ask(1)
  await tell(0, 'started')
  await wait(60)
  await touchGame()
  await wait(4)
  await tell(0, 'seen', 'seen')
  await wait()
  expect(heard).toEqual(['failed 1', 'seen 1'])
})

test.each([
  ['the film before', ['started', 'seen', 'seen'], ['seen 1']],
  ['a film that is broken off', ['started', 'skipped', 'seen'], []],
] as const)('a film may begin after its time-out, also when another was asked for: %s', async (_, news, result) => {
  ask(1)
  await vi.advanceTimersByTimeAsync(31_000)
  await wait()
  expect(heard).toEqual(['failed 1'])
  ask(2)
  await tell(0, ...news)
  await tell(1, 'none')
  await wait()
  expect(heard.slice(1)).toEqual([...result, 'failed 2'])
})

test('the film that should have saved a lost game still brings its crystals, once, also when it is offered again', async () => {
  const { Rescue } = await import('../../src/contests/pvp/Rescue')
  const { mgrAlert } = await import('../../src/ui/alerts/mgrAlert')
  vi.spyOn(mgrAlert, 'alertAdvDialog').mockImplementation((dialog) => (dialog as DialogContext).confirm!())
  const [helped, declined] = [vi.fn(), vi.fn()]
  new Rescue({ helped, declined }).offer()
  await tell(0, 'none')
  await wait()
  expect(declined).toHaveBeenCalledTimes(1)
  for (const film of [1, 2]) {
    adverts.dispatchAdv('pvp_add_score', null, true)
    await tell(film, 'started', 'seen')
    await wait()
  }
  expect(game.DataManagerHub.mItem.getItemCount(CRYSTALS)).toBe(120)
  expect(helped).not.toHaveBeenCalled()
})

const BAG = 60
const diamonds = () => game.DataManagerHub.mItem.getItemCount(DIAMONDS)
const order = (good = 'diamonds') => game.DataManagerHub.mPay.buyGoods(good, () => {})
const isOrdered = (good = 'diamonds') => game.DataManagerHub.mPay.isOrdered(good)
const MINUTE = 61
const DAY = 24 * 3600

/** "order", "a minute", or the number of an order and the platform's answer to it. */
async function play(...steps: string[]): Promise<void> {
  for (const step of steps) {
    const [number, outcome] = step.split(' ')
    if (step === 'order') order()
    else if (step === 'a minute') await wait(MINUTE)
    else portal.payments[Number(number)]!(outcome as 'paid' | 'waiting' | 'failed')
    await wait()
  }
}

test('a good for money is ordered once until its payment is decided, or for a minute', async () => {
  await play('order', 'order', '0 waiting', 'order')
  expect([portal.payments.length, isOrdered()]).toEqual([1, true])
  await play('a minute')
  expect(isOrdered()).toBe(false)
  await play('order', '1 failed')
  expect([portal.payments.length, isOrdered()]).toEqual([2, false])
})

test('what exists once stays ordered while somebody else is asked, also in the next run, but for three days at most', async () => {
  order('dress')
  await settle()
  portal.payments[0]!('waiting')
  await wait(MINUTE)
  await start()
  order('dress')
  await settle()
  expect([portal.payments.length, isOrdered('dress')]).toEqual([1, true])
  await wait(3 * DAY)
  expect(isOrdered('dress')).toBe(false)
})

test('an order of which nothing was heard before the page went holds its good for the rest of its minute', async () => {
  order()
  await wait(6)
  await start()
  expect(isOrdered()).toBe(true)
  await wait(MINUTE)
  expect(isOrdered()).toBe(false)
})

test('of two orders for one dress that are both paid, the second brings what she still lacks', async () => {
  const { mItem } = game.DataManagerHub
  for (const number of [0, 1]) {
    order('dress')
    await wait(MINUTE)
    expect(portal.payments.length).toBe(number + 1)
  }
  for (const pay of portal.payments) pay('paid')
  await wait()
  expect(['p1', 'p2'].map((part) => mItem.getItemCount(part))).toEqual([1, 1])
})

test('a payment is never forgotten, however many taps were cancelled since', async () => {
  await play('order', '0 paid', 'order', '1 paid')
  for (let tap = 2; tap < 70; tap++) await play('order', `${tap} failed`)
  await start()
  const before = diamonds()
  for (const note of portal.notes.slice(0, 2)) portal.tellMeanwhile(note, 'paid')
  await wait()
  expect(diamonds()).toBe(before)
})

test.each([
  ['a failure that is told again ends no later order', 1, ['order', '0 failed', 'order', '0 failed', '1 paid']],
  ['a payment that is told again pays for no cancelled order', 1, ['order', '0 paid', 'order', '0 paid', '1 failed']],
  ['a late failure leaves the next order alone', 1, ['order', 'a minute', 'order', '0 failed', '1 paid']],
  ['two orders that waited both come', 2, ['order', '0 waiting', 'a minute', 'order', '1 paid', '0 paid', '1 paid']],
  ['what was refused first and is paid after all comes once', 1, ['order', '0 failed', '0 paid', '0 paid', '0 failed']],
])('%s', async (_, bags, steps) => {
  const before = diamonds()
  await play(...steps)
  expect(diamonds() - before).toBe(bags * BAG)
})

test.each([
  ['never answered', [], 1],
  ['refused', ['0 failed'], 1],
  ['paid', ['0 paid'], 0],
] as const)('an order that was %s before the game had ended comes once', async (_, answers, bags) => {
  // Coins that the shop sells follow her income; a start finds the table's number again.
  db.get_pay_db('diamonds')!.getCount = BAG + 5
  await play('order', ...answers)
  await wait(6)
  await start()
  const before = diamonds()
  for (let time = 0; time < 2; time++) portal.tellMeanwhile(portal.notes[0]!, 'paid')
  await wait(6)
  expect(diamonds() - before).toBe(bags * (BAG + 5))
  await start()
  portal.tellMeanwhile(portal.notes[0]!, 'paid')
  await wait()
  expect(diamonds() - before).toBe(bags * (BAG + 5))
})

test('what is paid for while no frames run is hers, once, though the phone ends the hidden page', async () => {
  const { visibility } = await import('../../src/engine/host/visibility')
  const before = diamonds()
  await play('order', '0 waiting')
  await wait(6)
  visibility.report(false)
  portal.payments[0]!('paid')
  await settle()
  await start()
  expect(diamonds() - before).toBe(BAG)
  portal.tellMeanwhile(portal.notes[0]!, 'paid')
  await wait(6)
  expect(diamonds() - before).toBe(BAG)
})

test('what was refused while the game was closed can be ordered again at once', async () => {
  order('dress')
  await settle()
  portal.payments[0]!('waiting')
  await wait(6)
  await start()
  expect(isOrdered('dress')).toBe(true)
  portal.tellMeanwhile(portal.notes[0]!, 'failed')
  await wait()
  expect(isOrdered('dress')).toBe(false)
})

test.each([
  ['that she had ordered', () => order('dress'), () => portal.notes[0]!],
  ['that nobody remembers', () => {}, () => '{"payId":"dress","order":"1"}'],
])(
  'a dress %s, paid for while an earlier version ran, comes with the version that has it, once',
  async (_, buy, note) => {
    buy()
    await wait(6)
    await start(earlierTables)
    for (const outcome of ['paid', 'paid', 'failed'] as const) portal.tellMeanwhile(note(), outcome)
    await wait(6)
    await start(earlierTables)
    for (let time = 0; time < 2; time++) {
      await start()
      portal.tellMeanwhile(note(), 'paid')
      await wait(6)
      const { mItem, mPay } = game.DataManagerHub
      expect([mItem.getItemCount('p1'), mItem.getItemCount('p2'), mPay.isOrdered('dress')]).toEqual([1, 0, false])
    }
  },
)

test('without the script of the platform films and payments fail at once', async () => {
  vi.stubGlobal('portal', undefined)
  await start()
  ask(1)
  order()
  await wait()
  expect([heard, isOrdered()]).toEqual([['failed 1'], false])
})

test('she is told of what was paid for while the game was closed, once', async () => {
  await play('order', '0 waiting')
  await wait(6)
  await start()
  const { screens } = await import('../../src/data/screens')
  const show = vi.spyOn(screens, 'alertItemsAtRest')
  for (let time = 0; time < 2; time++) portal.tellMeanwhile(portal.notes[0]!, 'paid')
  await wait()
  expect(show.mock.calls).toEqual([[[{ itemId: DIAMONDS, count: BAG }]]])
})

test("a good of the cat's that was paid for meanwhile counts for her level", async () => {
  db.get_pay_db('diamonds')!.gid = 3
  portal.tellMeanwhile('{"payId":"diamonds"}', 'paid')
  await wait()
  expect([diamonds(), game.DataManagerHub.mItem.getItemCount('cat_exp')]).toEqual([5 + BAG, 1])
})

test('a gift code is asked of the platform, and brings its diamonds', async () => {
  const { mgrSdk } = await import('../../src/sdk/mgrSdk')
  const { gameLink } = await import('../../src/sdk/gameLink')
  const add = vi.spyOn(gameLink, 'addWrapItemToList')
  for (const diamonds of [0, 10]) {
    mgrSdk.sendCDK('HEART')
    await settle()
    portal.codes.pop()!(diamonds)
    await wait()
  }
  expect(add.mock.calls).toEqual([[DIAMONDS, 10, 3]])
})

test('the publishers read of the module that is played here', () => {
  const [document, code] = ['docs/services.md', 'tests/channel/PortalChannel.ts'].map((file) =>
    readFileSync(file, 'utf8'),
  )
  expect(document).toContain(code)
})
