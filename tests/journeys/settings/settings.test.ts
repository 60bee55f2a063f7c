import { afterEach, expect, test } from 'vitest'
import { Player } from '../kit/Player'
import { SMALL } from '../main/home'

let player: Player
afterEach(() => player.close())

async function openSettings(): Promise<void> {
  await player.tapWhenStill('PanelMain.buttonSettingBox')
  const item = await player.settled('PanelMain.buttonSign')
  const diamonds = await player.settled('PanelMain.currencyBar.buttonDiamon')
  expect(item.y).toBeGreaterThan(diamonds.y + diamonds.height)
  await player.tapWhenStill('PanelMain.buttonSetting')
  await player.settled('PanelSetting.btnMusic')
}

test('music and language change at once on all open screens, and stay so', async () => {
  player = await Player.returning({ ...SMALL, language: 'en' })
  await openSettings()
  await player.tap('PanelSetting.btnMusic')
  await player.tap('PanelSetting.buttonLanguage')
  await player.settled('PanelLanguageDialog.buttonPt')
  expect(await player.ask('value', 'PanelLanguageDialog.nodeChoiceEn.visible')).toBe(true)
  const english = await player.ask('value', 'PanelMain.mainQuestTitle.text')
  await player.tap('PanelLanguageDialog.buttonPt')
  await player.settled('PanelSetting.btnMusic')
  const texts = await player.ask('texts')
  expect(texts).toContain('Música')
  expect(texts.filter((text) => [english, 'Settings', 'Tap to go', 'Redeem'].includes(text))).toEqual([])
  await player.until(() => window.probe!.value('PanelMain.buttonDaily.owner.skin').includes('/pt/'))

  // Without a prefix in the build, the developers' menu has no way in.
  for (let tap = 0; tap < 20; tap++) await player.tap('PanelSetting.buttonDebug')
  expect(await player.ask('value', 'PanelSetting.codeNode.visible')).toBe(false)

  await player.reload()
  await openSettings()
  expect(await player.ask('texts')).toContain('Música')
  expect(await player.ask('value', 'PanelSetting.btnMusic.isChecked')).toBe(false)
  expect(await player.ask('value', 'PanelSetting.btnSound.isChecked')).toBe(true)
  expect(await player.ask('save')).toMatchObject({ sound: { musicVolume: 0 } })
  expect(await player.ask('errors')).toEqual([])
})

test('a gift code is typed where its field is drawn, also while the keyboard takes half of the page', async () => {
  player = await Player.returning()
  const { page } = player
  const { width, height } = page.viewportSize()!
  await openSettings()
  const place = await player.settled('PanelSetting.spriteInput')
  await player.tap('PanelSetting.spriteInput')
  await page.setViewportSize({ width, height: Math.round(0.55 * height) })
  await player.pass(1)
  expect(await player.ask('rect', 'PanelSetting.spriteInput')).toEqual(place)
  expect((await page.locator('input').boundingBox())!.y).toBeCloseTo(place.y, 0)

  await page.keyboard.type('PRESENT')
  await page.keyboard.press('Enter')
  await page.setViewportSize({ width: height, height })
  await player.pass(1)
  expect((await page.locator('#game').boundingBox())!.x).toBeGreaterThan(0)
  expect(await player.ask('value', 'PanelSetting.spriteInput.text')).toBe('PRESENT')
})
