import { parseArgs } from 'node:util'
import sharp from 'sharp'
import { contactSheet, saveSheet } from './contactSheet'
import { makeContent } from './content'
import { photographDolls } from './photographDolls'
import { photographHats } from './photographHats'
import { listScreens, LOOKING, photographScreens, startLooking } from './photographScreens'

// npm run gallery [-- dance pvp --language vi --size 360x640 --tile 360 --out /tmp/screens]
// Photographs every screen of the running game, or those of some activities, into a sheet for each activity.
// npm run gallery -- dolls [--dolls 0,4 --out /tmp/dolls]
// Photographs the twelve dolls.
// npm run gallery -- hats [--out /tmp]
// Photographs every hat on every hair from both sides and from behind.
const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    ...LOOKING,
    tile: { type: 'string', default: '216' },
    dolls: { type: 'string', default: '0,1,2,3,4,5,6,7,8,9,10,11' },
    out: { type: 'string' },
  },
})

/** Activities of fewer screens share a sheet. */
const OWN_SHEET_FROM = 6

async function save(pictures: Buffer[], file: string): Promise<void> {
  const tiles = await Promise.all(pictures.map((picture) => sharp(picture).resize(Number(values.tile)).toBuffer()))
  await saveSheet(await contactSheet(tiles, 9), file, 70)
}

async function photographActivities(wanted: string[], folder: string): Promise<void> {
  const player = await startLooking(values)
  try {
    const screens = await listScreens(player)
    const unknown = wanted.find((activity) => !screens.has(activity))
    if (unknown) throw new Error(`"${unknown}" is none of: dolls, hats, ${[...screens.keys()].join(', ')}`)
    const others: Buffer[] = []
    for (const activity of wanted.length ? wanted : screens.keys()) {
      const pictures = await photographScreens(player, screens.get(activity)!, values.after)
      if (wanted.length || pictures.length >= OWN_SHEET_FROM) await save(pictures, `${folder}/${activity}.jpg`)
      else others.push(...pictures)
    }
    if (others.length) await save(others, `${folder}/others.jpg`)
  } finally {
    await player.close()
  }
}

if (positionals[0] === 'hats') {
  await photographHats(values.out ?? '.cache')
  process.exit(0)
}
await makeContent()
if (positionals[0] === 'dolls') await photographDolls(values.dolls.split(',').map(Number), values.out ?? 'docs/dolls')
else await photographActivities(positionals, values.out ?? 'docs/screens')
process.exit(0)
