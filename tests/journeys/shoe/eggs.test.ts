import { afterEach, expect, test } from 'vitest'
import { ColorEggId, ColorEggState } from '../../../src/data/activities/ColorEgg'
import { Player } from '../kit/Player'
import { inShoe, PHONE, toBallHub } from './shoeSteps'

const CROWN = ColorEggId.ZOLVENNA
const CELL = 'PanelShoeColorEggs.eggs.2'

let player: Player
afterEach(() => player.close())

async function toEggWall(): Promise<void> {
  await toBallHub(player)
  await player.tapWhenStill('PanelDancePreview.buttonColorEgg')
}

test('three clues and ten minutes open the crown egg, which gives its reward once', async () => {
  player = await Player.returning(PHONE)
  const { page } = player
  await toEggWall()
  await player.tapWhenStill('PanelShoeColorEggs.buttonUnlockEggs')
  await player.tapWhenStill(`${CELL}.buttonGo`)
  for (const clue of ['PanelSzz.buttonColorEggZolvenna', 'PanelDream.buttonColorEgg']) {
    await player.tapWhenStill(clue)
    await player.tapWhenStill('PanelShoeColorEggTip.buttonGo')
  }
  await player.tapWhenStill('PanelCpTestPreview.buttonColorEggZolvenna')
  await player.settled('PanelColorEggGet.buttonAdvGet')
  expect(await player.ask('panels')).toEqual(['PanelCpTestPreview', 'PanelColorEggGet', 'PanelTip'])

  // The countdown goes on while she is away.
  await player.reload(300)
  await toEggWall()
  await player.settled(`${CELL}.buttonAdvGet`)
  expect(await player.ask('value', `${CELL}.labelTime.text`)).toMatch(/^04:\d\d later to get$/)
  await player.skip(300)
  await player.settled(`${CELL}.buttonGet`)
  const before = await inShoe(page, 'eggRewards', CROWN)
  expect(before).not.toEqual([])
  await player.tap(`${CELL}.buttonGet`)
  await player.sees('PanelItemGet')
  expect(await player.ask('errors')).toEqual([])

  await player.reload()
  expect(await inShoe(page, 'eggState', CROWN)).toBe(ColorEggState.FINISHED)
  expect(await inShoe(page, 'eggRewards', CROWN)).toEqual(
    before.map(({ owned, given }) => ({ owned: owned + given, given })),
  )
})

test('a video on the wall opens its own egg at once, and no other', async () => {
  player = await Player.returning({ ...PHONE, open: 'PanelShoeColorEggs' })
  const { page } = player
  await player.tapWhenStill('PanelShoeColorEggs.buttonUnlockEggs')
  await inShoe(page, 'findAllClues', [ColorEggId.MIAN_JU, CROWN])
  await player.reload()
  await toEggWall()
  await player.tapWhenStill(`${CELL}.buttonAdvGet`)
  await player.sees('PanelItemGet')
  expect(await inShoe(page, 'eggState', CROWN)).toBe(ColorEggState.FINISHED)
  expect(await inShoe(page, 'eggState', ColorEggId.MIAN_JU)).toBe(ColorEggState.OPENED)
})
