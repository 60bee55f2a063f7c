import { expect, test, vi } from 'vitest'
import { timer } from '../engine/frame'
import type { NativeShell } from '../engine/host/nativeShell'
import { SDKBridge } from './SDKBridge'

test('a native shell gets commands by its own names and answers in Base64', () => {
  for (const output of ['log', 'warn'] as const) vi.spyOn(console, output).mockImplementation(() => {})
  const calls: string[][] = []
  const shell: NativeShell = {
    os: 'ios',
    openClass: (name) => ({ call: (method, text) => (calls.push([name, method, text]), '{}') }),
  }
  vi.stubGlobal('gameShell', shell)
  SDKBridge.sendToSdk('/c/tooEarly')
  SDKBridge.init()
  SDKBridge.sendToSdk('/c/openPay', { payId: 1 })
  expect(calls).toEqual([
    ['QXNativeController', 'setCallbackName:', '{"callbackName":"OCCALLBACK"}'],
    ['QXNativeController', 'initQXSDK:', '{}'],
    ['QXNativeController', 'sendMsgToSdk:', '{"cmd":"/c/openPay","data":{"payId":1}}'],
  ])

  const heard: string[] = []
  SDKBridge.registerCmd('/c/payResult', ({ msg }) => {
    heard.push(msg)
    if (msg === 'fails') throw new Error('a broken handler')
  })
  const answer = (globalThis as unknown as Record<string, (text: string) => void>)['OCCALLBACK']!
  const result = (msg: string) => JSON.stringify({ cmd: '/c/payResult', data: { msg } })
  answer(Buffer.from(result('fails')).toString('base64'))
  answer(Buffer.from(result('娃娃 🎀')).toString('base64'))
  answer(result('plain'))
  answer('neither')
  expect(heard).toEqual([])
  timer.update(20)
  timer.update(20)
  // What a handler breaks off is delivered in the next round.
  expect(heard).toEqual(['fails', '娃娃 🎀', 'plain'])
})
