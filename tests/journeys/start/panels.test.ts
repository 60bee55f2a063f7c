import { afterEach, expect, test } from 'vitest'
import { inGame } from '../kit/inGame'
import { Player } from '../kit/Player'

const LAYERS = [0, 1, 2, 3, 4, 5] as const
const Style = { OVERLAY: 0, FULL_SCREEN: 1, DIALOG: 2 } as const

let player: Player
afterEach(() => player.close())

test('on each of the six layers panels stack, hide one another by their styles, and give back sight and focus', async () => {
  player = await Player.open({ width: 288, height: 512 })
  const { page } = player
  await player.start()
  await player.sees('PanelContract')
  await player.seesNo('PanelLoading')
  await inGame(page, 'closeScreens')
  const seen = async () => (await player.ask('texts')).filter((text) => /^(screen|dialog|hint) /.test(text))
  const onAll = (...names: string[]) => LAYERS.flatMap((layer) => names.map((name) => `${name} ${layer}`))

  for (const layer of LAYERS) {
    await inGame(page, 'openPanel', `screen A ${layer}`, layer, Style.FULL_SCREEN)
    await inGame(page, 'openPanel', `dialog A ${layer}`, layer, Style.DIALOG)
    await inGame(page, 'openPanel', `dialog B ${layer}`, layer, Style.DIALOG)
    await inGame(page, 'openPanel', `hint ${layer}`, layer, Style.OVERLAY)
  }
  expect(await seen()).toEqual(onAll('screen A', 'dialog B', 'hint'))
  expect(await inGame(page, 'focused')).toEqual(onAll('hint'))

  // Touches reach the topmost layer's top; closing it brings back what it had hidden.
  for (const layer of LAYERS.toReversed()) {
    const rest = onAll('screen A', 'dialog B', 'hint').slice(0, layer * 3)
    const steps = [['screen A', 'dialog B'], ['screen A', 'dialog A'], ['screen A'], []]
    for (const names of steps) {
      await player.tap('PanelShare.buttonOk')
      await expect.poll(player.watching(seen)).toEqual([...rest, ...names.map((name) => `${name} ${layer}`)])
    }
  }
  expect(await player.ask('errors')).toEqual([])
})

test('a figure plays in rounds, goes on with another movement, and tells of its end', async () => {
  player = await Player.open({ width: 288, height: 512 })
  await player.start()
  await player.sees('PanelContract')
  const heard = await inGame(player.page, 'playFigure', 'q_ilvaris', 'walk', 'happy')
  expect(heard).toEqual(['pass of walk', 'pass of walk', 'pass of happy', 'over'])
})
