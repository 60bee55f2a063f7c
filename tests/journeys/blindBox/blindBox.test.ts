import { afterEach, expect, test } from 'vitest'
import { bagOf, newParts, PLAIN_OK, takeItems } from '../kit/bag'
import { Player, type Point } from '../kit/Player'

const A_DAY = 24 * 3600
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
