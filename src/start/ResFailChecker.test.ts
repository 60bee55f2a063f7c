import { afterEach, expect, test, vi } from 'vitest'
import { frame } from '../engine/frame'
import { loader } from '../engine/loader/Loader'
import { ResType } from '../engine/loader/ResType'
import { mgrPanel } from '../ui/panels/mgrPanel'
import { ResFailChecker } from './ResFailChecker'

afterEach(() => vi.restoreAllMocks())

test('who taps the network dialog has a new try at once, and is not asked again when the line comes back soon', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const dialog = vi.spyOn(mgrPanel, 'openPanel').mockImplementation(() => {})
  let isDown = true
  const fetchBytes = vi.spyOn(loader, 'fetchBytes').mockImplementation(async () => {
    if (isDown) throw new Error('the server answered 503')
    return new TextEncoder().encode('text')
  })
  const pass = async (seconds: number) => {
    for (let frames = 0; frames < seconds * 20; frames++) {
      frame.run(50)
      await new Promise((settled) => setTimeout(settled, 0))
    }
  }
  ResFailChecker.watchStart()
  new ResFailChecker()
  loader.load('res/ui/room.txt', ResType.TEXT)
  await pass(60)
  expect(dialog).toHaveBeenCalledTimes(1)

  const tries = fetchBytes.mock.calls.length
  const [, context] = dialog.mock.calls[0]! as unknown as [string, { clickCallback(): void }]
  context.clickCallback()
  await pass(0.05)
  expect(fetchBytes).toHaveBeenCalledTimes(tries + 1)
  await pass(1)
  isDown = false
  await pass(5)
  expect(loader.getRes('res/ui/room.txt')).toBe('text')
  expect(dialog).toHaveBeenCalledTimes(1)

  // The next tunnel.
  isDown = true
  loader.load('res/ui/shop.txt', ResType.TEXT)
  await pass(60)
  expect(dialog).toHaveBeenCalledTimes(2)
})
