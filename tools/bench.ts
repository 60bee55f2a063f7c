import { createServer as createHttpServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { createReadStream, existsSync, readdirSync, statSync } from 'node:fs'
import { extname, join } from 'node:path'
import { type CDPSession, chromium, type Page } from 'playwright-core'
import { build, createServer } from 'vite'
import { CHROMIUM_ARGS, chromiumPath } from './chromium'
import { makeContent } from './content'
import type * as InGame from './benchInGame'

const asJson = process.argv.includes('--json')
const note = (text: string) => asJson || console.log(text)
const TYPES: Record<string, string> = {
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.json': 'application/json',
}
const DIST = 'dist'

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
    const file = join(DIST, path === '/' ? 'index.html' : path)
    if (!file.startsWith(DIST) || !existsSync(file)) {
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
}

/** Runs a function of `benchInGame.ts` inside the served game, among its own modules. */
function play<K extends keyof typeof InGame>(
  page: Page,
  name: K,
  ...args: Parameters<(typeof InGame)[K]>
): Promise<Awaited<ReturnType<(typeof InGame)[K]>>> {
  const call = `${name}(...${JSON.stringify(args)})`
  return page.evaluate(`import('/tools/benchInGame.ts').then((module) => module.${call})`)
}

async function heapSize(cdp: CDPSession): Promise<number> {
  await cdp.send('HeapProfiler.collectGarbage')
  return (await cdp.send('Runtime.getHeapUsage')).usedSize / 1e6
}

async function measureGame(page: Page, cdp: CDPSession, address: string): Promise<void> {
  await page.goto(address)
  await page.waitForFunction(() => (window as any).probe?.panels().includes('PanelContract'), null, {
    timeout: 120_000,
  })
  await play(page, 'enterMain')
  await page.waitForTimeout(5000)
  const main = await play(page, 'measureFrames')
  add('main screen: script time per frame', main.frame, 'ms')
  add('main screen: the same picture drawn by the bare libraries', main.bare, 'ms')
  add('main screen: ratio', main.frame / main.bare, '', 1.5)
  add('main screen: draw calls', main.drawCalls, '', 120)
  add('main screen: triangles', main.triangles, '', 120_000)

  const before = await heapSize(cdp)
  await play(page, 'runFrames', 1000)
  add('heap growth in 1000 idle frames', Math.max(0, (await heapSize(cdp)) - before), 'MB', 0.1)

  const outfits = await play(page, 'changeOutfits', 50)
  add('geometries left behind by 50 changes of clothes', outfits.geometries, '', 0)
  add('textures left behind by 50 changes of clothes', outfits.textures, '', 0)

  await play(page, 'openRoom')
  await page.waitForTimeout(6000)
  const room = await play(page, 'measureFrames')
  add('makeup room: script time per frame', room.frame, 'ms')
  add('makeup room: the same picture drawn by the bare libraries', room.bare, 'ms')
  add('makeup room: ratio', room.frame / room.bare, '', 1.5)
  add('makeup room: one painted stroke', await play(page, 'measureStroke'), 'ms')

  await play(page, 'openAndClose', 5)
  const after5 = await heapSize(cdp)
  await play(page, 'openAndClose', 45)
  add('heap growth from the 5th to the 50th opening of a screen', Math.max(0, (await heapSize(cdp)) - after5), 'MB', 1)
}

if (!(await makeContent())) process.exit(1)
note('Building the published game ...')
await build({ logLevel: 'error' })
add('all published files', folderSize(DIST) / 1e6, 'MB', 30)

const published = await servePublished()
const served = await createServer({ server: { port: 0, host: '127.0.0.1' }, logLevel: 'error' })
await served.listen()
const browser = await chromium.launch({ executablePath: chromiumPath(), args: CHROMIUM_ARGS })
const open = async (): Promise<[Page, CDPSession]> => {
  const context = await browser.newContext({ viewport: { width: 576, height: 1024 } })
  const page = await context.newPage()
  return [page, await context.newCDPSession(page)]
}
note('Playing ...')
await measureStart(...(await open()), published.address)
await measureGame(...(await open()), `http://127.0.0.1:${(served.httpServer!.address() as AddressInfo).port}/`)
await browser.close()
await served.close()
published.close()

if (asJson) console.log(JSON.stringify(lines, null, 2))
else {
  for (const { what, value, unit, limit } of lines) {
    const mark = limit === undefined ? ' ' : value <= limit ? '✓' : '✗'
    const most = limit === undefined ? '' : `  (at most ${limit})`
    console.log(`${mark} ${what.padEnd(62)} ${value.toFixed(2).padStart(10)} ${unit}${most}`)
  }
}
process.exit(0)
