import { afterEach, expect, test } from 'vitest'
import { middleOf, type Point } from '../kit/Player'
import { Playmate } from '../playArea/Playmate'

let mate: Playmate
afterEach(async () => {
  const errors = await mate.player.ask('errors')
  await mate.player.close()
  expect(errors).toEqual([])
})

test('high fives: at their peaks the first time, then by random taps, which a reload breaks off at no cost', async () => {
  mate = await Playmate.comeFor('PanelInside', { guides: ['ENTER_PLAY', 'ENTER_PAISHOU'], width: 405, height: 720 })
  const { player } = mate
  await mate.walkThere()
  await player.tapWhenStill('PanelInside.buttonStartPaiShou')
  const places: Point[] = []
  const thumbs: (Point & { id: number })[] = []
  for (let clap = 0; clap < 12; clap++) {
    await player.untilValue('PanelInside.claps.count', clap)
    await player.untilValue('PanelInside.circlePeak.visible', true)
    await player.pass(0.1)
    places.push(
      await player.until(() => ((node) => ({ x: node.x, y: node.y }))(window.probe!.value('PanelInside.circleNode'))),
    )
    const light = await player.until(() => window.probe!.rect('PanelInside.circleNode'))
    thumbs.push({ ...middleOf(light), id: clap % 2 })
    await player.feel('touchStart', thumbs)
    // One thumb lies until the other has come.
    if (clap % 2) {
      await player.lift()
      thumbs.length = 0
    }
  }
  expect(await mate.score()).toBe(180)
  const round = places.slice(0, 9)
  const gaps = round.flatMap((one, index) => round.slice(index + 1).map(({ x, y }) => Math.hypot(x - one.x, y - one.y)))
  expect(Math.min(...gaps)).toBeGreaterThanOrEqual(150)
  await mate.takePrizes()

  await player.untilValue('PanelInside.paiShouLeftTime.text', '')
  await mate.start('buttonStartPaiShou')
  await player.untilValue('PanelInside.claps.count', 0)
  while (await player.ask('value', 'PanelInside.playing.score').then((score) => score !== undefined)) {
    if ((await player.ask('panels')).includes('PanelOverCommon')) break
    await mate.tapAnywhere()
  }
  expect(await mate.score()).toBeLessThan(100)
  await mate.takePrizes()

  const before = await mate.purse()
  await player.untilValue('PanelInside.paiShouLeftTime.text', '')
  await mate.start('buttonStartPaiShou')
  await player.untilValue('PanelInside.claps.count', 2)
  await player.reload()
  expect(await mate.purse()).toEqual(before)
})

test('high fives: on the highest levels, too, her hand waits for who taps late where its light was golden', async () => {
  mate = await Playmate.comeFor('PanelInside', { level: 26 })
  const { player } = mate
  await mate.goTo('PanelInside')
  await mate.start('buttonStartPaiShou')
  for (let clap = 0; clap < 10; clap++) {
    await player.untilValue('PanelInside.claps.count', clap)
    const light = middleOf(await player.until(() => window.probe!.rect('PanelInside.circlePeak')))
    await player.pass(0.5 + 0.03 * clap)
    await player.touch(light)
  }
  expect(await mate.score()).toBe(70)
})

/** For each slot the place in its strip of the owned part that brings the sum nearest to the budget. */
function bestChoice(): number[] {
  const { sheet } = window.probe!.value('PanelOrder')
  const search = (slot: number): { off: number; places: number[] } => {
    if (slot === sheet.usedItem.length) return { off: Math.abs(sheet.moneyLeft), places: [] }
    const empty = search(slot + 1)
    let best = { off: empty.off, places: [-1, ...empty.places] }
    sheet.candidatesOf(slot).forEach(({ partId, bAdv }: { partId: string; bAdv?: boolean }, place: number) => {
      if (bAdv) return
      sheet.toggle(slot, partId)
      const { off, places } = search(slot + 1)
      sheet.toggle(slot, partId)
      if (off <= best.off) best = { off, places: [place, ...places] }
    })
    return best
  }
  return search(0).places
}

async function openFirstOrder(): Promise<void> {
  await mate.player.seesNo('PanelOrder')
  await mate.player.tapWhenStill('PanelOrderList.list.m_items.0.item')
  await mate.player.settled('PanelOrder.buttonOk')
  await mate.player.pass(1)
}

/** Drags the strip until a part is in sight, and taps it. */
async function pickPart(place: number): Promise<void> {
  const { player } = mate
  const strip = await player.settled('PanelOrder.reuseScrollParts')
  const y = strip.y + strip.height / 2
  const slots: number = await player.ask('value', 'PanelOrder.reuseScrollParts.m_items.length')
  const slot = `PanelOrder.reuseScrollParts.m_items.${place % slots}`
  while ((await player.ask('value', `${slot}.index`)) !== place || !(await player.ask('rect', `${slot}.item`))) {
    await player.press({ x: 260, y })
    await player.slide({ x: 140, y }, 8)
    await player.pass(0.4)
    await player.lift()
    await player.pass(0.5)
  }
  await player.tapWhenStill(`${slot}.item`)
  await player.pass(1)
}

async function deliverWithCare(): Promise<void> {
  const { player } = mate
  await openFirstOrder()
  for (const [slot, place] of (await player.until(bestChoice)).entries()) {
    await player.tap(`PanelOrder.partItems.${slot}`)
    if (place >= 0) await pickPart(place)
  }
  expect(await player.ask('value', 'PanelOrder.head.skin')).toContain('glad')
  await player.tap('PanelOrder.buttonOk')
}

test('promotion: one order under the guide and the others by sums; a list that is closed costs nothing', async () => {
  mate = await Playmate.comeFor('PanelInside', { guides: ['ENTER_CZTG', 'ENTER_ORDER'] })
  const { player } = mate
  await mate.walkThere()
  const before = await mate.purse()
  await player.tapWhenStill('PanelInside.buttonStartCaiZhuang')
  // The first order, the first part, and away with it.
  for (let step = 0; step < 3; step++) await player.tapFinger()
  await deliverWithCare()
  await deliverWithCare()
  expect(await mate.score()).toBe(45 + 54 + 58)
  await mate.takePrizes()
  const after = { coins: before.coins + 700, diamonds: before.diamonds + 3, mood: before.mood - 10 }
  expect(await mate.purse()).toEqual(after)

  await player.untilValue('PanelInside.cztgLeftTime.text', '')
  await mate.start('buttonStartCaiZhuang')
  await openFirstOrder()
  // A part tried for a video goes into the order, and another video leads to the next order.
  await pickPart(0)
  expect(await player.ask('value', 'PanelOrder.sheet.cost')).toBeGreaterThan(0)
  await player.tap('PanelOrder.buttonAdvChange')
  await player.untilValue('PanelOrder.sheet.cost', 0)
  await player.tapWhenStill('PanelOrder.buttonOk')
  await player.tapWhenStill('PanelOrderList.buttonClose')
  await player.settled('PanelInside.buttonStartCaiZhuang')
  expect(await player.ask('panels')).not.toContain('PanelOverCommon')
  expect(await mate.purse()).toEqual(after)
})
