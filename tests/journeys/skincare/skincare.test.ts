import { afterEach, expect, test } from 'vitest'
import { Carer } from './Carer'
import { sideOf } from '../kit/inGame'
import { Player } from '../kit/Player'
import type * as skincareSide from './skincareSide'

const [COINS, DIAMONDS, ADVERT] = [0, 1, 2]
/** What is bought for each step; the two sheets are peeled by hand. */
const PRODUCTS = [COINS, DIAMONDS, ADVERT, COINS, undefined, DIAMONDS, undefined, DIAMONDS, DIAMONDS]
const DAISY_SOAP = '3000'

const inside = sideOf<typeof skincareSide>('tests/journeys/skincare/skincareSide.ts')
let player: Player
afterEach(() => player.close())

const purse = () => inside(player.page, 'counts', '1001', '1000', '1020')

async function begin(): Promise<Carer> {
  player = await Player.open({ width: 288, height: 512 })
  await player.startPrepared({ doll: 1 })
  await inside(player.page, 'alwaysOfferFilm')
  return new Carer(player)
}

async function goHome(): Promise<void> {
  await player.tap('PanelSkincare.buttonClose')
  await player.seesNo('PanelSkincare')
  await player.settled('PanelMain.buttonPlay')
}

test('all nine steps are done by hand, with products for coins, diamonds and an advert', async () => {
  const carer = await begin()
  const clean = await inside(player.page, 'lookAtFace')
  expect(await purse()).toEqual([1000, 30, 51])
  await carer.enter()
  await carer.begin()
  for (const [step, product] of PRODUCTS.entries()) {
    expect(await carer.step()).toBe(step)
    if (product !== undefined) await carer.choose(product)
    await carer.work()
  }
  // The mood is hers before the result shows: leaving now would lose nothing.
  expect(await purse()).toEqual([900, 22, 102])
  await player.sees('PanelOverCommon')
  expect(await player.ask('value', 'PanelOverCommon.context')).toEqual({ score: 155, xinQing: 51 })
  await carer.answer('PanelOverCommon', 'buttonOk')
  await goHome()
  expect(await inside(player.page, 'lookAtFace')).toEqual(clean)
  expect(await player.ask('errors')).toEqual([])
})

test('who leaves in the middle keeps her soap and a clean doll; an advert does it all at once', async () => {
  const carer = await begin()
  const clean = await inside(player.page, 'lookAtFace')
  await inside(player.page, 'hideButterfly')
  await carer.enter()
  await carer.begin()
  await carer.choose(COINS)
  carer.onStroke = async () => (await player.ask('value', 'PanelSkincare.curOpt.foams.length')) > 0
  await carer.work()

  while (!(await inside(player.page, 'isButterflyFound'))) {
    await player.pass(0.2)
    const place = await player.ask('spot', 'butterfly')
    if (place && place.x > 60 && place.x < 260) await player.touch(place)
  }
  await carer.answer('PanelDialog', 'buttonYes')
  await carer.answer('PanelClassColorEggs', 'buttonClose')
  await goHome()
  expect(await inside(player.page, 'lookAtFace')).toEqual(clean)
  expect(await inside(player.page, 'counts', DAISY_SOAP, '1001', '1020')).toEqual([1, 950, 51])

  await carer.enter()
  await player.tap('PanelSkincare.buttonStartSkincare')
  await carer.answer('PanelAdvDialog', 'buttonYes')
  await player.sees('PanelOverCommon')
  expect(await player.ask('value', 'PanelOverCommon.context')).toEqual({ score: 100, xinQing: 51 })
  await carer.answer('PanelOverCommon', 'buttonOk')
  expect(await inside(player.page, 'lookAtFace')).toEqual(clean)
  expect(await player.ask('errors')).toEqual([])
})
