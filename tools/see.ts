import { parseArgs } from 'node:util'
import type { PanelName } from '../src/core/PanelName'
import { Player } from '../tests/journeys/kit/Player'
import { contactSheet } from './contactSheet'
import type { LanguageCode } from '../src/core/texts/Language'

// npm run see -- PanelSign PanelShop --language vi --size 360x640 --after 3 --out /tmp/see.png
// Photographs screens of the running game side by side, each opened by its sample.
const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    out: { type: 'string', default: '.cache/see.png' },
    language: { type: 'string', default: 'en' },
    size: { type: 'string', default: '390x844' },
    after: { type: 'string', default: '3' },
  },
})
const [width, height] = values.size.split('x').map(Number) as [number, number]

const player = await Player.open({ width, height })
const pictures: Buffer[] = []
for (const key of positionals) {
  try {
    await player.startAnew({ open: key as PanelName, language: values.language as LanguageCode })
    await player.pass(Number(values.after))
    for (const error of await player.ask('errors')) console.error(`${key}: ${error}`)
  } catch (error) {
    console.error(`${key}: ${(error as Error).message}`)
  }
  pictures.push(await player.picture())
}
await player.close()
await (await contactSheet(pictures)).png().toFile(values.out)
console.log(values.out)
