/*
 * Opens the debug tool by a code of taps in the two upper corners, then looks for a secret.
 * Console output is gathered from before the start, so the secret is searched for in the log as
 * well as on the screen.
 */
import { afterEach, expect, test } from 'vitest'
import { inGame } from '../kit/inGame'
import { Player } from '../kit/Player'

let player: Player
afterEach(() => player.close())

test('the debug tool opens at its taps and no others, and hides the values of secrets', async () => {
  player = await Player.open({ width: 288, height: 512 })
  const { page } = player
  const log: string[] = []
  page.on('console', (message) => log.push(message.text()))
  await player.start()
  await player.sees('PanelContract')
  await player.seesNo('PanelLoading')
  await inGame(page, 'setSecret', 's_sdk_pay_secret', 'open sesame')
  const enter = async (code: string) => {
    // The letter l taps 5 pixels from the left edge, r 5 pixels from the right one of a screen 288
    // wide.
    for (const corner of code) await page.mouse.click(corner === 'l' ? 5 : 283, 5)
  }
  const head = '小游戏模块调试器'
  await enter('rrrrrrrr')
  expect(await player.ask('texts')).not.toContain(head)
  // Sets the two codes apart, so that taps of the wrong one do not run into the next.
  await player.pass(2.1)
  await enter('rrrrlrrr')
  expect(await player.ask('texts')).toContain(head)

  // The list is longer than the screen.
  const settingsButton = () => inGame(page, 'placeOf', '显示cConfig')
  // Drags up by 300 until the button is within the 512 pixels of the screen. If the list follows
  // the pointer, a button at 900 needs two drags: 600, then 300.
  while ((await settingsButton())[1] > 500) {
    await page.mouse.move(140, 400)
    await page.mouse.down()
    await page.mouse.move(140, 100, { steps: 3 })
    await page.mouse.up()
  }
  await page.mouse.click(...(await settingsButton()))
  const settings = (await player.ask('texts')).join('\n')
  expect(settings).toContain('[s_sdk_pay_secret] = [******]')
  expect(settings + log.join('\n')).not.toContain('open sesame')
})
