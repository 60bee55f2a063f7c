import type { Route } from 'playwright-core'
import { afterEach, expect, test } from 'vitest'
import { bagOf } from '../kit/bag'
import { Player, type Point, type ReturningOptions } from '../kit/Player'
import { Follower, PLAIN } from './Follower'

let player: Player
afterEach(() => player.close())

/** What she taps without a finger: another game, or the way out. */
const WAYS_ON = [...PLAIN, 'buttonStartPaiShou', 'buttonClose', 'btnBack']
const COIN = '1001'
const NIGHT = 40_000

/** The place of a node in the first frame in which it is seen, whatever lies over it. */
const placeOf = (path: string): Promise<Point> =>
  player.until((key) => {
    const bound = window.probe!.value(key)
    const node = bound?.owner ?? bound?.resNode ?? bound
    for (let next = node; next; next = next.parent) if (!next.visible || next.alpha < 0.05) return null
    if (!node?.parent) return null
    const { x, y } = node.localToGlobal({ x: node.width / 2, y: node.height / 2 })
    const scale = window.innerWidth / 576
    return x > 0 && x < 576 && y > 0 ? { x: x * scale, y: y * scale } : null
  }, path)

const touchAtOnce = async (path: string) => player.touch(await placeOf(path))

const isAtHome = async () => (await player.ask('panels')).filter((key) => key !== 'PanelTip').join() === 'PanelMain'
const clapsBegin = () => player.ask('value', 'PanelInside.circlePeak.visible')
const butterfliesFly = async () => !!(await player.ask('value', 'PanelOutside.hunt.maker'))

test.each<[string, ReturningOptions, () => Promise<void>, (() => Promise<boolean>)?]>([
  [
    'holds the brush of her first makeup',
    { open: 'PanelRoom', guides: ['ENTER_ROOM'] },
    async () => {
      await player.tapFinger()
      await player.press(await placeOf('PanelRoom.brushIcon'))
      await player.slide({ x: 135, y: 250 })
      await player.pass(1)
      await player.lift()
    },
  ],
  [
    'answers',
    { open: 'PanelOutside', guides: ['ENTER_HUDIE'] },
    async () => {
      await player.tapWhenStill('PanelOutside.buttonStartLingGan')
      await touchAtOnce('PanelOutside.buttonMyDialog')
    },
    butterfliesFly,
  ],
  [
    'says OK to her first order',
    { open: 'PanelOrder', guides: ['ENTER_ORDER'] },
    () => touchAtOnce('PanelOrder.buttonOk'),
    clapsBegin,
  ],
  [
    'closes the list of orders',
    { open: 'PanelInside', guides: ['ENTER_CZTG', 'ENTER_PAISHOU'] },
    async () => {
      await player.tapWhenStill('PanelInside.buttonStartCaiZhuang')
      await touchAtOnce('PanelOrderList.buttonClose')
    },
    clapsBegin,
  ],
  [
    'waits for orders whose file is missing',
    { open: 'PanelInside', guides: ['ENTER_CZTG', 'ENTER_PAISHOU'] },
    async () => {
      await player.page.route('**/PanelOrderList.json*', (route) => route.fulfill({ status: 404, body: 'not here' }))
      await player.tapWhenStill('PanelInside.buttonStartCaiZhuang')
    },
    clapsBegin,
  ],
  [
    'chooses a suit',
    { open: 'PanelDream', guides: ['ENTER_DREAM'] },
    () => touchAtOnce('PanelDream.suitList.m_items.0.item'),
  ],
  [
    'leaves for the dreams',
    { guides: ['GOTO_CAT_COIN'] },
    async () => {
      const file = new Promise<Route>((hold) => player.page.route('**/PanelDream.json*', hold))
      await player.saved()
      // The cat's purse is full when she comes back.
      await player.start({}, NIGHT)
      await player.page.evaluate(() => void (window.probe!.clock.waitsForFiles = false))
      do await player.tap('PanelMain.buttonDream')
      while (await player.ask('rect', 'PanelMain.buttonDream'))
      // Nothing on the screen that she is leaving is pointed at.
      await player.pass(6)
      expect(await player.ask('finger')).toBeNull()
      await (await file).continue()
      await player.sees('PanelDream')
      await player.tapWhenStill('PanelDream.suitList.m_items.0.item')
    },
  ],
])('who %s before the finger comes finds her way', async (_, options, hurry, isThere = isAtHome) => {
  player = await Player.returning({ width: 270, height: 584, ...options })
  await hurry()
  await new Follower(player, WAYS_ON).playUntil(isThere, 90)
  expect(await player.ask('errors')).toEqual([])
})

test('the finger leads to the first goldfish until one is caught, and the price is given once', async () => {
  const poor: ReturningOptions = { guides: ['ENTER_DREAM', 'ENTER_FISH'], items: { [COIN]: 0 } }
  player = await Player.returning({ width: 270, height: 584, ...poor })
  const coins: (number | undefined)[] = []
  let price = 0
  for (let visit = 0; visit < 2; visit++) {
    await player.tapWhenStill('PanelMain.buttonDream')
    await player.tapFinger()
    await player.sees('PanelFishGame')
    price ||= Number(await player.ask('value', 'PanelFishGame.priceLabel.text'))
    coins.push((await bagOf(player))[COIN])
    await player.saved()
    await player.startPrepared(poor)
  }
  expect(coins).toEqual([price, 0])
})

test('who lets go of her first net is shown once more how to take it', async () => {
  player = await Player.returning({ width: 270, height: 584, open: 'PanelFishGame', guides: ['ENTER_FISH'] })
  await player.tapFinger()
  const net = await player.until(() => window.probe!.finger()?.moving && window.probe!.finger())
  await player.touch(net as Point)
  await player.untilValue('PanelGuide.runner.awaited.key', 'CATCH_FISH', 1)
  await player.pass(1)
  const isAtNet = ({ x, y }: Point) => {
    const tip = window.probe!.finger()
    return !!tip && Math.hypot(tip.x - x, tip.y - y) < 3
  }
  await player.until(isAtNet, net as Point, 10)
})
