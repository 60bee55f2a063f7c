import sharp from 'sharp'
import { afterEach, expect, test } from 'vitest'
import type * as recordSide from './recordSide'
import { sideOf } from '../kit/inGame'
import { middleOf, Player } from '../kit/Player'

/** From the finger that holds a brush to its tip. */
const TIP = 42

const inside = sideOf<typeof recordSide>('tests/journeys/start/recordSide.ts')
let player: Player
afterEach(() => player.close())

const room = (path: string) => player.ask('value', `PanelRoom.${path}`)

/** Share of the pixels that clearly differ. */
async function difference(a: Buffer, b: Buffer): Promise<number> {
  const [one, other] = await Promise.all([a, b].map((png) => sharp(png).removeAlpha().raw().toBuffer()))
  return one!.filter((value, at) => Math.abs(value - other![at]!) > 24).length / one!.length
}

/** No time passes, so the screen should be the same afterwards. */
async function changeByLostContext(): Promise<number> {
  const before = await player.picture()
  await inside(player.page, 'loseContext')
  await player.page.evaluate(() => window.probe!.clock.draw())
  await inside(player.page, 'restoreContext')
  return difference(before, await player.picture())
}

/** Until the halves that are done change. */
async function rub(mark: string, strokes = 200): Promise<void> {
  const before = await room('operatePaint.checkState')
  await player.press(middleOf(await player.settled('PanelRoom.brushIcon')))
  for (let stroke = 0; stroke < strokes && (await room('operatePaint.checkState')) === before; stroke++) {
    const { x, y } = (await player.ask('spot', mark))!
    await player.slide({ x: x + TIP + (stroke % 2 ? 22 : -22), y: y + TIP + (stroke % 3) * 2 }, stroke ? 4 : 1)
  }
  await player.lift()
}

test('after a lost context all pictures are back, and the part being painted begins anew', async () => {
  player = await Player.returning({ width: 288, height: 512, doll: 2 })
  await player.settled('PanelMain.buttonFree')
  expect(await changeByLostContext()).toBeLessThan(0.001)

  await player.tap('PanelMain.buttonFree')
  await player.settled('PanelRoom.btnOk')
  const other = (await room('scrollPart.m_items.3.item.used.visible')) ? 4 : 3
  await player.tapWhenStill(`PanelRoom.scrollPart.m_items.${other}.item`)
  await rub('mei_r_03', 3)
  expect(await inside(player.page, 'painted')).toBeGreaterThan(0)
  expect(await changeByLostContext()).toBeLessThan(0.005)
  expect(await inside(player.page, 'painted')).toBe(0)

  await rub('mei_r_03')
  expect(await room('operatePaint.checkState')).toBe(1)

  // The finished brow stays, and the other is not given away.
  expect(await changeByLostContext()).toBeLessThan(0.005)
  await rub('mei_l_03', 2)
  expect(await room('operatePaint.checkState')).toBe(1)
  expect(await player.ask('errors')).toEqual([])
})

test('a screen of many pictures and no 3D scene has them all back, too', async () => {
  player = await Player.returning({ width: 288, height: 512, open: 'PanelPvp' })
  await player.pass(3)
  expect(await changeByLostContext()).toBeLessThan(0.001)
})
