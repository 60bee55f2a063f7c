import { afterEach, expect, test } from 'vitest'
import { Player } from '../kit/Player'

let player: Player
afterEach(() => player.close())

test('each tap brings the next speaker in her mood, and the last one ends the story', async () => {
  player = await Player.returning({ open: 'PanelStory', language: 'pt', width: 270, height: 584 })
  const value = (field: string) => player.ask('value', `PanelStory.${field}`)
  const tapOn = async () => {
    await player.touch({ x: 135, y: 200 })
    await player.pass(1)
  }
  await player.pass(2)
  expect([await value('figureLeft.skin'), await value('textLeft.text')]).toEqual(['', expect.stringMatching(/^Bolos/)])
  await tapOn()
  expect([await value('roleRight.x'), await value('faceRight.skin')]).toEqual([100, 'res/story/17_surprise.webp'])
  await tapOn()
  expect([await value('roleLeft.x'), await value('roleRight.x')]).toEqual([-100, 600])
  await tapOn()
  await tapOn()
  expect(await player.ask('panels')).not.toContain('PanelStory')
  expect(JSON.stringify(await player.ask('save'))).toContain('suit12')
  await player.settled('PanelMain.buttonPlay')
  expect(await player.ask('errors')).toEqual([])
})

test('the chat shows the whole wish, and its guide leads into the room', async () => {
  player = await Player.returning({ open: 'PanelTalk', guides: ['ENTER_TALK'], width: 270, height: 584 })
  await player.pass(1)
  expect(await player.ask('texts')).toContain('Please make me sweet, like strawberry cream.')
  await player.tapFinger()
  await player.sees('PanelRoom')
  expect((await player.ask('panels')).filter((key) => /Talk|Main|Guide/.test(key))).toEqual([])
  expect(await player.ask('errors')).toEqual([])
})
