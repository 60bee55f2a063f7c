import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, test } from 'vitest'
import { findOther, OTHER_BROWSERS } from '../../../tools/otherBrowsers'
import { markVersions, PAGE } from '../../../tools/publish/markVersions'
import { gather } from '../../../tools/publish/publish'
import { serveSite } from '../../../tools/publish/serveSite'
import { OtherPlayer } from './OtherPlayer'
import { EVEN_CHANCE, leadTheWay, type Step, type Tour } from './tour'

/** Drawing without a graphics card takes its time, the more so beside other journeys. */
const MINUTES = 60_000
let site: string
let tour: Tour
let host: Awaited<ReturnType<typeof serveSite>>

/**
 * It is the moment at which her record was written, faults are heard, and others get their share of the cores. There are
 * about as many pixels as in Chromium: to draw each of them without a graphics card is what takes the time.
 */
const beforeGame = (time: number) => `
  const { now } = Date, ahead = ${time} - now()
  Date.now = () => now() + ahead
  ${EVEN_CHANCE}
  Object.defineProperty(window, 'devicePixelRatio', { value: 0.65 })
  var faults = []
  const { error } = console
  console.error = (...words) => { faults.push(words.join(' ')); error(...words) }
  for (const type of ['error', 'unhandledrejection'])
    addEventListener(type, (event) => faults.push(String(event.reason ?? event.message)))
  const { requestAnimationFrame: onFrame } = window
  window.requestAnimationFrame = (draw) => setTimeout(() => onFrame(draw), 100)`

beforeAll(async () => {
  site = mkdtempSync(join(tmpdir(), 'engines-'))
  const [led, standIns] = await Promise.all([leadTheWay(), gather({ site, light: false, logLevel: 'error' })])
  tour = led
  markVersions(site, standIns)
  writeFileSync(join(site, 'before.js'), beforeGame(tour.time))
  const page = readFileSync(join(site, PAGE), 'utf8')
  writeFileSync(join(site, PAGE), page.replace('<head>', '<head><script src="before.js"></script>'))
  const giveRecord = `localStorage.clear(); Object.assign(localStorage, ${tour.record}); location.replace('${PAGE}?')`
  writeFileSync(join(site, 'return.html'), `<script>${giveRecord}</script>`)
  host = await serveSite(site)
}, 10 * MINUTES)

afterAll(() => {
  host?.close()
  rmSync(site, { recursive: true })
})

for (const name of OTHER_BROWSERS) {
  const run = findOther(name) ? test.concurrent : test.skip
  run(
    `in ${name}, the published game looks as in Chromium; she paints her brows, and goes fishing`,
    async ({ expect, onTestFinished }) => {
      const player = await OtherPlayer.open(name)
      onTestFinished(() => player.browser.close())
      const { browser } = player
      const play = async (page: string, steps: Step[]) => {
        await browser.open(host.address + page)
        await player.follow(steps)
        const faults = await browser.evaluate<string[]>('faults')
        // A busy machine keeps downloads waiting, and the game asks again.
        expect(faults.filter((fault) => !fault.includes('fallen silent'))).toEqual([])
      }
      await play('', tour.firstVisit)
      await play('return.html', tour.laterVisit)
      const record = await browser.evaluate<string>(
        'Object.values(localStorage).find((text) => text.includes("KEY_PART_WEAR"))',
      )
      const brows = JSON.parse(record).KEY_PART_WEAR[0]
      expect(brows).toMatch(/^\d+$/)
      expect(brows).not.toBe(tour.brows)
    },
    15 * MINUTES,
  )
}
