import { cpSync, createReadStream, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import { listFiles } from '../../../content/workshop/files'
import { markVersions, PAGE } from '../../../tools/publish/markVersions'
import { gather } from '../../../tools/publish/publish'
import { serveSite } from '../../../tools/publish/serveSite'
import { middleOf, Player } from '../kit/Player'
import { drawNothing, hearLoadingEnd, hearPanel, recordOf, touchUntil } from '../kit/published'

const TEXTS = 'res/i18n/en.json'
const ROOM = 'res/ui/PanelRoom.json'
const NOTICE = '<div id="notice" role="alert"></div>'
const PLATFORM = 'platform/portal-1.js'
/** As by a browser that lets no adverts through. */
const BLOCKED = 'platform/blocked.js'

test('under a strict policy she is told when code cannot be had, plays on while a new version is published, gets it at her next start, and the old one back', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'published-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  const [gathered, site] = [join(folder, 'gathered'), join(folder, 'site')]
  const standIns = await gather({ site: gathered, light: false, logLevel: 'error' })
  expect(readFileSync(join(gathered, 'LICENCES.txt'), 'utf8')).toMatch(/## three .*Open Font License/s)
  mkdirSync(join(gathered, 'platform'))
  writeFileSync(join(gathered, PLATFORM), 'var cameFirst = !window.i18n')
  const ownPage = readFileSync(join(gathered, PAGE), 'utf8')
  const scripts = `<script src="${PLATFORM}"></script><script type="module" src="${BLOCKED}"></script>`
  writeFileSync(join(gathered, PAGE), ownPage.replace(NOTICE, NOTICE + scripts))
  /** Puts a version beside those that are there, and gives the names of its files. */
  const upload = (version: string): string[] => {
    const release = join(folder, version)
    cpSync(gathered, release, { recursive: true })
    markVersions(release, standIns)
    cpSync(release, site, { recursive: true })
    return listFiles(release)
  }
  const change = (file: string, how: (content: any) => void) => {
    const content = JSON.parse(readFileSync(join('public', file), 'utf8'))
    how(content)
    writeFileSync(join(gathered, file), JSON.stringify(content))
  }
  const firstFiles = upload('first')

  const asked: string[] = []
  let lateCodeAsked = 0
  let refused = Infinity
  let packedRefused = 0
  /** Scripts that come damaged once, pass for whole ones, and are kept by the browser: so many bytes of them come. */
  const damages = new Map([
    ['index', 50_000],
    ['base', 0],
  ])
  const refuses = (path: string) => {
    asked.push(path)
    if (packedRefused < 3 && /^assets\/base-.*z$/.test(path)) return !!++packedRefused
    return path.includes('latePanels') && ++lateCodeAsked <= refused
  }
  const host = await serveSite(site, refuses, (file, response) => {
    const script = /(\w+)-[^/]*js$/.exec(file)?.[1] ?? ''
    const end = damages.get(script) ?? Infinity
    damages.delete(script)
    if (end) setTimeout(() => createReadStream(file, { end }).pipe(response), file.endsWith(PLATFORM) ? 4000 : 0)
    else response.end()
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
  let games = 0
  const faults: string[] = []
  page.on('pageerror', (error) => faults.push(error.message))
  page.on('console', (message) => {
    if (message.text().includes('start onAwake')) games++
    // The host stands still while this process publishes, on a busy machine for so long that the game asks again.
    if (message.text().includes('fallen silent')) return
    if (/^Loader: |Content Security Policy/.test(message.text())) faults.push(message.text())
  })
  const start = (loading: Promise<unknown> = page.goto(host.address)) =>
    Promise.all([hearLoadingEnd(page), hearPanel(page, 'PanelSign'), loading])
  /** Goes into the dress-up room, whose code and files come late. */
  const enterRoom = () => touchUntil(page, [greetingsEnd, door], hearPanel(page, 'PanelRoom'))
  const farewell = () => page.evaluate('i18n.languages.en.SceneMain[1]')

  await start()
  expect(await page.evaluate('cameFirst'), 'the platform is there before the game').toBe(true)
  expect(
    asked.filter((path) => path.includes('PanelLanguageDialog')),
    'only a new player chooses',
  ).toEqual([])
  await touchUntil(page, [greetingsEnd, door], hearPanel(page, 'PanelReconnectDialog'))
  expect([packedRefused, damages.size, games], 'one page, one game').toEqual([3, 0, 1])
  expect(faults.splice(0), 'half a script, and an empty one').toHaveLength(2)
  lateCodeAsked = 0
  refused = 1
  await start(touchUntil(page, [answer], page.waitForEvent('load')))
  const before = await farewell()
  change(TEXTS, (texts) => (texts.SceneMain[1] = 'Leaving already?'))
  change(ROOM, (scene) => (scene.changed = true))
  const newFiles = upload('second').filter((path) => !firstFiles.includes(path))
  asked.length = 0
  await enterRoom()
  expect(lateCodeAsked).toBe(2)
  expect(asked.filter((path) => path.startsWith('res/ui/PanelRoom.'))).toHaveLength(1)
  expect(asked.filter((path) => newFiles.includes(path))).toEqual([])

  asked.length = 0
  await start()
  expect(await farewell()).toBe('Leaving already?')
  await enterRoom()
  expect(asked.filter((path) => newFiles.includes(path)).sort()).toEqual(newFiles)
  expect(asked.filter((path) => path.startsWith('res/cfg/'))).toEqual([])

  asked.length = 0
  cpSync(join(folder, 'first', PAGE), join(site, PAGE))
  await start()
  expect(await farewell()).toBe(before)
  expect(asked.filter((path) => !path.startsWith('res/'))).toEqual([PAGE, BLOCKED])
  expect(faults).toEqual([])
})
