import { parseArgs } from 'node:util'
import type { PanelName } from '../src/core/PanelName'
import { contactSheet } from './contactSheet'
import { makeContent } from './content'
import { LOOKING, photographScreens, startLooking } from './photographScreens'

// npm run see -- PanelSign PanelShop --language vi --size 360x640 --after 3 --out /tmp/see.png
// Photographs screens of the running game side by side, each opened by its sample.
// The README's picture: npm run see -- PanelMain PanelRoom PanelFishGame PanelClassRoom PanelManicure --out docs/game.jpg
const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: { ...LOOKING, out: { type: 'string', default: '.cache/see.png' } },
})

await makeContent()
const player = await startLooking(values)
const pictures = await photographScreens(player, positionals as PanelName[], values.after)
await player.close()
await (await contactSheet(pictures)).toFile(values.out)
console.log(values.out)
