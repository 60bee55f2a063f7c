/*
 * Plays two games outside, each first with care under the guide and then carelessly, and compares
 * scores and purse. The shared `mate` must be set before any helper runs, since all of them reach
 * the page through it. The careful hunt runs until the cards open and the sorting until the result
 * does, so both loops rely on the game to come to its end.
 */
import { afterEach, expect, test } from 'vitest'
import { Playmate } from '../playArea/Playmate'

let mate: Playmate
afterEach(async () => {
  const errors = await mate.player.ask('errors')
  await mate.player.close()
  expect(errors).toEqual([])
})

const isOpen = async (panel: string) => (await mate.player.ask('panels')).includes(panel)
const cardsAreOpen = () => isOpen('PanelLingGan')

async function huntCarefully(): Promise<void> {
  await mate.player.until(() => !!window.probe!.value('PanelOutside.hunt.maker'))
  while (!(await cardsAreOpen())) {
    // The places are asked for anew in each round, because those read before the pause no longer
    // hold after it.
    for (const place of await mate.butterflies()) await mate.player.touch(place)
    await mate.player.pass(0.5)
  }
}

/** Puts the best of her spare suits in the place of her weakest card. */
async function swapACard(): Promise<void> {
  const { player } = mate
  const cells = (panel: string) => `${panel}.reuseScrollView.m_items`
  // Reads the values shown in a panel's cells as a list. An entry with `bAdv` counts as 0, so it
  // isn't taken for the best spare. Cells without an entry are dropped, and the callers use a
  // position in the list as the cell's index, which holds as long as no empty cell comes before a
  // filled one.
  const valuesOf = (panel: string) =>
    player.until(
      (path) =>
        (window.probe!.value(path) as any[] | undefined)?.flatMap(({ item }) =>
          item.entry ? [item.entry.bAdv ? 0 : Number(item.valueLabel.text)] : [],
        ),
      cells(panel),
    )
  const cards = await valuesOf('PanelLingGan')
  await player.tapWhenStill(`${cells('PanelLingGan')}.${cards.indexOf(Math.min(...cards))}.item`)
  const spare = await valuesOf('PanelSuitSelect')
  await player.tapWhenStill(`${cells('PanelSuitSelect')}.${spare.indexOf(Math.max(...spare))}.item`)
  await player.seesNo('PanelSuitSelect')
  await player.pass(0.5)
  // Cards of 10, 20 and 30 with a best spare of 50 would give 60 - 10 + 50 = 100, and the bar's
  // text would have to begin with `100/`.
  const sum = cards.reduce((all, value) => all + value) - Math.min(...cards) + Math.max(...spare)
  expect(await player.ask('value', 'PanelLingGan.barLabel.text')).toMatch(new RegExp(`^${sum}/`))
}

test('butterflies and cards: with care under the guide, then by random taps', async () => {
  mate = await Playmate.comeFor('PanelOutside', { guides: ['ENTER_PLAY', 'ENTER_HUDIE', 'ENTER_LINGGAN'] })
  const { player } = mate
  await mate.walkThere()
  const before = await mate.purse()
  await player.tapWhenStill('PanelOutside.buttonStartLingGan')
  await player.tapFinger()
  await huntCarefully()
  await swapACard()
  await player.tapWhenStill('PanelLingGan.buttonOk')
  const careful = await mate.score()
  expect(careful).toBeGreaterThanOrEqual(150)
  await mate.takePrizes()
  expect(await mate.purse()).toEqual({
    coins: before.coins + 700,
    diamonds: before.diamonds + 3,
    mood: before.mood - 10,
  })

  await player.untilValue('PanelOutside.lingGanLeftTime.text', '')
  await mate.start('buttonStartLingGan')
  await player.tapWhenStill('PanelOutside.buttonMyDialog')
  await player.until(() => !!window.probe!.value('PanelOutside.hunt.maker'))
  // If 45 random taps don't finish the hunt, the careful loop does, for the test can't go on
  // without the cards.
  for (let taps = 0; taps < 45 && !(await cardsAreOpen()); taps++) await mate.tapAnywhere()
  if (!(await cardsAreOpen())) await huntCarefully()
  await player.tapWhenStill('PanelLingGan.buttonOk')
  // After a careful 150 points, the careless round would have to stay below 110.
  expect(await mate.score()).toBeLessThan(careful - 40)
  await mate.takePrizes()
  await player.tapWhenStill('PanelOutside.buttonClose')
  await player.sees('PanelMain')
  await player.seesNo('PanelOutside')
})

/** Answers pieces until the result comes; `binFor` may leave a piece to its time. */
async function sortWaste(binFor: (rightBin: number) => number | undefined): Promise<void> {
  const { player } = mate
  for (;;) {
    // Gives the key of an open dialog or result, or else the piece in play. Panels are looked for
    // first, so no piece is answered underneath one.
    const next = await player.until(() => {
      const { panels, value } = window.probe!
      return panels().find((key) => /Dialog|Over/.test(key)) ?? value('PanelOutside.waste.piece.row')
    })
    if (next === 'PanelOverCommon') return
    if (next === 'PanelDialog') await mate.confirm()
    else {
      const bin = binFor(next.type)
      // A piece left to its time is waited out until it is gone. Otherwise the loop would meet it
      // again and call `binFor` twice for the same piece.
      if (bin === undefined) await player.until(() => !window.probe!.value('PanelOutside.waste.piece'))
      else await player.tap(`PanelOutside.zonesNode.children.${bin}`)
    }
  }
}

test('waste: with care under the guide, then by guessing; a reload on the result keeps the prizes', async () => {
  mate = await Playmate.comeFor('PanelOutside', { guides: ['ENTER_LAJI'] })
  const { player } = mate
  await mate.walkThere()
  const before = await mate.purse()
  await player.tapWhenStill('PanelOutside.buttonStartLaJi')
  await player.tapFinger()
  await player.tapFinger()
  await player.seesNo('PanelGuide')
  await sortWaste((bin) => bin)
  // All ten pieces are right: 8 × 16 + 2 × 24 = 176.
  expect(await mate.score()).toBe(8 * 16 + 2 * 24)
  await player.reload()
  // The prizes are there although nobody has taken them on the result screen.
  expect(await mate.purse()).toEqual({
    coins: before.coins + 700,
    diamonds: before.diamonds + 3,
    mood: before.mood - 10,
  })

  await mate.walkThere()
  await mate.start('buttonStartLaJi')
  let pieces = 0
  // The first piece is left to its time and the other nine get a random bin from 0 to 3. Since
  // `pieces` rises with every question, it must end at 10.
  await sortWaste(() => (pieces++ === 0 ? undefined : Math.floor(mate.chance() * 4)))
  expect(pieces).toBe(10)
  expect(await mate.score()).toBeLessThan(100)
})
