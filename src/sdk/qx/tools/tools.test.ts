import { expect, test, vi } from 'vitest'
import { storage, MemoryStore } from '../../../engine/host/storage'
import { cConfig } from '../settings/cConfig'
import { isSecret } from '../settings/secrets'
import { QXBase64 } from './QXBase64'
import { QXTools } from './QXTools'

storage.useStore(new MemoryStore())

test.each([
  [() => QXTools.formatTime(725, '%H:%M:%S'), '00:12:05'],
  [() => QXTools.formatTime(59.5, '%M:%S'), '00:00'],
  [() => QXTools.formatDate(new Date(2021, 2, 5, 9, 7, 3), 'yyyy-MM-dd HH:mm:ss'), '2021-03-05 09:07:03'],
  [() => QXTools.formatDate(new Date(2021, 2, 5), 'yy-M-d'), '21-3-5'],
  [() => QXTools.compareVersion('1.2', '1.2.0'), 0],
  [() => QXTools.compareVersion('1.10', '1.9'), 1],
  [() => QXTools.scaleInRange(13, 8.5, 17.5, 430, 826), 628],
  [() => QXTools.decompressUuid('short'), 'short'],
  [() => QXTools.calcWheelTarget([{ w: 0 }, { w: 0 }], 'w'), null],
  [() => QXTools.sortArrayByField([{ a: 1 }, { a: 3 }, { a: 2 }], '-a').map((entry) => entry.a), [3, 2, 1]],
  [() => QXTools.clone(JSON.parse('{"a":[1,{"b":2}],"__proto__":{"c":3}}')), { a: [1, { b: 2 }] }],
])('%s', (call, expected) => {
  expect(call()).toEqual(expected)
})

test('ids and packed texts can be read back', () => {
  const uuid = QXTools.generateUUID()
  expect(uuid).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/)
  expect(QXTools.compressUuid(uuid)).toHaveLength(22)
  expect(QXTools.decompressUuid(QXTools.compressUuid(uuid))).toBe(uuid)
  const backwards = Array.from(QXBase64._defaultKeyStr.slice(0, 64)).reverse().join('') + '='
  for (const text of ['a', 'ab', '娃娃 🎀 é', '']) {
    expect(QXBase64.decode(QXBase64.encode(text))).toBe(text)
    expect(QXBase64.decode(QXBase64.encode(text, backwards), backwards)).toBe(text)
  }
  // A pad character in the middle ends its group only.
  expect(QXBase64.decode('YW==YWJj')).toBe('aabc')
})

test('scripts come only from the services that the game was built with', () => {
  const fail = vi.fn()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  QXTools.httpJsonp({ url: 'https://elsewhere.example/list.js', timeoutMillisecond: 10, fail })
  expect(fail.mock.calls).toEqual([['onerror']])
})

test('the settings that every player downloads hold no key and no secret', () => {
  expect(Object.keys(cConfig)).toHaveLength(289)
  const secrets = Object.entries(cConfig).filter(([name]) => isSecret(name))
  expect(secrets.length).toBeGreaterThan(12)
  expect(secrets.filter(([, value]) => value !== '')).toEqual([])
})

test('the built-in settings go through text at the start, and keep every value', async () => {
  vi.resetModules()
  const log = vi.spyOn(console, 'log').mockImplementation(() => {})
  const { QXSdkConfig } = await import('../settings/QXSdkConfig')
  expect(log.mock.calls).toEqual([['cConfig压缩测试'], ['cConfig解压缩测试']])
  expect(QXSdkConfig.getConfig()).toEqual(cConfig)
})
