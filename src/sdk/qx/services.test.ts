/*
 * Runs the SDK against a local HTTP server that plays the configuration, statistics and gift-code
 * services in turn, or against none. Each test starts an SDK with settings of its own, sends
 * commands as the game would, and checks the results, the requests received and the cached
 * records. The server is shared through one variable, which is closed and cleared after each test.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { MemoryStore } from '../../engine/host/storage'
import { serve } from '../../engine/host/testServer'
import { startSdk } from './testing'

type Service = Awaited<ReturnType<typeof serve>>
let service: Service | undefined

afterEach(() => {
  service?.close()
  // Cleared so that a following test without a server does not close this one a second time.
  service = undefined
})

const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds))
/**
 * Repeats the check until its value is truthy, and fails after two seconds.
 */
const until = (check: () => unknown) => vi.waitFor(() => expect(check()).toBeTruthy(), { timeout: 2000 })

test('without services the game starts at once, and nothing leaves the machine', async () => {
  const fetch = vi.spyOn(globalThis, 'fetch')
  const { sdk, request, results } = await startSdk()
  sdk.initQxsdk()
  expect(sdk.isAllowStartGame()).toBe(true)
  request('/c/getBaseChannelInfo')
  // Sent before the version command on purpose: its result must be held back until the channel
  // information has gone out.
  request('/c/openShare', { userData: 'early' })
  expect(results.map(({ cmd }) => cmd)).toEqual(['/c/getBaseChannelInfoResult'])
  request('/c/setVersion')
  // What was produced before waits for the channel information.
  expect(results.map(({ cmd }) => cmd).slice(1)).toEqual(['/c/channelInfoResult', '/c/shareResult'])
  const info = results[1]!.data
  expect(info).toMatchObject({ appName: 'qxsdkdemo', isPayEnabled: true, referenceBannerHeight: 110 })
  // The shape made by the channel module: game id 1, 22 random characters, channel id 0.
  expect(info.uuid).toMatch(/^1_.{22}_0$/)
  expect(JSON.parse(info.copInfo)).toMatchObject({ share_rate: '10', cop_game_id: '1', cop_version: '101' })
  // Asks for an upload outright, so that the check below does not pass merely because no upload
  // was due yet.
  sdk.statisManager.cache.tryUploadToServer()
  expect(fetch).not.toHaveBeenCalled()
})

test('the remote configuration is typed by its keys and laid over the defaults', async () => {
  // Each key tries one rule: null keeps the default, "i_" turns "12" into 12, "t_" parses its text
  // and falls back to an empty text when that fails, "s_" stays text, and "nil" empties a setting.
  service = await serve((_, response) =>
    response.end(
      JSON.stringify({
        share_rate: null,
        ad_mode: 5,
        b_adv_delay: '1',
        i_net_timeout: '12',
        t_list: '[1,2]',
        t_broken: '[1',
        s_text: '7',
        s_sdk_cdk_url: 'nil',
        s_platform_secret: 'do not show',
        t_platform_key: 'nor show this',
      }),
    ),
  )
  const { sdk, request, resultsOf } = await startSdk({ s_sdk_cop_addr: `${service.address}/getdata/` })
  sdk.initQxsdk()
  request('/c/setVersion')
  // The reply cannot have arrived yet, so the channel information must still be waiting for it.
  expect(resultsOf('/c/channelInfoResult')).toHaveLength(0)
  await until(() => resultsOf('/c/channelInfoResult').length)

  expect(service.requests.map(({ url }) => url)).toEqual(['/getdata/?gameid=1&qudao=0&version=101'])
  const values = JSON.parse(resultsOf('/c/channelInfoResult')[0].copInfo)
  expect(values).toMatchObject({
    share_rate: '10',
    ad_mode: 5,
    // Fit for a child wherever the service says nothing.
    b_adv_delay: '1',
    b_adv_reward_confirm: 0,
    cat_delta_time: 600,
    i_net_timeout: 12,
    t_list: [1, 2],
    t_broken: '',
    s_text: '7',
  })
  // Withheld from what the game receives, though the settings inside the SDK keep it, as checked
  // next.
  expect(values).not.toHaveProperty('s_platform_secret')
  const { QXSdkConfig } = await import('./settings/QXSdkConfig')
  expect(QXSdkConfig.getConfig()).toMatchObject({
    i_net_timeout: 12,
    s_sdk_cdk_url: '',
    s_platform_secret: 'do not show',
  })
  // These words occur in the value of t_platform_key, which is no JSON; the report of the failed
  // parse must not quote it.
  expect(vi.mocked(console.error).mock.calls.flat().map(String).join()).not.toContain('show this')
})

