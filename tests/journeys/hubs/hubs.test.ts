import { afterAll, afterEach, beforeAll, expect, test } from 'vitest'
import { Player } from '../kit/Player'
import { atHome, DIAMONDS, screens, SMALL } from '../main/home'

let player: Player
beforeAll(async () => void (player = await Player.returning({ ...SMALL, language: 'en', greeted: true })))
afterEach(async () => expect(await player.ask('errors')).toEqual([]))
afterAll(() => player.close())

/** All of these share one run of the game; each begins on a new main screen. */
async function comeHome(configuration: object = {}): Promise<void> {
  await atHome(player.page, 'configure', { alert_hud_prompt_ratios_v2: [0], ...configuration })
  await atHome(player.page, 'comeHome')
}

test.each([
  [0, 'PanelActiveClass.buttonToGo', 'PanelClassRoom', false],
  [1, 'PanelActiveTest.spriteBg', 'PanelRoleTest', false],
  [2, 'PanelActiveDance.buttonToGo', 'PanelDancePreview', false],
  [3, 'PanelActiveCp.buttonToGo', 'PanelCpTestPreview', true],
  [4, 'PanelActiveCpTestPreview.spriteBg', 'PanelCpTestPreview', false],
  [5, 'PanelActiveDanceNew.buttonToGo', 'PanelDancePreview', false],
])('poster %i comes in place of the sign-in, and %s leads to %s', async (index, control, activity, mainStays) => {
  const ratios = Array.from({ length: 6 }, (_, other) => (other === index ? 100 : 0))
  await comeHome({ alert_hud_prompt_ratios_v2: ratios })
  await player.tapWhenStill(control)
  await player.sees(activity)
  await player.pass(1)
  expect(await screens(player)).toEqual(mainStays ? ['PanelMain', activity] : [activity])
})

test('the hot list shows the known activities in their order, and leads to the first', async () => {
  await atHome(player.page, 'takeFreePresents')
  await comeHome({ hot_activity_list_v2: [3, 99, 1] })
  await player.tapWhenStill('PanelMain.buttonHotActive')
  const list = await player.settled('PanelHotActivity.scrollView')
  await player.pass(0.5)
  const names = ['Destiny Test', 'Fairy Class', 'Mystery Ball']
  expect((await player.ask('texts')).filter((text) => names.includes(text)).sort()).toEqual(names.slice(1))
  await player.touch({ x: list.x + list.width / 2, y: list.y + 40 })
  await player.sees('PanelClassRoom')
  await player.seesNo('PanelMain')
})

test('the challenges lead a newcomer to her contest card, and to the magic mirror', async () => {
  await atHome(player.page, 'takeFreePresents')
  await comeHome()
  await player.tapWhenStill('PanelMain.buttonChallenge')
  await player.tapWhenStill('PanelChallengePreview.buttonPvpFull')
  await player.tapWhenStill('PanelPvpCard.buttonClose')
  await player.tapWhenStill('PanelMain.buttonChallenge')
  await player.tapWhenStill('PanelChallengePreview.buttonSzzFull')
  await player.sees('PanelSzz')
  expect(await screens(player)).not.toContain('PanelMain')
})

test('trying another game brings its diamonds and closes the list', async () => {
  const before = await atHome(player.page, 'count', DIAMONDS)
  await atHome(player.page, 'open', 'PanelTryGame')
  const list = await player.settled('PanelTryGame.scroll')
  await player.pass(0.5)
  await player.touch({ x: list.x + list.width / 2, y: list.y + 30 })
  await player.seesNo('PanelTryGame')
  expect(await atHome(player.page, 'count', DIAMONDS)).toBe(before + 10)
})
