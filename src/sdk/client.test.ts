/*
 * Runs the advert, payment and share code against a demo channel module, with a faked clock,
 * storage in memory and a small advert table. A bus collects chosen messages in one shared list,
 * which is emptied before each test. The managers are static and keep their state from test to
 * test, so each test has to undo its mocks and settings. The last one switches the protocol to V5
 * and leaves it so; a test placed after it would run with the older commands.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { GameGlobal } from '../core/GameGlobal'
import { MsgHandler } from '../core/MsgHandler'
import { Timer } from '../core/Timer'
import { cop } from '../data/config/cop'
import { db } from '../data/config/db'
import { timer } from '../engine/frame'
import { MemoryStore, storage } from '../engine/host/storage'
import { gameLink } from './gameLink'
import { InstOrBanner } from './InstOrBanner'
import { mgrAdv } from './mgrAdv'
import { mgrSdk } from './mgrSdk'
import { PayOrders } from './PayOrders'
import { QXModuleQxsdkDemo } from './qx/demo/QXModuleQxsdkDemo'
import { channel } from './qx/modules/QXSdkModuleLoader'
import { SDKBridge } from './SDKBridge'

const heard: [string, any][] = []
const bus = new MsgHandler()
const messages = () => heard.map(([name]) => name)

/** Passes game time, and hands out what the platform has answered. */
function pass(seconds: number): void {
  // Setting the system time fires no timers, so the engine's timer is driven by hand, in
  // milliseconds. The clock moves first, so that callbacks run by the update meet the new time.
  vi.setSystemTime(Date.now() + seconds * 1000)
  Timer.updateTime()
  timer.update(seconds * 1000)
}

/**
 * With a defaultRate of 100 and no copKey the dice cannot refuse a placement, which keeps the
 * tests free of chance; "more" may override it.
 */
const row = (advName: string, advType: string, advId: string, more = {}) => ({
  [advName]: { advName, advType, advId, defaultRate: 100, ...more },
})

// The order counts: the advert table and the channel module must be in place before the bridge and
// the managers start, and the short pass at the end lets the channel's first answers arrive.
beforeAll(() => {
  vi.useFakeTimers()
  for (const output of ['log', 'warn', 'error'] as const) vi.spyOn(console, output).mockImplementation(() => {})
  storage.useStore(new MemoryStore())
  db.setAllDbs({
    adv_db: {
      ...row('gift', 'video', '4', { copCountKey: 'ad_video_counts', copCountIndex: 1, tag: 'g' }),
      ...row('rare', 'video', '4', { copCdKey: 'ad_video_cds', copCdIndex: 0 }),
      ...row('never', 'video', '4', { defaultRate: 0 }),
      ...row('enter_cat', 'interstitial', '1'),
      ...row('banner_cat', 'banner', '2'),
      ...row('banner_shop', 'banner', '2'),
    },
  } as never)
  Timer.initTime()
  channel.Module = QXModuleQxsdkDemo
  SDKBridge.init()
  mgrAdv.onload()
  mgrSdk.onload()
  mgrSdk.setVersion({})
  pass(0.1)
  const names = ['ADV_SHOW_SUC', 'ADV_SHOW_FAIL', 'SDK_VIDEO_VISIBLE', 'SDK_SHARE_SUC', 'ITEM_ADD', 'UI_SHOW_TIP']
  bus.registerListeners(Object.fromEntries(names.map((name) => [name, (data: unknown) => heard.push([name, data])])))
  bus.startProcMsg()
})

beforeEach(() => {
  // A minute outlasts the cool-downs used here, the longest being 30 seconds. The list is emptied
  // afterwards, so messages caused by the jump itself are not counted.
  pass(60)
  heard.length = 0
})

test('the channel has told about itself, and its configuration has the kinds of the defaults', () => {
  expect([mgrSdk.isChnResult, mgrSdk.h5_channel]).toEqual([true, 'qxsdkdemo'])
  expect(cop).toMatchObject({ isPayEnabled: true, isShareEnabled: false, ad_inst_cd: 10, share_close_delta_time: 1 })
  mgrSdk.hotfixCop_V6('no json')
  expect(cop.ad_inst_cd).toBe(10)
})