test('settings of another kind than the built-in ones stop neither payments nor adverts', async () => {
  // Numbers stand where the built-in settings have texts, and the advert table comes as JSON text
  // with a numeric id, while the game asks for "4" as text.
  const { sdk, request, resultsOf } = await startSdk({
    s_sdk_statvane_close_table_type_ids: 3,
    s_sdk_statvane_point_event_open_category_ids: 1,
    s_sdk_adv_info: '{"films":{"type":"video","group":[4]}}',
  })
  sdk.initQxsdk()
  request('/c/setVersion')
  request('/c/openPay', { payId: 1 })
  request('/c/openAdv', { advId: '4' })
  expect([...resultsOf('/c/payResult'), ...resultsOf('/c/openAdvResult')].map(({ code }) => code)).toEqual([1, 1])
  const { cacheItems } = sdk.statisManager.cache
  expect(cacheItems.some(({ typeid }) => typeid.endsWith('-2'))).toBe(true)
  // The setting 3 closes the table whose type ends in -3; records ending in -2 still come through.
  expect(cacheItems.some(({ typeid }) => typeid.endsWith('-3'))).toBe(false)
})

// The columns after the title are the kind of reply, whether the request is repeated, and the
// error noted in the statistics.
test.each([
  ['a late answer', 'late', 1, 'timeout'],
  ['status 500', 'broken', 1, 'timeout'],
  ['a connection that breaks off', 'cut', 1, 'timeout'],
  ['text that is no JSON', 'text', 0, expect.stringContaining('JSON')],
  ['a list in place of a map', 'list', 0, ''],
])('%s leaves the defaults in force and does not hold the start back', async (_, kind, retries, error) => {
  service = await serve((_request, response) => {
    if (kind === 'late') setTimeout(() => response.end('{}'), 400)
    if (kind === 'broken') response.writeHead(500).end('{}')
    if (kind === 'cut') response.destroy()
    if (kind === 'text') response.end('<html>')
    if (kind === 'list') response.end('[1]')
  })
  // Only the late reply, due after 400 ms, meets the limit of 100 ms. The long limit elsewhere
  // makes sure that the failure comes from the reply itself.
  const { sdk, constants, request, resultsOf } = await startSdk({
    s_sdk_cop_addr: service.address,
    i_net_timeout: kind === 'late' ? 100 : 5000,
  })
  // Short enough for a repeat to show within the two seconds of the wait, and shorter than the 150
  // ms after which the other cases check that none came.
  constants.COP_RETRY_TIME_SEC = 0.1
  sdk.initQxsdk()
  request('/c/setVersion')
  await until(() => resultsOf('/c/channelInfoResult').length)
  expect(JSON.parse(resultsOf('/c/channelInfoResult')[0].copInfo)).toMatchObject({ share_rate: '10' })
  const record = sdk.statisManager.cache.cacheItems.find(({ typeid }) => typeid.endsWith('-4'))
  expect(record!.updata[7]).toEqual(error)
  if (retries) await until(() => service!.requests.length > 1)
  else await wait(150)
  // A failed request tells the game nothing; an unreadable answer brings the defaults back, and is not repeated.
  if (!retries) expect(service.requests).toHaveLength(1)
  expect(resultsOf('/c/copInfoResult')).toHaveLength(retries ? 0 : 1)
})

test('records go out in batches of 100 once the service answers', async () => {
  let isUp = false
  const batches: { typeid: string; updata: string[] }[][] = []
  service = await serve(({ body }, response) => {
    // Only accepted batches are collected, so repeated attempts during the outage do not distort
    // the sizes.
    if (isUp) batches.push(JSON.parse(body.replace('updata=', '')))
    response.writeHead(isUp ? 200 : 503).end()
  })
  const { sdk } = await startSdk({ s_sdk_statvane_url: service.address, i_sdk_statvane_upload_span: 100 })
  // Starts the statistics alone, because records of a full SDK start would upset the exact count
  // of 250.
  sdk.statisManager.init()
  // The value 70000 is above the range and arrives as 65535: it is capped, not wrapped around.
  for (let id = 0; id < 250; id++) sdk.statisManager.reportPointEvent(id, 70000)
  await until(() => service!.requests.length >= 2)
  // After at least two refused uploads not one record may be lost or doubled.
  expect(sdk.statisManager.cache.cacheItems).toHaveLength(250)
  isUp = true
  await until(() => !sdk.statisManager.cache.cacheItems.length)
  expect(batches.map((batch) => batch.length)).toEqual([100, 100, 50])
  // Drops the two leading fields and compares the rest, which proves that the order holds across
  // batches.
  expect(batches.flat().map(({ updata }) => updata.slice(2))).toEqual(
    Array.from({ length: 250 }, (_, id) => [`${id}`, '65535']),
  )
})

