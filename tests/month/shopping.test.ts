import { afterEach, beforeEach, expect, test } from 'vitest'
import { tables } from '../../content/tables/index'
import { MemoryStore } from '../../src/engine/host/storage'
import { packTables } from '../startGame'
import { Child } from './Child'
import { buyFromCat } from './shopping'
import { silence, wakeUp } from './testMonth'
import { wakeGame } from './wakeGame'

beforeEach(() => void silence())
afterEach(wakeUp)

test('a good that a publisher sells for money comes to her as the others do', async () => {
  const [id, good] = Object.entries(tables.pay_db).find(([, { gid }]) => gid === 3)!
  const forMoney = { ...good, costItemId: '1003', costCount: 2, payCode: '1' }
  const game = await wakeGame(
    new MemoryStore(),
    packTables({ ...tables, pay_db: { ...tables.pay_db, [id]: forMoney } }),
  )
  expect(buyFromCat(new Child(game, { watchesFilms: false, dressesWithCare: false }))).toBe(true)
  expect(game.mItem.isOwned(good.getItemId!)).toBe(true)
})
