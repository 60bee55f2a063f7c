import { afterEach, beforeEach, expect, test } from 'vitest'
import { tables } from '../../content/tables/index'
import { MemoryStore } from '../../src/engine/host/storage'
import { packTables } from '../startGame'
import { chanceOf } from './pastimes'
import { silence, wakeUp } from './testMonth'
import { wakeGame } from './wakeGame'

beforeEach(() => void silence())
afterEach(wakeUp)

test('a wish that counts a style a little more is won a little more often', async () => {
  const game = await wakeGame(new MemoryStore(), packTables(tables))
  const wish = tables.level_db[3]!
  const [usual, more] = [1, 1.1].map((tag1Weight) => chanceOf(game, [{ ...wish, tag1Weight }], 'as she likes'))
  expect(usual).toBeLessThan(100)
  expect(more).toBeGreaterThanOrEqual(usual!)
})