test('a video rewards with the params of its request, and counts', () => {
  const commitGoal = vi.spyOn(gameLink, 'commitGoal')
  expect(mgrAdv.dispatchAdv('gift', { part: 7 })).toBe(true)
  // The same kind of advert comes back after half a second.
  expect(mgrAdv.dispatchAdv('gift')).toBe(false)
  // The refused second request has left no trace: it stops at the cool-down of its kind, before a
  // film is started.
  expect(messages()).toEqual(['SDK_VIDEO_VISIBLE'])
  pass(0.1)
  // The slice skips the opening message. The film is reported as gone before the reward, because
  // onAdvSuc calls endAdvert first.
  expect(heard.slice(1)).toEqual([
    ['SDK_VIDEO_VISIBLE', false],
    ['ADV_SHOW_SUC', { advName: 'gift', params: { part: 7 } }],
  ])
  expect(commitGoal).toHaveBeenCalledWith('VIDEO_SHOW_SUC', 1, 'gift')
  expect(mgrAdv.getLeftCount('gift')).toBe(mgrAdv.getMaxCount('gift') - 1)
  GameGlobal.sendMsg('DAILY_SWITCH_ACTIVE')
  expect(mgrAdv.getLeftCount('gift')).toBe(mgrAdv.getMaxCount('gift'))
})

test('while a film is coming, more taps ask for no other; one that never comes is given up', () => {
  // With sending mocked no answer ever arrives, so the film stays under way until it times out or
  // a result is fed in by hand.
  const sent = vi.spyOn(SDKBridge, 'sendToSdk').mockImplementation(() => {})
  const requests = () => sent.mock.calls.filter(([command]) => command === '/c/openAdv').length
  const tap = () => mgrAdv.dispatchAdv('gift', null, true)
  expect([tap(), tap(), requests()]).toEqual([true, true, 1])
  pass(31)
  expect([tap(), requests()]).toEqual([true, 2])
  // A failure frees the placement at once, without the wait. The last failure below does the same,
  // so that no pending film leaks into later tests.
  mgrAdv.onAdvShowResult_V6({ code: 0, userData: '{"advName":"gift"}' })
  expect([tap(), requests()]).toEqual([true, 3])
  mgrAdv.onAdvShowResult_V6({ code: 0, userData: '{"advName":"gift"}' })
  sent.mockRestore()
})

test('ratio and cool-down close a placement', () => {
  expect(mgrAdv.getActive('never')).toBe(false)
  expect(mgrAdv.getActive('unknown')).toBe(false)
  mgrSdk.hotfixCop_V6('{"ad_video_cds":"30"}')
  // At time t the first check sets the next time to t + 30, so the second is refused. getActive
  // still says yes, since it ignores a placement's cool-down; 31 seconds later the check passes
  // again.
  expect([mgrAdv.checkActive('rare'), mgrAdv.checkActive('rare'), mgrAdv.getActive('rare')]).toEqual([
    true,
    false,
    true,
  ])
  pass(31)
  expect(mgrAdv.checkActive('rare')).toBe(true)
})

test('of stacked panels only the upper one shows its banner, and none during a video', () => {
  const show = vi.spyOn(mgrAdv, 'dispatchAdv').mockReturnValue(true)
  const close = vi.spyOn(mgrAdv, 'closeAdv')
  // Splicing empties the record of calls, so each expectation sees only what came since the one
  // before.
  const names = (spy: { mock: { calls: unknown[][] } }) => spy.mock.calls.splice(0).map(([name]) => name)
  const lower = new InstOrBanner('enter_cat', 'banner_cat')
  lower.onFocus(true)
  expect(names(show)).toEqual(['enter_cat', 'banner_cat'])
  const upper = new InstOrBanner('', 'banner_shop')
  upper.onFocus(true)
  // The empty name stands for no interstitial; the real dispatchAdv returns false for it.
  expect([names(close), names(show)]).toEqual([['banner_cat'], ['', 'banner_shop']])
  GameGlobal.sendMsg('SDK_VIDEO_VISIBLE', true)
  GameGlobal.sendMsg('SDK_VIDEO_VISIBLE', false)
  // After the video only the banner is asked for again, and only that of the upper panel.
  expect([names(close), names(show)]).toEqual([['banner_shop'], ['banner_shop']])
  upper.onFocus(false)
  upper.dispose()
  lower.onFocus(true)
  expect([names(close), names(show)]).toEqual([['banner_shop'], ['banner_cat']])
  lower.dispose()

  // With this switch on, the banner is asked for only once the interstitial has failed. The
  // setting is shared, so it goes back to 0 below.
  cop.b_inst_or_banner = 1
  const either = new InstOrBanner('enter_cat', 'banner_cat')
  either.onFocus(true)
  expect(names(show)).toEqual(['enter_cat'])
  GameGlobal.sendMsg('ADV_SHOW_FAIL', { advName: 'enter_cat' })
  expect(names(show)).toEqual(['banner_cat'])
  either.dispose()
  cop.b_inst_or_banner = 0
  show.mockRestore()
  close.mockRestore()
})

