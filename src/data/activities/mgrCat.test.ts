import { afterEach, expect, test, vi } from 'vitest'
import { tables } from '../../../content/tables/index'
import { packTables, startGame } from '../../../tests/startGame'
import { MemoryStore } from '../../engine/host/storage'
import { CAT_SHOP } from '../progress/PayManager'

afterEach(() => vi.restoreAllMocks())

test.each(['300', '330', '374'])('who gets back good %s in a new record can still buy all others', async (paid) => {
  for (const output of ['log', 'info', 'warn'] as const) vi.spyOn(console, output).mockImplementation(() => {})
  const { DataManagerHub, GameGlobal, mgrCat } = await startGame(new MemoryStore(), packTables(tables))
  const { mItem, mPay } = DataManagerHub
  for (const money of ['1000', '1001']) mItem.addItem(money, 1e7)

  GameGlobal.sendMsg('SDK_PRE_PAY', paid)
  for (const { reqCnt1 = 0 } of tables.attr_up_db.cat!.slice(1)) {
    const goods = mgrCat.getPays()
    expect(goods.length - reqCnt1).toBeLessThanOrEqual(1)
    const lacking = reqCnt1 - mItem.getItemCount('cat_exp')
    // What an earlier shelf has left lies on top: she buys the others first.
    for (const good of goods.filter((id) => mPay.getActive(id)).slice(-lacking))
      mPay.buyGoods(good, (isBought) => isBought && mgrCat.addExp())
    mgrCat.lvup()
  }
  expect(mPay.getPays(CAT_SHOP)).toEqual([])
})