test('without a service the oldest records make room, and the rest outlives a restart', async () => {
  const store = new MemoryStore()
  const first = await startSdk({}, store)
  first.sdk.initQxsdk()
  for (let id = 0; id < 10000; id++) first.sdk.statisManager.reportPointEvent(id, 0)
  first.sdk.bus.dispatch('/sdk/onGamePause', {})
  // After the pause the records must be in the store, and the limit on its length shows that far
  // fewer than 10000 were written.
  expect(store.getItem('QXStatisManager_record_1')!.length).toBeLessThan(100_000)

  // The same store under a new SDK stands for a restart, so the user id must be found again as
  // well.
  const second = await startSdk({}, store)
  second.sdk.initQxsdk()
  expect(second.sdk.channelInfo).toMatchObject({ isNewUser: false, uuid: first.sdk.channelInfo.uuid })
  const { cacheItems } = second.sdk.statisManager.cache
  expect(cacheItems).toHaveLength(300)
  // Filters by table first, since the second start may add records of other kinds behind the point
  // events. The newest one, 9999, must have survived.
  expect(cacheItems.filter(({ typeid }) => typeid.endsWith('-7')).at(-1)!.updata[2]).toBe('9999')
})

test('a full storage costs statistics, not the game', async () => {
  const store = new MemoryStore()
  // Every write throws, from the start of the SDK onwards.
  store.setItem = () => {
    throw new Error('QuotaExceededError')
  }
  const { sdk, request, resultsOf } = await startSdk({}, store)
  sdk.initQxsdk()
  request('/c/setVersion')
  request('/c/postStatvane', ['commonEvent', '7', '0', '0'])
  // Code 1 depends on the form of the list, not on whether the record could be stored.
  expect(resultsOf('/c/postStatvaneResult')).toEqual([{ code: 1, message: '上报成功' }])
})

// The first two rows hold the same goods, once with the inner list unescaped and once escaped. The
// fourth shows that the service's "1" is a refusal, noted as text, whereas success is noted as the
// number 1. Unreadable text counts as code 0 without goods.
test.each([
  ['{"code":"0","message":"[{"goodsid":1001,"count":5}]"}', 1, { code: 1, data: [{ goodsid: 1001, count: 5 }] }],
  ['{"code":0,"message":"[{\\"goodsid\\":1001,\\"count\\":5}]"}', 1, { code: 1, data: [{ goodsid: 1001, count: 5 }] }],
  ['{"code":"-1","message":"used"}', '-1', { code: 0, data: [], message: 'used' }],
  ['{"code":"1","message":"broken inside"}', '1', { code: 0, data: [], message: 'broken inside' }],
  ['<html>', '0', { code: 0, data: [] }],
])('the gift-code service answers %s', async (reply, noted, expected) => {
  service = await serve((_, response) => response.end(reply))
  const { sdk, request, resultsOf } = await startSdk({ s_sdk_cdk_url: service.address })
  const report = vi.spyOn(sdk.statisManager, 'reportOpenCdk')
  sdk.initQxsdk()
  request('/c/setVersion')
  // A channel without gift codes of its own.
  sdk.bus.removeListenersByType('/c/useCdkey')
  // The first module is the gift-code one. Starting it again after the removal makes it the one
  // that answers the command.
  sdk.modules[0]!.init()
  request('/c/useCdkey', { userId: 'me', cdkStr: 'a b&c', channelId: '0' })
  await until(() => resultsOf('/c/useCdkey').length)
  expect(resultsOf('/c/useCdkey')).toEqual([expect.objectContaining(expected)])
  // One report for each code, with number and text told apart.
  expect(report.mock.calls).toEqual([[noted]])
  expect(service.requests[0]!.url).toBe('/?userId=me&cdkStr=a%20b%26c&appId=0&channelId=0')
})
