import { afterEach, expect, test } from 'vitest'
import type * as portalSide from '../platform/portalSide'
import { bagOf, newParts, PLAIN_OK, takeItems } from '../kit/bag'
import { sideOf } from '../kit/inGame'
import { Player, type Point } from '../kit/Player'

const inPortal = sideOf<typeof portalSide>('tests/journeys/platform/portalSide.ts')
const A_DAY = 24 * 3600
const FILM_LOCK = 30
let player: Player
afterEach(async () => {
  const errors = await player.ask('errors')
  await player.close()
  expect(errors).toEqual([])
})

async function enter(): Promise<void> {
  await player.tapWhenStill('PanelMain.buttonBox')
  await player.sees('PanelMangHe')
  await player.seesNo('PanelGameLoading1')
}

async function tapBox(slot: number): Promise<void> {
  const { x, y } = await player.until((name) => window.probe!.spot(name), `manghe${slot}`)
  await player.touch({ x, y: y - 30 })
}

const star = (index: number): Promise<Point> =>
  player.until((which) => {
    const point = window.probe!.value('PanelMangHeOpen.seal')?.pointOf(which)
    return point && { x: (point.x * innerWidth) / 576, y: (point.y * innerWidth) / 576 }
  }, index)

async function drawLine(to: Point): Promise<void> {
  await player.press(await star(0))
  await player.slide(to)
  await player.lift()
}

const boxesOnShelf = () =>
  player.page.evaluate(() =>
    [0, 1, 2, 3, 4, 5].filter((slot) => window.probe!.value('PanelMangHe.shelf').box(slot).visible),
  )
const sign = () => player.ask('value', 'PanelMangHe.labelRewardTip.text')

test('the guide opens the free box; the next takes a film; each gives one new part, and tomorrow the shelf is full', async () => {
  player = await Player.returning({
    guides: ['ENTER_MANGHE', 'ENTER_MANGHE_OPEN'],
    cop: { ...PLAIN_OK, b_adv_delay: 1 },
  })
  const before = await bagOf(player)
  await enter()
  expect(await sign()).toContain('4/4')
  await player.tapFinger()
  await player.sees('PanelMangHeOpen')
  await player.pass(1.5)
  await player.tapFinger()
  await player.pass(1.5)
  await drawLine(await star(3))
  await takeItems(player)
  expect(newParts(before, await bagOf(player))).toHaveLength(1)
  expect(await boxesOnShelf()).toEqual([0, 2, 3, 4, 5])

  // A box that is declined goes back.
  await tapBox(5)
  await player.tapWhenStill('PanelMangHeOpen.buttonAdvThank')
  await player.seesNo('PanelMangHeOpen')
  expect(await boxesOnShelf()).toEqual([0, 2, 3, 4, 5])

  await tapBox(3)
  await player.tapWhenStill('PanelMangHeOpen.buttonOpenBox')
  const first = await star(0)
  await drawLine({ x: first.x - 80, y: first.y })
  await player.pass(3)
  expect(await player.ask('panels'), 'a line that reaches no star opens nothing').not.toContain('PanelItemGet')
  await drawLine(await star(2))
  await player.sees('PanelItemGet')

  await player.reload()
  expect(newParts(before, await bagOf(player))).toHaveLength(2)
  await enter()
  expect(await boxesOnShelf()).toEqual([0, 2, 4, 5])
  expect(await sign()).toContain('2/4')

  await player.reload(A_DAY)
  await enter()
  expect(await boxesOnShelf()).toHaveLength(6)
  await player.tap('PanelMangHe.buttonClose')
  await player.sees('PanelMain')
})

test('what is in a box is hers once its film is seen: by the arrow, after a late film, on a new page', async () => {
  player = await Player.open()
  await player.start({ open: 'PanelMangHe', player: JSON.stringify({ cop: PLAIN_OK }) })
  await inPortal(player.page, 'usePortal')
  await player.sees('PanelMangHe')
  await player.seesNo('PanelLoading')
  const before = await bagOf(player)
  const partsWon = async () => newParts(before, await bagOf(player)).length
  const takeOut = async (slot: number) => {
    await tapBox(slot)
    await player.tapWhenStill('PanelMangHeOpen.buttonOpenBox')
  }
  await takeOut(0)
  await star(0)
  await player.tapWhenStill('PanelMangHeOpen.buttonClose')
  await player.seesNo('PanelMangHeOpen')
  expect([await partsWon(), await boxesOnShelf()], 'the free box goes back').toEqual([0, [0, 1, 2, 3, 4, 5]])
  await takeOut(0)
  await drawLine(await star(3))
  await takeItems(player)

  await takeOut(1)
  await inPortal(player.page, 'tell', 'started', 'seen')
  await star(0)
  await player.tapWhenStill('PanelMangHeOpen.buttonClose')
  await takeItems(player)
  expect([await partsWon(), await boxesOnShelf()]).toEqual([2, [2, 3, 4, 5]])

  await takeOut(2)
  await player.pass(FILM_LOCK + 1)
  await player.tapWhenStill('PanelMangHeOpen.buttonClose')
  await player.seesNo('PanelMangHeOpen')
  await inPortal(player.page, 'tell', 'started', 'seen')
  await takeItems(player)
  expect([await partsWon(), await sign()]).toEqual([3, expect.stringContaining('1/4')])

  await takeOut(3)
  await inPortal(player.page, 'tell', 'started', 'seen')
  await player.reload()
  await enter()
  expect([await partsWon(), await sign()]).toEqual([4, expect.stringContaining('0/4')])
})
