import { mkdirSync } from 'node:fs'
import { parseArgs } from 'node:util'
import { chromium } from 'playwright-core'
import sharp from 'sharp'
import { createServer } from 'vite'
import { CHROMIUM_ARGS, chromiumPath } from './chromium'
import { makeContent } from './content'
import type { View } from './galleryInGame'

// npm run gallery [-- --dolls 0,4 --out /tmp/dolls]
// Photographs the twelve dolls in the running game: faces and whole, by day and by night.
const { values } = parseArgs({
  options: {
    dolls: { type: 'string', default: '0,1,2,3,4,5,6,7,8,9,10,11' },
    out: { type: 'string', default: 'docs/dolls' },
  },
})
const COLUMNS = 6
const GAP = 10
const TILE = 300

interface Sheet {
  name: string
  view: View
  night: boolean
}
const SHEETS: Sheet[] = [
  { name: 'faces-day', view: 'near', night: false },
  { name: 'faces-night', view: 'near', night: true },
  { name: 'whole-day', view: 'main', night: false },
  { name: 'whole-night', view: 'main', night: true },
]
/** The part of the screen that a picture shows, in shares of its width and height. */
const CROPS: Record<View, { left: number; top: number; width: number; height: number }> = {
  near: { left: 0, top: 0, width: 1, height: 0.7 },
  main: { left: 0.22, top: 0.11, width: 0.56, height: 0.66 },
}
const SCREEN = { width: 432, height: 768 }
const SHARPNESS = 2

await makeContent()
const server = await createServer({ server: { port: 0, host: '127.0.0.1' }, logLevel: 'error' })
await server.listen()
const browser = await chromium.launch({ executablePath: chromiumPath(), args: CHROMIUM_ARGS })
const page = await browser.newPage({ viewport: SCREEN, deviceScaleFactor: SHARPNESS })
page.on('pageerror', (error) => console.error(error.message))
await page.goto(server.resolvedUrls!.local[0]!)
await page.waitForFunction(() => window.probe?.panels().includes('PanelContract'), undefined, { timeout: 120_000 })

mkdirSync(values.out, { recursive: true })
const dolls = values.dolls.split(',').map(Number)
for (const { name, view, night } of SHEETS) {
  const crop = CROPS[view]
  const height = Math.round((TILE * crop.height * SCREEN.height) / (crop.width * SCREEN.width))
  const tiles: Buffer[] = []
  for (const contract of dolls) {
    const wish = JSON.stringify([contract, view, night]).slice(1, -1)
    await page.evaluate(`import('/tools/galleryInGame.ts').then((module) => module.pose(${wish}))`)
    const part = {
      left: Math.round(crop.left * SCREEN.width * SHARPNESS),
      top: Math.round(crop.top * SCREEN.height * SHARPNESS),
      width: Math.round(crop.width * SCREEN.width * SHARPNESS),
      height: Math.round(crop.height * SCREEN.height * SHARPNESS),
    }
    tiles.push(
      await sharp(await page.screenshot())
        .extract(part)
        .resize(TILE, height)
        .png()
        .toBuffer(),
    )
  }
  const columns = Math.min(COLUMNS, tiles.length)
  const rows = Math.ceil(tiles.length / columns)
  const file = `${values.out}/${name}.jpg`
  await sharp({
    create: {
      width: columns * (TILE + GAP) + GAP,
      height: rows * (height + GAP) + GAP,
      channels: 3,
      background: '#fff6fb',
    },
  })
    .composite(
      tiles.map((input, i) => ({
        input,
        left: GAP + (i % columns) * (TILE + GAP),
        top: GAP + Math.floor(i / columns) * (height + GAP),
      })),
    )
    .jpeg({ quality: 82, mozjpeg: true })
    .toFile(file)
  console.log(file)
}
await browser.close()
await server.close()
process.exit(0)
