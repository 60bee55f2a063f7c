import { createServer as createHttpServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { createReadStream, existsSync, readdirSync, statSync } from 'node:fs'
import { extname, join } from 'node:path'
import { type CDPSession, chromium, type Page } from 'playwright-core'
import { createServer } from 'vite'
import { heapSize, sideOf } from '../tests/journeys/kit/inGame'
import { CHROMIUM_ARGS, chromiumPath } from './chromium'
import { makeContent } from './content'
import { SITE, publish } from './publish'
import type * as InGame from './benchInGame'

const asJson = process.argv.includes('--json')
// What is told on the way must not stand before the object.
if (asJson) console.log = console.error
const TYPES: Record<string, string> = {
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.json': 'application/json',
}

interface Line {
  what: string
  value: number
  unit: string
  limit?: number
}
const lines: Line[] = []
const add = (what: string, value: number, unit: string, limit?: number) => lines.push({ what, value, unit, limit })

function folderSize(folder: string): number {
  return readdirSync(folder, { withFileTypes: true }).reduce((sum, entry) => {
    const path = join(folder, entry.name)
    return sum + (entry.isDirectory() ? folderSize(path) : statSync(path).size)
  }, 0)
}

/** The published files as any plain host serves them. */
async function servePublished(): Promise<{ address: string; close: () => void }> {
  const server = createHttpServer((request, response) => {
    const path = decodeURIComponent(new URL(request.url!, 'http://host').pathname)
    const file = join(SITE, path === '/' ? 'index.html' : path)
    if (!file.startsWith(SITE) || !existsSync(file)) {
      response.writeHead(404).end()
      return
    }
    response.writeHead(200, { 'Content-Type': TYPES[extname(file)] ?? 'application/octet-stream' })
    createReadStream(file).pipe(response)
  })
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done))
  return { address: `http://127.0.0.1:${(server.address() as AddressInfo).port}/`, close: () => server.close() }
}

/** Time and bytes until a new player can touch the first screen. */
async function measureStart(page: Page, cdp: CDPSession, address: string): Promise<void> {
  let bytes = 0
  await cdp.send('Network.enable')
  cdp.on('Network.loadingFinished', ({ encodedDataLength }) => (bytes += encodedDataLength))
  const shown = page.waitForEvent('console', {
    predicate: (message) => /打开: res\/ui\/PanelContract\.json/.test(message.text()),
    timeout: 120_000,
  })
  const start = performance.now()
  await page.goto(address)
  await shown
  add('start until the first screen can be used', (performance.now() - start) / 1000, 's')
  add('transferred until then', bytes / 1e6, 'MB', 4)
  // Only the page in front gets its frames.
  await page.close()
}

const play = sideOf<typeof InGame>('tools/benchInGame.ts')

/** Milliseconds for which the page's main thread has worked; waiting for a busy machine does not count. */
async function workTime(cdp: CDPSession): Promise<number> {
  const { metrics } = await cdp.send('Performance.getMetrics')
  return metrics.find(({ name }) => name === 'ThreadTime')!.value * 1000
}

const ROUNDS = 9
const FRAMES = 200
const STROKE_POINTS = 300

/** Work per frame of each way to run frames, in turn, so that all meet the same machine; the least disturbed round. */
async function measureFrames<K extends string>(
  cdp: CDPSession,
  ways: Record<K, () => Promise<unknown>>,
  frames = FRAMES,
) {
  const times = {} as Record<K, number>
  for (let round = 0; round < ROUNDS; round++) {
    for (const name in ways) {
      const start = await workTime(cdp)
      await ways[name]()
      times[name] = Math.min(times[name] ?? Infinity, ((await workTime(cdp)) - start) / frames)
    }
  }
  return times
}

/** The libraries' part is what bare PixiJS and three.js take for the same moving picture. */
function addFrames(screen: string, { whole, undrawn }: Record<'whole' | 'undrawn', number>): void {
  add(`${screen}: script time per frame`, whole, 'ms')
  add(`${screen}: the same picture drawn by the bare libraries`, whole - undrawn, 'ms')
  add(`${screen}: ratio`, whole / (whole - undrawn), '', 1.5)
}

