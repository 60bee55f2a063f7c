import { afterEach, expect, test } from 'vitest'
import { middleOf, Player } from '../kit/Player'
import { catGoods, COIN_CHEST_PRICE, income } from '../kit/prices'
import { agree, COINS, countOf, DIAMONDS, rewards, thank } from '../kit/rewardSteps'

let player: Player
afterEach(() => player.close())

const row = (list: string, index: number) => `${list}.m_items.${index}.item`
const buttonOf = (good: number) => `${row('PanelShopLvup.scrollView1', good)}.buttonBuy`
const BUY = buttonOf(0)

test("the cat's goods are bought or refused with the way to more coins, and all of them raise her level once", async () => {
  player = await Player.returning({ language: 'en', items: { [COINS]: 299, [DIAMONDS]: 100 } })
  await player.tapWhenStill('PanelMain.buttonShopLvup')
  await player.tapWhenStill(buttonOf(catGoods.findIndex((good) => good.costItemId === COINS)))
  await player.tapWhenStill('PanelCoinGift.buttonClose')
  await player.seesNo('PanelCoinGift')
  expect(await countOf(player, COINS)).toBe(299)

  await rewards(player.page, 'give', COINS, 5000 - 299)
  const parts = new Set<string>()
  // What is bought moves to the end of the list.
  for (let good = 0; good < 5; good++) {
    await player.tapWhenStill(BUY)
    parts.add((await thank(player)).itemId)
  }
  expect(parts.size).toBe(5)
  // A publisher may sell any of them for money.
  const left = (money: string, before: number) =>
    catGoods.slice(0, 5).reduce((rest, good) => rest - (good.costItemId === money ? good.costCount : 0), before)
  expect(await countOf(player, DIAMONDS)).toBe(left(DIAMONDS, 100))
  expect(await player.ask('rect', BUY)).toBeNull()
  await player.untilValue('PanelShopLvup.barValue.text', '5/5', 3)

  await player.reload()
  await player.tapWhenStill('PanelMain.buttonShopLvup')
  await player.tapWhenStill('PanelShopLvup.buttonLvup')
  await player.tapWhenStill('PanelCatLvup.buttonLvup')
  expect(await agree(player)).toBe('Successfully upgraded')
  expect(await countOf(player, COINS)).toBe(left(COINS, 5000) - 500)
  expect(await player.ask('value', 'PanelShopLvup.barValue.text')).toBe('0/7')
  await player.tapWhenStill('PanelShopLvup.buttonLvup')
  await player.tapWhenStill('PanelCatLvup.buttonLvup')
  expect(await agree(player)).toContain('lv. 2')
  expect(await player.ask('errors')).toEqual([])
})

test('the shop gives what its rows show, for a film or for diamonds, and a rare part only once', async () => {
  player = await Player.returning({ open: 'PanelShop', items: { [COINS]: 0, [DIAMONDS]: COIN_CHEST_PRICE + 70 } })
  await player.tapWhenStill(`${row('PanelShop.scrollView1', 1)}.buttonAdv`)
  expect(await thank(player)).toEqual({ itemId: COINS, count: income(1, 4500) })
  await player.tapWhenStill(`${row('PanelShop.scrollView1', 2)}.buttonBuy`)
  await thank(player)
  expect([await countOf(player, COINS), await countOf(player, DIAMONDS)]).toEqual([
    income(1, 4500) + income(1, 27000),
    70,
  ])

  await player.tap('PanelShop.toggle2')
  const first = row('PanelShop.scrollView2', 0)
  await player.settled(first)
  const good = await player.ask('value', `${first}.payId`)
  await player.tap(first)
  expect(await countOf(player, (await thank(player)).itemId)).toBe(1)
  expect(await player.ask('value', 'PanelShop.goods')).not.toContain(good)
  expect(await player.ask('errors')).toEqual([])
})

test('a cell that is filled anew does not show the part before, which a tap would no longer buy', async () => {
  player = await Player.returning({ open: 'PanelShop', lateFiles: 3 })
  const pictures = () =>
    player.page.evaluate(() => {
      const found = new Map<string, number>()
      window.probe!.value('PanelShop.scrollView2').foreachItems(({ payId, icon }: any) => {
        if (icon?.texture) found.set(payId, icon.texture.uid)
      })
      return [...found]
    })
  await player.tap('PanelShop.toggle2')
  await player.pass(4)
  const before = new Map(await pictures())
  expect(before.size).toBe(12)
  const { x, y } = await player.settled(row('PanelShop.scrollView2', 6))
  await player.press({ x: x + 20, y: y + 20 })
  await player.slide({ x: x + 20, y: y - 280 })
  const gone = new Set(before.values())
  expect((await pictures()).filter(([good, picture]) => !before.has(good) && gone.has(picture))).toEqual([])
  // She sees the new ones in the end.
  await player.pass(4)
  expect((await pictures()).filter(([good]) => !before.has(good)).length).toBeGreaterThan(3)
})

test('nobody can pay for a good before its picture is there', async () => {
  player = await Player.returning({ open: 'PanelShopLvup', lateFiles: 3, items: { [COINS]: 9000, [DIAMONDS]: 900 } })
  const button = await player.until((path) => window.probe!.rect(path), BUY)
  const hasPicture = async () =>
    (await player.ask('value', `${row('PanelShopLvup.scrollView1', 0)}.icon.texture.width`)) > 0
  expect(await hasPicture()).toBe(false)
  await player.touch(middleOf(button))
  await player.pass(0.3)
  expect(await countOf(player, COINS)).toBe(9000)
  expect(await countOf(player, DIAMONDS)).toBe(900)
  await expect.poll(player.watching(hasPicture)).toBe(true)
  await player.tapWhenStill(BUY)
  await thank(player)
})
