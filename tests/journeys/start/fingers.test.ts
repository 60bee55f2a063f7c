import { afterEach, expect, test } from 'vitest'
import { middleOf, Player, type Point } from '../kit/Player'

/** Where the other hand holds the phone. */
const EDGE = { id: 1, x: 6, y: 300 }

let player: Player
afterEach(() => player.close())

/** A second finger comes and goes while the first one stays. */
async function touchBeside(first: Point): Promise<void> {
  await player.feel('touchStart', [{ ...first, id: 0 }, EDGE])
  await player.feel('touchEnd', [EDGE])
}

test('the hand that steadies the phone takes neither button nor brush from the finger that plays', async () => {
  player = await Player.returning({ width: 288, height: 512, doll: 2 })
  const door = middleOf(await player.settled('PanelMain.buttonFree'))
  await player.press(door)
  await touchBeside(door)
  await player.lift()
  await player.sees('PanelRoom', 5)

  await player.settled('PanelRoom.btnOk')
  const other = (await player.ask('value', 'PanelRoom.scrollPart.m_items.3.item.used.visible')) ? 4 : 3
  await player.tapWhenStill(`PanelRoom.scrollPart.m_items.${other}.item`)
  const brush = middleOf(await player.settled('PanelRoom.brushIcon'))
  await player.press(brush)
  await player.slide({ x: 144, y: 200 })
  await touchBeside({ x: 144, y: 200 })
  await player.slide({ x: 160, y: 220 })
  const held = (await player.ask('rect', 'PanelRoom.brushIcon'))!
  expect(held.x).toBeLessThan(brush.x - 50)
  await player.lift()
  expect(await player.ask('errors')).toEqual([])
})

test('thumbs that have lain on the rim before give way to the finger that plays', async () => {
  player = await Player.returning({ width: 288, height: 512, doll: 2 })
  const door = middleOf(await player.settled('PanelMain.buttonFree'))
  const thumbs = [EDGE, { id: 2, x: 282, y: 60 }]
  for (const count of [1, 2]) {
    await player.feel('touchStart', thumbs.slice(0, count))
    await player.pass(1)
  }
  const finger = { ...door, id: 0 }
  await player.feel('touchStart', [...thumbs, finger])
  await player.feel('touchEnd', [finger])
  await player.sees('PanelRoom', 5)
  expect(await player.ask('errors')).toEqual([])
})
