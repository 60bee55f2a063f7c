import { afterEach, expect, test } from 'vitest'
import { Player, SEED } from '../kit/Player'
import { RandomPlayer } from './RandomPlayer'

const SMALL = { width: 225, height: 480 }
const DAY = 24 * 60 * 60

let player: Player
afterEach(() => player.close())

test('whatever a finger does, with a reload and a night between, nothing breaks and the way home is there', async () => {
  player = await Player.returning({ ...SMALL, level: 8, greeted: true, items: { 1000: 9000, 1001: 90000 } })
  const child = new RandomPlayer(player, SEED)
  for (const secondsAway of [0, 0, DAY, 0]) {
    if (secondsAway) await child.play(15).then(() => child.reload(secondsAway))
    await child.play(30)
    await child.goHome()
  }
  expect([...child.findings]).toEqual([])
  expect(child.reached.size).toBeGreaterThan(6)
})
