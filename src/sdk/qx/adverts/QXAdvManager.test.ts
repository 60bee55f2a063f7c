/*
 * Plays both the game and the channel module against the advert manager under fake timers.
 * Requests go in as commands, the listeners set up in start() collect the items to be shown, and
 * the tests report events on those items and read the answers back.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { startSdk } from '../testing'
import type { QXAdvItem } from './QXAdvItem'

const VIDEO = { advId: '4', userData: 'mine', tag: 'gift' }
let sdk: Awaited<ReturnType<typeof startSdk>>
/** What the channel module was asked to show. */
let shown: QXAdvItem[]

async function start(settings: object = {}): Promise<void> {
  sdk = await startSdk(settings as Record<string, unknown>)
  sdk.sdk.initQxsdk()
  sdk.request('/c/setVersion')
  // A channel module that leaves the advert commands to the manager.
  for (const command of ['/c/openAdv', '/c/closeAdv', '/sdk/onGamePause', '/sdk/onGameResume']) {
    // Clears these four commands so that the second init below leaves one set of manager listeners
    // on them; a doubled pause listener would report the banner time twice.
    sdk.sdk.bus.removeListenersByType(command)
  }
  sdk.sdk.advManager.init()
  shown = []
  for (const [type, command] of [
    ['video', '/sdk/showVideoAdv'],
    ['banner', '/sdk/showBannerAdv'],
  ]) {
    sdk.sdk.bus.addListener(command!, 2, ({ data }) => {
      // The manager chooses between video and picture handling by this field, so it is set before
      // any event is reported.
      data.showAdvType = type
      shown.push(data)
    })
  }
}

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2026, 4, 1, 12) })
})
afterEach(() => {
  vi.useRealTimers()
})

const answers = () => sdk.resultsOf('/c/openAdvResult').map(({ code, msg }) => [code, msg])

test('one answer for each request, whatever the channel module reports', async () => {
  await start()
  const { advManager, bus } = sdk.sdk
  const takenBack: QXAdvItem[] = []
  bus.addListener('/sdk/closeVideoAdv', 2, ({ data }) => takenBack.push(data))
  sdk.request('/c/openAdv', VIDEO)
  sdk.request('/c/openAdv', VIDEO)
  expect(answers()).toEqual([[0, '广告请求中，请勿重复请求']])
  advManager.onAdvShow(shown[0]!)
  // A video may run longer than the time-out.
  vi.advanceTimersByTime(60_000)
  advManager.onAdvClose(shown[0]!)
  // The repeated close adds no answer, because the item already has that event in its log.
  advManager.onAdvClose(shown[0]!)
  sdk.request('/c/openAdv', VIDEO)
  advManager.onAdvClose(shown[1]!)
  sdk.request('/c/openAdv', VIDEO)
  vi.advanceTimersByTime(31_000)
  sdk.request('/c/openAdv', { ...VIDEO, advId: '77' })
  sdk.request('/c/openAdv', { ...VIDEO, advId: '1' })
  expect(answers().slice(1)).toEqual([
    [1, '播放完成'],
    [0, '未播放完成'],
    [0, '暂时无法播放广告'],
    [0, 'advType not found'],
    [0, '无模块响应'],
  ])
  // Only the third video ran into its time-out, so only that one is taken back from the module.
  expect(takenBack).toEqual([shown[2]])
})

test('cool-down and daily limit of a kind', async () => {
  await start({ i_sdk_adv_type_video_cd: 10_000, i_sdk_adv_type_video_daily_limit: 2 })
  const watch = (seconds: number) => {
    vi.advanceTimersByTime(seconds * 1000)
    sdk.request('/c/openAdv', VIDEO)
    const item = shown.pop()
    // A refused request shows nothing, so there is no item to click.
    if (item) sdk.sdk.advManager.onAdvClicked(item)
    return answers().at(-1)
  }
  expect(watch(0)).toEqual([1, '播放完成'])
  // 6 s is within the 10 s cool-down; 4.5 s later 10.5 s have passed. The fourth call meets the
  // limit of 2, and the last falls after midnight, as the clock started at noon.
  expect(watch(6)).toEqual([0, '广告准备中，请稍后再试 -109'])
  expect(watch(4.5)).toEqual([1, '播放完成'])
  expect(watch(11)).toEqual([0, '暂时无法播放广告 -110'])
  expect(watch(12 * 3600)).toEqual([1, '播放完成'])
})

test('a banner reports how long it was seen, without the time in the background', async () => {
  await start()
  const seconds: number[] = []
  vi.spyOn(sdk.sdk.statisManager, 'reportAdvClose').mockImplementation((_item, shownSeconds) => {
    seconds.push(shownSeconds)
  })
  const banner = { advId: '2' }
  sdk.request('/c/openAdv', banner)
  sdk.sdk.advManager.onAdvShow(shown[0]!)
  vi.advanceTimersByTime(3000)
  sdk.sdk.bus.dispatch('/sdk/onGamePause', {})
  vi.advanceTimersByTime(100_000)
  sdk.sdk.bus.dispatch('/sdk/onGameResume', {})
  vi.advanceTimersByTime(12_400)
  sdk.request('/c/closeAdv', banner)
  // The pause reports the first 3 s; the resume starts a new stretch, whose 12.4 s round to 12.
  expect(seconds).toEqual([3, 12])
})
