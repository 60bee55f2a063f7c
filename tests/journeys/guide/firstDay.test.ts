/*
 * Plays the tutorial with a follower who does what the guide's finger shows, and checks how far it
 * gets from the panels and the save. The tests differ in where they begin and what disturbs them:
 * reloads, skipping, a missing file, a late or absent card. They share one `player`, which each
 * test must open before the helpers are used and which is closed after it.
 */
import type { Route } from 'playwright-core'
import { afterEach, expect, test } from 'vitest'
import { Player } from '../kit/Player'
import { Follower } from './Follower'

let player: Player
afterEach(() => player.close())

const isOpen = async (panel: string) => (await player.ask('panels')).includes(panel)
/**
 * Before anything about guides is saved this is an empty object, so it can be compared at any
 * time.
 */
const savedGuides = async () =>
  ((await player.ask('save')).key_guide_data as { steps: object } | undefined)?.steps ?? {}
/**
 * Without a saved level the answer is false, so this can be asked from the first moment on.
 */
const hasWon = async () => ((await player.ask('save')).KEY_LAST_LEVEL as { index: number }[])?.[0]?.index === 1
/**
 * Gives a condition to be asked repeatedly. The key alone is not enough: the runner must also be
 * in its waiting state.
 */
const awaits = (key: string) => async () =>
  (await player.ask('value', 'PanelGuide.runner.state')) === 'wait_msg' &&
  (await player.ask('value', 'PanelGuide.runner.awaited.key')) === key

async function begin(missingFile?: string): Promise<Follower> {
  player = await Player.open({ width: 270, height: 584 })
  // The route has to be in place before the game starts, or the file could be loaded before it is
  // refused.
  if (missingFile) await player.page.route(missingFile, (route) => route.fulfill({ status: 404, body: 'not here' }))
  await player.start()
  return new Follower(player)
}

test('a child who follows the finger goes from an empty storage to her first won order', async () => {
  const child = await begin()
  await child.playUntil(async () => (await isOpen('PanelMain')) && (await hasWon()), 150)
  expect(await savedGuides()).toEqual({
    START_GAME: 0,
    ENTER_MAIN: 1,
    ENTER_SKINCARE: 0,
    ENTER_PHONE: 0,
    ENTER_ROOM: 0,
  })
  expect(await player.ask('errors')).toEqual([])
})

test('wherever a reload comes, the finger leads on', async () => {
  const child = await begin()
  // In the order in which the tutorial reaches them, as the same follower plays on from each
  // reload to the next.
  const breaks = [
    awaits('PanelContract.buttonCircle'),
    awaits('OPT_FINISH'),
    awaits('SKINCARE_OVER'),
    () => isOpen('PanelPhone'),
    awaits('PAINT_FINISH_A'),
  ]
  for (const isThere of breaks) {
    await child.playUntil(isThere)
    await player.reload()
  }
  await child.playUntil(hasWon)
  expect(await player.ask('errors')).toEqual([])
})

test('the twelfth tap on the skip button ends the tutorial for good', async () => {
  player = await Player.returning({ guides: ['ENTER_MAIN', 'ENTER_PHONE'], width: 270, height: 584 })
  await player.until(() => window.probe!.finger())
  // Eleven taps must leave the guide open, so that the next one is shown to be what closes it.
  for (let taps = 0; taps < 11; taps++) await player.tap('PanelGuide.btnJump')
  expect(await isOpen('PanelGuide')).toBe(true)
  await player.tap('PanelGuide.btnJump')
  expect(await isOpen('PanelGuide')).toBe(false)
  await player.untilValue('PanelMain.buttonMainQuest.owner.visible', true, 3)

  // After a reload the guide would be back if its end had not been saved; here the ordinary
  // buttons can be used at once.
  await player.reload()
  await player.tapWhenStill('PanelMain.buttonEntrust')
  await player.tapWhenStill('PanelPhone.buttonNo')
  await player.seesNo('PanelPhone')
  expect(await player.ask('errors')).toEqual([])
})

test('without the files of the arrival, the guide goes on at home', async () => {
  const child = await begin('**/wawahe.mdl')
  await child.playUntil(() => isOpen('PanelSkincare'), 120)
  // The arrival leaves no entry of its own: unlike on the undisturbed way, `START_GAME` is absent.
  expect(await savedGuides()).toEqual({ ENTER_MAIN: 0 })
})

test('the guided care of a doll who is happy already has no result to confirm, and still ends', async () => {
  player = await Player.returning({
    open: 'PanelSkincare',
    guides: ['ENTER_SKINCARE'],
    items: { '1020': 9999 },
    width: 270,
    height: 584,
  })
  await new Follower(player).playUntil(() => isOpen('PanelMain'), 90)
  expect(await savedGuides()).toMatchObject({ ENTER_SKINCARE: 0 })
})

test.each<[string, (file: Route) => Promise<void>]>([
  ['comes after half a minute', (file) => file.continue()],
  ['cannot be had', (file) => file.fulfill({ status: 404, body: 'not here' })],
])('when the card that ends her first care %s, the finger leads home from there', async (_, answer) => {
  player = await Player.returning({ open: 'PanelSkincare', guides: ['ENTER_SKINCARE'], width: 270, height: 584 })
  let card: Route | undefined
  // The first request is kept without an answer, and its presence tells that the card has been
  // asked for. Any later request is answered straight away.
  await player.page.route('**/PanelOverCommon.json*', (file) => (card ? answer(file) : void (card = file)))
  await player.page.evaluate(() => void (window.probe!.clock.waitsForFiles = false))
  const child = new Follower(player)
  await child.playUntil(async () => !!card, 90)
  // Thirty seconds of the game's time go by while the request hangs; only then does it succeed or
  // fail, and the follower must still get home within 60 more.
  await player.pass(30)
  await answer(card!)
  await child.playUntil(() => isOpen('PanelMain'), 60)
})