test.each([
  ['its good', { userData: '{ "payId": "dress" }' }, 2],
  ['its pay point', { userData: 'dress ordered', payId: 2 }, 2],
  ['nothing: it is the latest', {}, 1],
])('a result whose text was changed finds its order by %s', (_, result, times) => {
  // The constructor's callback would add "twice", so expecting "dress" alone also proves that it
  // never ran.
  const granted: string[] = []
  const orders = new PayOrders(() => granted.push('twice'))
  const order = (payCode: number, payId: string) => orders.add(payCode, payId, (ok) => ok && granted.push(payId))
  order(1, 'coins')
  order(2, 'dress')
  // A later order for coins keeps dress from being the latest, so the first two cases cannot pass
  // by the fallback. Their second answer must not grant dress again.
  if (times > 1) order(1, 'coins')
  for (let time = 0; time < times; time++) orders.answer({ code: '1', ...result })
  expect(granted).toEqual(['dress'])
})

test('a share counts when the player was away long enough, even without a result', () => {
  const send = vi.spyOn(SDKBridge, 'sendToSdk').mockImplementation(() => {})
  mgrSdk.share('card')
  // The limit is 4 seconds: 3 are too few, and the 2 below make it 5. The second SYS_SHOW after
  // that finds no share, as the first has cleared it, so there is one award.
  pass(3)
  GameGlobal.sendMsg('SYS_SHOW')
  expect(messages()).toEqual([])
  pass(2)
  GameGlobal.sendMsg('SYS_SHOW')
  GameGlobal.sendMsg('SYS_SHOW')
  expect(heard).toEqual([['SDK_SHARE_SUC', 'card']])
  send.mockRestore()
})

test('presents of the channel wait for the bag', () => {
  // Both calls come before the managers are loaded and stay silent; afterwards a single entry of
  // 40 appears. The later reward of 10 no longer has to wait.
  mgrSdk.onExtraBonus({ code: '1' })
  mgrSdk.onExtraBonus({ code: '1' })
  expect(messages()).toEqual([])
  GameGlobal.sendMsg('BASE_MGR_LOADED')
  mgrSdk.onJumpOtherGameRewardResult({ code: 1, rewards: [[1, 10]] })
  expect(heard.map(([, item]) => [item.itemId, item.count])).toEqual([
    ['1000', 40],
    ['1000', 10],
  ])
})

test('built for the older protocol, the client pays and shows films with its commands', () => {
  Object.assign(GameGlobal, { SDK_VERSION: 'V5' })
  const sent = vi
    .spyOn(SDKBridge, 'sendToSdk')
    .mockClear()
    .mockImplementation(() => {})
  const answer = (cmd: string, data: object) => SDKBridge.recieveFromSdk({ cmd, data })
  // Loading again after the switch registers the V5 commands, because the protocol is looked up in
  // onload.
  mgrAdv.onload()
  mgrSdk.onload()
  mgrSdk.setVersion({})
  answer('/c/channelInfoResult', { configInfo: '{"url_ad_h5":"1","ad_inst_cd":"7"}' })
  expect(cop).toMatchObject({ isShowUrlAdIcon: true, ad_inst_cd: 7 })

  const paid = vi.fn()
  mgrSdk.openPay(3, 'gems', paid)
  mgrAdv.dispatchAdv('gift', 7)
  const userData = '{"advName":"gift","params":7}'
  // The client writes this text itself, so it is taken from the second call, the payment, and sent
  // back unchanged for the answer to find its order.
  const { userInfo } = sent.mock.calls[1]![1] as { userInfo: string }
  expect(JSON.parse(userInfo)).toMatchObject({ payId: 'gems' })
  expect(sent.mock.calls).toEqual([
    ['setVersion', {}],
    ['/c/openPay', { payInfo: { payId: 3 }, userInfo }],
    ['/adv/openAdv', { advId: '4', type: 'video', userData }],
  ])
  answer('/c/payResult', { code: 1, userInfo })
  // Codes 2 and 7 are dropped as steps on the way; only the 1 reaches the V6 handler, so one
  // success is heard.
  for (const code of ['2', '7', '1']) answer('/adv/advShowResult', { code, userData })
  expect(paid.mock.calls).toEqual([[true, '', false]])
  expect(messages().filter((name) => name.startsWith('ADV'))).toEqual(['ADV_SHOW_SUC'])
})
