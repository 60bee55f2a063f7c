import { parseArgs } from 'node:util'
import { chromium } from 'playwright-core'
import { createServer } from 'vite'
import { CHROMIUM_ARGS, chromiumPath } from './chromium'
import { contactSheet } from './contactSheet'

// npx tsx tools/look.ts PanelDialog PanelMain --language vi --out /tmp/look.png
// Draws scene files side by side as they are, without their code. --run takes a script that fills in samples:
// "find('cc_titleLabel').text = 'Hello'".
const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    out: { type: 'string', default: 'look.png' },
    language: { type: 'string', default: 'en' },
    width: { type: 'string', default: '576' },
    height: { type: 'string', default: '1024' },
    run: { type: 'string', default: '' },
  },
})
const width = Number(values.width)
const height = Number(values.height)

const server = await createServer({ server: { port: 0, host: '127.0.0.1' }, logLevel: 'error' })
await server.listen()
const browser = await chromium.launch({ executablePath: chromiumPath(), args: CHROMIUM_ARGS })
const pictures: Buffer[] = []
for (const scene of positionals) {
  const page = await browser.newPage({ viewport: { width, height } })
  page.on('pageerror', (error) => console.error(`${scene}: ${error.message}`))
  page.on('console', (message) => message.type() === 'error' && console.error(`${scene}: ${message.text()}`))
  const wish = new URLSearchParams({ scene, language: values.language, width: values.width, height: values.height })
  await page.goto(`${server.resolvedUrls!.local[0]}tests/pages/screen.html?${wish}`)
  await page.waitForFunction('window.ready', undefined, { timeout: 60_000 })
  if (values.run) await page.evaluate(values.run).catch((error: Error) => console.error(`${scene}: ${error.message}`))
  await page.waitForTimeout(800)
  pictures.push(await page.screenshot())
  await page.close()
}
await browser.close()
await server.close()

await (await contactSheet(pictures, pictures.length)).toFile(values.out)
console.log(values.out)
process.exit(0)