async function measureGame(page: Page, cdp: CDPSession, address: string): Promise<void> {
  await page.goto(address)
  await page.waitForFunction(() => (window as any).probe?.panels().includes('PanelContract'), null, {
    timeout: 120_000,
  })
  await cdp.send('Performance.enable')
  const whole = () => play(page, 'runFrames', FRAMES)
  const undrawn = () => play(page, 'runUndrawn', FRAMES)

  await play(page, 'enterMain')
  await play(page, 'runFrames', 10)
  const { drawCalls, triangles } = await page.evaluate(() => (window as any).probe.stats())
  add('main screen: draw calls', drawCalls, '', 120)
  add('main screen: triangles', triangles, '', 120_000)
  await play(page, 'stopDrawing')
  // Everything that comes late is there, and the machine code as well.
  await play(page, 'runFrames', 600)
  addFrames('main screen', await measureFrames(cdp, { whole, undrawn }))

  await play(page, 'runFrames', 5000)
  const before = await heapSize(cdp)
  await play(page, 'runFrames', 10_000)
  add('heap growth in 1000 idle frames', Math.max(0, (await heapSize(cdp)) - before) / 10, 'MB', 0.1)

  const outfits = await play(page, 'changeOutfits', 50)
  add('geometries left behind by 50 changes of clothes', outfits.geometries, '', 0)
  add('textures left behind by 50 changes of clothes', outfits.textures, '', 0)

  await play(page, 'openRoom')
  // The camera goes to her face.
  await page.waitForTimeout(6000)
  await play(page, 'runFrames', 300)
  addFrames('makeup room', await measureFrames(cdp, { whole, undrawn }))
  await play(page, 'takeBrush')
  const ways = { resting: () => play(page, 'stroke', 0), painting: () => play(page, 'stroke', STROKE_POINTS) }
  const { resting, painting } = await measureFrames(cdp, ways, 1)
  if (!((await ways.painting()) > 0.1)) throw new Error('the brush leaves too little colour')
  await play(page, 'dropBrush')
  // A phone that is four times as slow still keeps up.
  add('a stroke of 300 points in one second: script time', painting, 'ms', 250)
  add('of that, added by the painting', painting - resting, 'ms', 80)

  // Until then machine code is still made, and the drawing library's cache of a thousand measured texts fills up.
  await play(page, 'openAndClose', 150)
  const warm = await heapSize(cdp)
  await play(page, 'openAndClose', 50)
  add('heap growth in 50 more openings of a screen', Math.max(0, (await heapSize(cdp)) - warm), 'MB', 0.5)
}

if (!(await makeContent())) process.exit(1)
console.log('Building the published game ...')
await publish({ logLevel: 'error' })
// The build leaves its mode behind, in which the served game would show nothing to tests.
delete process.env.NODE_ENV
add('all published files', folderSize(SITE) / 1e6, 'MB', 30)

const published = await servePublished()
const served = await createServer({
  server: { port: 0, host: '127.0.0.1' },
  logLevel: 'error',
  // Of its own, or a developer's server that runs beside this one would lose its prepared packages.
  cacheDir: 'node_modules/.vite-bench',
})
await served.listen()
const browser = await chromium.launch({ executablePath: chromiumPath(), args: CHROMIUM_ARGS })
const open = async (): Promise<[Page, CDPSession]> => {
  const context = await browser.newContext({ viewport: { width: 576, height: 1024 } })
  const page = await context.newPage()
  return [page, await context.newCDPSession(page)]
}
console.log('Playing ...')
await measureStart(...(await open()), published.address)
await measureGame(...(await open()), `http://127.0.0.1:${(served.httpServer!.address() as AddressInfo).port}/`)
await browser.close()
await served.close()
published.close()

if (asJson) {
  const figures = lines.map(({ what, ...figure }) => [what, figure])
  process.stdout.write(`${JSON.stringify(Object.fromEntries(figures), null, 2)}\n`)
} else {
  for (const { what, value, unit, limit } of lines) {
    const mark = limit === undefined ? ' ' : value <= limit ? '✓' : '✗'
    const most = limit === undefined ? '' : `  (at most ${limit})`
    console.log(`${mark} ${what.padEnd(62)} ${value.toFixed(2).padStart(10)} ${unit}${most}`)
  }
}
process.exit(0)
