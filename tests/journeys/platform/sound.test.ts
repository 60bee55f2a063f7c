/*
 * Plays a phone call against the game's sound. An init script puts a context in place that refuses
 * to resume during the call, and notes each buffer source that starts. Clicks and one endless
 * sound then show what is dropped and what goes on afterwards.
 */
import { expect, onTestFinished, test } from 'vitest'
import { middleOf, Player } from '../kit/Player'

declare global {
  interface Window {
    heard: AudioContext
    inCall: boolean
    /** What began to play: once or for ever, and whether the phone gave its sound. */
    begun: string[]
  }
}

test('sound that the phone has taken away comes back at the first touch after the call, without the clicks of the meantime', async () => {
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
        // Stands in for a phone that keeps the sound: resuming fails until inCall is cleared.
        return window.inCall ? Promise.reject(new DOMException('in a call', 'InvalidStateError')) : super.resume()
      }
    }
    window.begun = []
    const { start } = AudioBufferSourceNode.prototype
    AudioBufferSourceNode.prototype.start = function (...when) {
      // Noted at the moment of the start, before the real start runs, so the state is the one the
      // sound met.
      window.begun.push(`${this.loop ? 'endless' : 'once'}, ${this.context.state}`)
      start.apply(this, when)
    }
  })
  const state = () => page.evaluate(() => window.heard.state)
  // Reading also empties the list, so each check sees what began since the last one.
  const begun = () => page.evaluate(() => window.begun.splice(0))
  await player.startPrepared()
  const button = middleOf(await player.settled('PanelMain.buttonSettingBox'))
  const click = () => player.touch(button).then(() => player.pass(0.6))
  await click()
  await expect.poll(state).toBe('running')
  expect((await begun()).join()).toContain('once')

  // The flag is set before suspending, so no resume can slip in between.
  await page.evaluate(() => ((window.inCall = true), window.heard.suspend()))
  for (let count = 0; count < 3; count++) await click()
  await page.evaluate(`import('/src/core/mgrSound.ts').then(({ mgrSound }) => mgrSound.playSound('vmrsd_17', true))`)
  await player.pass(0.1)
  expect(await state()).toBe('suspended')
  // Three clicks left no entry; the endless sound did begin, and can be heard once the context
  // runs.
  expect(await begun()).toEqual(['endless, suspended'])

  await page.evaluate(() => (window.inCall = false))
  await click()
  await expect.poll(state).toBe('running')
  // Drops what the waking touch began, so that the next click is counted alone.
  await begun()
  await click()
  expect(await begun()).toEqual(['once, running'])
  expect(await player.ask('errors')).toEqual([])
})
