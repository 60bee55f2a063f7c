import { afterEach, expect, test } from 'vitest'
import { sideOf } from '../kit/inGame'
import { Player } from '../kit/Player'
import type * as faultsSide from './faultsSide'

const inside = sideOf<typeof faultsSide>('tests/journeys/start/faultsSide.ts')
let player: Player
afterEach(() => player.close())

test('wherever a fault is thrown, it is reported and the journeys see it', async () => {
  player = await Player.returning()
  await inside(player.page, 'plantFaults')
  await player.touch({ x: 200, y: 20 })
  await player.pass(1)
  const places = (await player.ask('errors')).map((error) => /thrown in (.*)/.exec(error)?.[1]).sort()
  expect(places).toEqual(['a load', 'a promise', 'a timer', 'a touch', 'an update'])
  expect(await inside(player.page, 'crashReports')).toBe(5)
})
