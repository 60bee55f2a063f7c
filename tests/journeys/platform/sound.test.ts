import { expect, onTestFinished, test } from 'vitest'
import { Player } from '../kit/Player'

declare global {
  interface Window {
    heard: AudioContext
    inCall: boolean
  }
}

const PLACE = { x: 4, y: 250 }

test('sound that the phone has taken away comes back at the first touch after the call', async () => {
  const player = await Player.open({ width: 288, height: 512 })
  onTestFinished(() => player.close())
  const { page } = player
  await page.addInitScript(() => {
    window.AudioContext = class extends AudioContext {
      constructor() {
        super()
        window.heard = this
      }
      override resume(): Promise<void> {
        return window.inCall ? Promise.reject(new DOMException('in a call', 'InvalidStateError')) : super.resume()
      }
    }
  })
  const state = () => page.evaluate(() => window.heard.state)
  await player.startPrepared()
  await player.touch(PLACE)
  await expect.poll(state).toBe('running')

  await page.evaluate(() => ((window.inCall = true), window.heard.suspend()))
  await player.touch(PLACE)
  expect(await state()).toBe('suspended')
  await page.evaluate(() => (window.inCall = false))
  await player.touch(PLACE)
  await expect.poll(state).toBe('running')
  expect(await player.ask('errors')).toEqual([])
})
