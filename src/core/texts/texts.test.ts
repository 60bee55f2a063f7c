import { expect, test, vi } from 'vitest'
import { Base64 } from '../util/Base64'
import { toPieces } from '../CrashReporter'
import { format } from './format'
import { GameUtility } from '../util/GameUtility'
import { Tools } from '../util/Tools'
import { fromUrlBase64 } from '../../engine/loader/urlBase64'

test.each([
  [['%05.1f', 3.14159], '003.1'],
  [['%-4d|', 7], '7   |'],
  [['%05d', -5], '-0005'],
  [['%5d', -5], '   -5'],
  [['%+d', 5], '+5'],
  [['%d %x %.1f', -0.5, -0.5, -0.5], '0 0 -0.5'],
  [['%X', 255], 'FF'],
  [['%c%c', 72, 105], 'Hi'],
  [['%.2s', 'abcdef'], 'ab'],
  [['%d%%', 50], '50%'],
  [['%s and %.12f', 'x'], 'x and %.12f'],
  [['%s %s', 'one'], null],
  [['nothing to fill', 1], 'nothing to fill'],
  [[5], null],
  [[], null],
] as [unknown[], string | null][])('format %j', (args, text) => {
  expect(format(...args)).toBe(text)
})

test.each([
  [999, '999'],
  [1000, '1K'],
  [1234, '1.23K'],
  [10421, '10.4K'],
  [112456, '112K'],
  [999499, '999K'],
  [999500, '1000K'],
  [1234000, '1.23M'],
  [1e9, '1B'],
  [1.5e12, '1.5T'],
  [2e15, '2Q'],
  [3e18, '3000Q'],
])('%d coins are written as %s', (coins, text) => {
  expect(GameUtility.convertCoinString(coins)).toBe(text)
})

test.each([
  [-3, '00:00'],
  [0.2, '00:01'],
  [65, '01:05'],
  [3725, '1:02:05'],
])('%d s are written as %s', (seconds, text) => {
  expect(Tools.formatTime(seconds)).toBe(text)
})

test('packed texts read back in every form, whatever letters they hold', () => {
  const text = 'Fee \u00fc 仙女 \u{1f9da} \r\n'.repeat(50)
  expect(Tools.decompress(Tools.compress(text))).toBe(text)
  expect(Tools.decompressFromBase64(Tools.compressToBase64(text))).toBe(text)
  const letters = Tools.compressToBase64New(text)
  expect(letters).toMatch(/^[\w-]+$/)
  expect(Tools.decompressFromBase64New(letters)).toBe(text)

  vi.spyOn(console, 'log').mockImplementation(() => {})
  for (const damaged of ['<!doctype html>', letters.slice(0, 40)]) {
    expect([Tools.decompressFromBase64(damaged), Tools.decompressFromBase64New(damaged)]).toEqual([null, null])
  }
})

test('texts from outside may hold letters of four bytes', () => {
  expect([Base64.encode('abc'), Base64.encode('\u00e9')]).toEqual(['YWJj', 'w6k='])
  expect(Base64.decode(Buffer.from('{"name":"\u{1f9da}"}').toString('base64'))).toBe('{"name":"\u{1f9da}"}')
  expect(Base64.decode('YW\nJj')).toBe('abc')
})

test('digests', () => {
  expect(Tools.getMd5('')).toBe('d41d8cd98f00b204e9800998ecf8427e')
  expect(Tools.getMd5('a'.repeat(119) + '仙')).toBe('d687c4540168b348c78070750442b50e')
})

/** Letters that do not pack. */
function noise(length: number): string {
  let seed = 1
  return Array.from({ length }, () => {
    seed = (seed * 48271) % 2147483647
    return String.fromCharCode(35 + (seed % 57))
  }).join('')
}

test.each([
  ['whole', 20, 20, 20, ['uid', 'web', 'v1', noise(20), noise(20), 'place', '0', '0', noise(20), '1x1', '1x1', 'hash']],
  ['without the device', 20, 20, 900, ['uid', 'web', 'v1', noise(20), noise(20), 'place', '0', '0']],
  ['without the stack', 20, 1024, 20, ['uid', 'web', 'v1', noise(20), '', 'place', '0', '0']],
  ['not at all', 5000, 20, 20, undefined],
])('a long crash report travels %s', (_name, message, stack, agent, sent) => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const texts = [
    'uid',
    'web',
    'v1',
    noise(message),
    noise(stack),
    'place',
    '0',
    '0',
    noise(agent),
    '1x1',
    '1x1',
    'hash',
  ]
  const pieces = toPieces(texts)
  expect(pieces && JSON.parse(Tools.decompressArrToStr(fromUrlBase64(pieces.join(''))))).toEqual(sent)
  if (pieces) expect(pieces.length <= 4 && pieces.every((piece) => piece.length <= 250)).toBe(true)
})
