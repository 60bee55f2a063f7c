/*
 * Runs the demo channel through a started SDK and compares the result commands it sends. No test
 * changes the debug mode, so each decision succeeds and the failures come from the channel's own
 * rules. The cases cover single answers, the one-banner rule, and the lists and rewards of other
 * games.
 */
import { beforeEach, expect, test } from 'vitest'
import { startSdk } from '../testing'

let sdk: Awaited<ReturnType<typeof startSdk>>

beforeEach(async () => {
  sdk = await startSdk()
  sdk.sdk.initQxsdk()
  sdk.request('/c/setVersion')
  // Drops what the start-up sent, so that the tests can compare the whole list of results.
  sdk.results.length = 0
})

/**
 * Cuts off the leading '/c/', so '/c/openAdvResult' with code 1 becomes ['openAdvResult', 1].
 */
const codes = () => sdk.results.map(({ cmd, data }) => [cmd.slice(3), data.code])

test.each([
  ['/c/openPay', { payId: 2, userData: 'x' }, [{ code: 1, msg: '模拟成功', payId: 2, userData: 'x' }]],
  ['/c/openPay', { payId: 3 }, [{ code: '0', msg: '计费点未找到', payId: 3, userData: '' }]],
  ['/c/recorderGameVideo', { action: 'stop' }, [{ code: 4, action: 'stop', msg: '模拟成功' }]],
  ['/c/userLogin', {}, [{ code: 1, userData: '' }]],
  ['/c/jumpOtherGame', { gameIndex: 'none' }, [{ code: 0, msg: 'gameIndex错误，互推游戏未找到' }]],
])('%s %o', (command, data, expected) => {
  sdk.request(command, data)
  expect(sdk.results.map((result) => result.data)).toEqual(expected)
})

// Each open yields a pair of results, so the refused second banner shows as two zeros between the
// first pair and the close.
test('a second banner fails until the first one is closed', () => {
  const banner = { advId: '2', userData: 'b' }
  sdk.request('/c/openAdv', banner)
  sdk.request('/c/openAdv', banner)
  sdk.request('/c/closeAdv', banner)
  sdk.request('/c/openAdv', banner)
  expect(codes()).toEqual([
    ['openAdvResult', 1],
    ['openNativeAdvResult', 1],
    ['openAdvResult', 0],
    ['openNativeAdvResult', 0],
    ['closeAdvResult', 1],
    ['openAdvResult', 1],
    ['openNativeAdvResult', 1],
  ])
})

test('other games: some or all in their order, and one reward each', () => {
  // A single list has one entry without a count; 0 and 99 both stand for all ten.
  for (const [type, count] of [['single'], ['list', 3], ['list', 0], ['list', 99]])
    sdk.request('/c/openJump', { type, count })
  const lists = sdk.results.map(({ data }) => data.jumpInfo.map((entry: { index: string }) => Number(entry.index)))
  expect(lists.map((list) => list.length)).toEqual([1, 3, 10, 10])
  // Equality with its own sorted set proves two things at once: no game appears twice, and the
  // order is kept.
  for (const list of lists) expect(list).toEqual([...new Set(list)].sort((a, b) => Number(a) - Number(b)))

  sdk.results.length = 0
  const jump = { gameIndex: 4, type: 'reward' }
  sdk.request('/c/jumpOtherGame', jump)
  sdk.request('/c/jumpOtherGame', jump)
  // Picks out the reward results only, since both jumps are also answered with a plain jump
  // result.
  const rewards = sdk.resultsOf('/c/jumpOtherGameRewardResult')
  expect(rewards).toMatchObject([
    { code: 1, rewards: [[1, 10]] },
    { code: 0, msg: '已领取', rewards: [] },
  ])
})
