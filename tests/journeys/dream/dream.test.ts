/*
 * Plays the fishing game through its panels, from the home screen or straight in the game, and
 * checks what a catch costs and brings. Each test opens its own player with the guides, coins or
 * panel it needs, and the hook closes it again. Catching is shared by scoop, which holds the net,
 * follows the first fish until the pond reports a catch, and lifts. Results are read from the bag
 * and the save before and after, not from what the panels announce.
 */
import { afterEach, expect, test } from 'vitest'
import { bagOf, newParts, PLAIN_OK, takeItems } from '../kit/bag'
import { sideOf } from '../kit/inGame'
import { middleOf, Player, type Point } from '../kit/Player'
import type * as dreamSide from './dreamSide'

const inside = sideOf<typeof dreamSide>('tests/journeys/dream/dreamSide.ts')
const COIN = '1001'
let player: Player
afterEach(async () => {
  // The errors are read while the page still lives, and judged after it is closed, so that a
  // failure leaves no browser open.
  const errors = await player.ask('errors')
  await player.close()
  expect(errors).toEqual([])
})

const price = async () => Number(await player.ask('value', 'PanelFishGame.priceLabel.text'))
const hasCatch = () => player.ask('value', 'PanelFishGame.pond.hasCatch')

/** As near to the first fish as the net can dip. */
const nearFish = (): Promise<Point> =>
  player.page.evaluate(() => {
    const { pond, gameCenter } = window.probe!.value('PanelFishGame')
    const [fish] = pond.fishs
    // Shortens the way to the fish to 130 at most. A fish at (300, 400) is 500 away, so reach is
    // 0.26 and the net goes to (78, 104). A fish in the very centre gives Infinity, which min
    // turns into 1.
    const reach = Math.min(1, 130 / Math.hypot(fish.x, fish.y))
    const { x, y } = gameCenter.localToGlobal({ x: fish.x * reach, y: fish.y * reach })
    // The stage is 576 wide. Both axes use the width's ratio, because the picture is scaled
    // evenly.
    return { x: (x * innerWidth) / 576, y: (y * innerWidth) / 576 }
  })

async function scoop(): Promise<void> {
  await player.pass(0.5)
  await player.press(middleOf(await player.settled('PanelFishGame.circleUpNode')))
  // The fish is looked up anew for each slide. After 60 slides in vain the next line fails,
  // instead of the loop running on for ever.
  for (let tries = 0; tries < 60 && !(await hasCatch()); tries++) await player.slide(await nearFish(), 2)
  expect(await hasCatch()).toBe(true)
  await player.lift()
}

async function arrive(panel: string): Promise<void> {
  await player.sees(panel)
  await player.seesNo('PanelGameLoading1')
}

test('the guide pays for the first fish; each fish costs its price once and brings one piece', async () => {
  player = await Player.returning({ guides: ['ENTER_DREAM', 'ENTER_FISH'], items: { [COIN]: 300 }, cop: PLAIN_OK })
  const before = await bagOf(player)
  await player.tapWhenStill('PanelMain.buttonDream')
  await arrive('PanelDream')
  await player.tapFinger()
  await arrive('PanelFishGame')
  // The coins match the price exactly, so one fish must empty the purse, as is checked below.
  expect((await bagOf(player))[COIN]).toBe(await price())
  await player.pass(2)
  await player.tapFinger()
  await scoop()
  await player.tapWhenStill('PanelFishGet.buttonOk')
  await takeItems(player)
  await player.seesNo('PanelFishShow')
  const after = await bagOf(player)
  expect(after[COIN] ?? 0).toBe(0)
  expect(newParts(before, after)).toHaveLength(1)

  // Without coins there is no net.
  await player.tap('PanelFishGame.buttonFind')
  await player.sees('PanelCoinGift')
  expect(await player.ask('value', 'PanelFishGame.touchNode.visible')).toBe(false)
})

test('a net is for one suit and one fish, and a catch that is left behind costs nothing', async () => {
  player = await Player.returning({ open: 'PanelFishGame', items: { [COIN]: 20_000 } })
  const before = await bagOf(player)
  await player.tapWhenStill('PanelFishGame.buttonFind')
  await player.tapWhenStill('PanelFishGame.buttonPre')
  await player.pass(0.5)
  // Turning to another suit has put the net away, though it was taken out a moment before.
  expect(await player.ask('rect', 'PanelFishGame.circleUpNode')).toBeNull()

  await player.tap('PanelFishGame.buttonFind')
  await scoop()
  // The net that already holds a catch is pressed and moved once more. However long that lasts,
  // only one PanelFishGet may open.
  await player.press(middleOf((await player.ask('rect', 'PanelFishGame.circleUpNode'))!))
  await player.slide(await nearFish(), 2)
  await player.pass(4)
  await player.lift()
  expect((await player.ask('panels')).filter((key) => key === 'PanelFishGet')).toHaveLength(1)

  await player.reload()
  const after = await bagOf(player)
  // The catch was never accepted, so after the reload neither coins nor parts may differ from the
  // start.
  expect([after[COIN], newParts(before, after)]).toEqual([before[COIN], []])
})

test('a whole suit tells its memory for one film, and freely ever after; then the red dot calls her no more', async () => {
  player = await Player.returning({ items: { [COIN]: 0 } })
  const isCalled = () => player.ask('value', 'PanelMain.tips.dreamTip.isActive')
  await inside(player.page, 'knowAllMemoriesBut', '26')
  expect(await isCalled()).toBe(true)
  // Taken after the other memories are marked as known, so the only entry that may be added later
  // is suit26.
  const known = (await player.ask('save')).KEY_DREAM_STORY_DATA as Record<string, number>
  await player.tapWhenStill('PanelMain.buttonDream')
  await player.tapWhenStill('PanelDream.suitList.m_items.0.item')
  await arrive('PanelFishGame')
  await player.tapWhenStill('PanelFishGame.buttonNext')
  await player.tapWhenStill('PanelFishGame.buttonStoryAdv')
  await arrive('PanelStory')
  expect(await player.ask('value', 'PanelStory.context')).toBe('suit26')
  await player.tapWhenStill('PanelStory.buttonClose')
  // The second visit goes through buttonStory instead of buttonStoryAdv: once known, the memory
  // opens without a film.
  await player.tapWhenStill('PanelFishGame.buttonStory')
  await arrive('PanelStory')
  expect((await player.ask('save')).KEY_DREAM_STORY_DATA).toEqual({ ...known, suit26: 1 })
  for (const panel of ['PanelStory', 'PanelFishGame', 'PanelDream']) await player.tapWhenStill(`${panel}.buttonClose`)
  await player.settled('PanelMain.buttonDream')
  await player.pass(0.5)
  expect(await isCalled()).toBe(false)
})
