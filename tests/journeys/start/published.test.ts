import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import { markVersions } from '../../../tools/publish/markVersions'
import { publish } from '../../../tools/publish/publish'
import { serveSite } from '../../../tools/publish/serveSite'
import { middleOf, Player } from '../kit/Player'
import { drawNothing, hearLoadingEnd, hearPanel, recordOf, touchUntil } from '../kit/published'

const TEXTS = 'res/i18n/en.json'

test('the published game asks for help when its late code cannot be had, gets it at the second try, and a warm cache takes only what a new version changes', async () => {
  const site = mkdtempSync(join(tmpdir(), 'published-'))
  onTestFinished(() => rmSync(site, { recursive: true }))
  const standIns = await publish({ site, light: false, logLevel: 'error' })
  expect(readFileSync(join(site, 'LICENCES.txt'), 'utf8')).toMatch(/## three .*Open Font License/s)

  const asked: string[] = []
  const lateCode = () => asked.filter((path) => path.includes('latePanels'))
  let refused = Infinity
  const host = await serveSite(site, (path) => {
    asked.push(path)
    return path.includes('latePanels') && refused-- > 0
  })
  onTestFinished(host.close)
  const player = await Player.returning({ width: 195, height: 422, greeted: true })
  onTestFinished(() => player.close())
  const { page } = player
  const greetingsEnd = middleOf(await player.settled('PanelSign.buttonClose'))
  await player.touch(greetingsEnd)
  const door = middleOf(await player.settled('PanelMain.buttonFree'))
  await player.startPrepared({ open: 'PanelReconnectDialog' })
  const answer = middleOf(await player.settled('PanelReconnectDialog.buttonYes'))
  await page.addInitScript(`if (location.host) Object.assign(localStorage, ${await recordOf(player)})`)
  await drawNothing(page)
  const faults: string[] = []
  page.on('pageerror', (error) => faults.push(error.message))
  page.on('console', (message) => message.text().startsWith('Loader: ') && faults.push(message.text()))
  /** Starts the game, and knocks at the door of the dress-up room, whose code comes late. */
  const enter = async (start: Promise<unknown>, panel: string) => {
    await Promise.all([hearLoadingEnd(page), hearPanel(page, 'PanelSign'), start])
    await touchUntil(page, [greetingsEnd, door], hearPanel(page, panel))
  }
  /** Gives a text of the table that she has got. */
  const visit = async (start: Promise<unknown> = page.goto(host.address)) => {
    await enter(start, 'PanelRoom')
    const text = await page.evaluate('i18n.languages.en.SceneMain[1]')
    await page.goto('about:blank')
    return text
  }

  await enter(page.goto(host.address), 'PanelReconnectDialog')
  refused = 1
  asked.length = 0
  const texts = JSON.parse(readFileSync(join('public', TEXTS), 'utf8'))
  expect(await visit(touchUntil(page, [answer], page.waitForEvent('load')))).toBe(texts.SceneMain[1])
  expect(lateCode()).toHaveLength(2)
  expect(faults).toEqual([])

  texts.SceneMain[1] = 'Leaving already?'
  writeFileSync(join(site, TEXTS), JSON.stringify(texts))
  markVersions(site, standIns)
  asked.length = 0
  expect(await visit()).toBe('Leaving already?')
  expect(asked.filter((path) => /^res\/(cfg|i18n\/\w+\.json)|^res\/ui\/kit/.test(path))).toEqual([TEXTS])
})
