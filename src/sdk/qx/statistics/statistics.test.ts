/*
 * Drives a started SDK through requests and bus events under a fake clock, then checks what
 * reached the cache, the counters or the direct upload. Time moves only when a test moves it, and
 * each test begins with an empty list of records.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { startSdk } from '../testing'

let sdk: Awaited<ReturnType<typeof startSdk>>

beforeEach(async () => {
  // Comes before the SDK starts, so that its timers and timestamps use the fake clock from the
  // beginning.
  vi.useFakeTimers()
  sdk = await startSdk()
  sdk.sdk.initQxsdk()
  // Drops whatever the start itself recorded, so the expected lists hold only the test's own
  // records.
  sdk.sdk.statisManager.cache.cacheItems = []
})
afterEach(() => {
  vi.useRealTimers()
})

/**
 * Sets the clock without firing timers, so the loop that saves and uploads does not run in
 * between.
 */
const pass = (seconds: number) => vi.setSystemTime(Date.now() + seconds * 1000)
/** Table and own fields of the records, without what every record carries. */
const records = () =>
  sdk.sdk.statisManager.cache.cacheItems.map(({ typeid, updata }) => [typeid, ...updata.slice(3, -3)].join(' '))

test('a level is timed while the game is seen', () => {
  sdk.request('/c/postStatvane', ['levelStart', '7501', '0'])
  pass(20)
  sdk.sdk.bus.dispatch('/sdk/onGamePause', {})
  // These seconds lie between pause and resume and belong to no record: the pause closes a stretch
  // of 20, and the level ends with 65, not 585.
  pass(500)
  sdk.sdk.bus.dispatch('/sdk/onGameResume', {})
  pass(65)
  sdk.request('/c/postStatvane', ['levelComplete', '7501', '1', '0', '0', '0', '0', '0', '0'])
  expect(records()).toEqual(['1001-8 7501 0', '1001-9 7501 2 pause 0 0 0 0 0 20', '1001-9 7501 1 0 0 0 0 0 0 65'])
  const { levelStartLog, levelCompletetLog } = sdk.sdk.statisManager.counters
  expect(levelStartLog).toEqual({ 7501: 1 })
  expect(levelCompletetLog).toEqual({ '7501-2': { count: 1, playTime: 20 }, '7501-1': { count: 1, playTime: 65 } })
})

test('closed tables, unknown actions and damaged lists leave no record', () => {
  sdk.request('/c/setVersion')
  for (const list of [['coinChange', '1001', '1', '5', '3'], ['unknown'], []]) sdk.request('/c/postStatvane', list)
  expect(records()).toEqual([])
  // None of the three leaves a record, yet only the empty list is answered with 0.
  expect(sdk.resultsOf('/c/postStatvaneResult').map(({ code }) => code)).toEqual([1, 1, 0])
})

test('the time played is sent at once, when it says something', () => {
  const send = vi.spyOn(sdk.sdk.statisManager.cache, 'uploadToServerRightNow')
  const { bus } = sdk.sdk
  // 4 seconds are too short and two days too long, so only 90.7 passes, rounded down to 90.
  for (const seconds of [4, 90.7, 2 * 86400]) {
    bus.dispatch('/sdk/onGameResume', {})
    pass(seconds)
    bus.dispatch('/sdk/onGamePause', {})
  }
  // Place 4 holds the seconds, after the three common fields and the time of the game start.
  expect(send.mock.calls.map(([typeid, fields]) => [typeid, fields[4]])).toEqual([['1001-6', 90]])
})

test('points are named by the short id of the player, within the open groups', () => {
  const statistics = sdk.sdk.statisManager
  sdk.sdk.channelInfo._sdkUserId = '1_abcdefghijklmnopqrstuv_0'
  // 70000 is cut to 65535 and falls into group 65, which is not open here, so only 1005 is kept,
  // with -3 raised to 0.
  for (const id of [1005, 70000]) statistics.reportPointEvent(id, -3)
  statistics.reportPaySuccess('shop', 600)
  expect(statistics.cache.cacheItems.map(({ updata }) => updata)).toEqual([
    ['cdefghijklmnopqrstuv', '0', '1005', '0'],
    expect.arrayContaining(['shop', '6.00', 'success']),
  ])
})
