import { afterEach, expect, test, vi } from 'vitest'
import { startGame } from '../../../tests/startGame'
import { MemoryStore } from '../../engine/host/storage'

afterEach(() => void vi.useRealTimers())

test('three gifts a day, a minute apart; the first eggs of each day hold diamonds', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 0, 8, 10) })
  const store = new MemoryStore()
  for (let day = 0; day < 2; day++) {
    const { wait } = await startGame(store)
    const [{ mgrGift }, { mgrEgg }, { cop }] = await Promise.all([
      import('./mgrGift'),
      import('./mgrEgg'),
      import('../../data/config/cop'),
    ])
    cop.egg_diamond_count = 2
    mgrGift.onload()
    mgrEgg.onload()
    const prizes: string[] = []
    for (let minute = 0; minute < 5; minute++) {
      wait(59)
      expect(mgrGift.isDue).toBe(false)
      wait(1)
      if (mgrGift.isDue) prizes.push(mgrEgg.openEgg().itemId)
      mgrGift.giftFinish()
    }
    expect([prizes, mgrGift.giftCount]).toEqual([['1000', '1000', '1001'], 0])
    wait(24 * 3600)
  }
})
