import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { gunzipSync } from 'node:zlib'
import { mergeTables } from '../../src/data/config/mergeTables'
import type { TableSet } from '../../src/data/tables/index'
import { checkQuests } from './checkQuests'
import { checkRewards } from './checkRewards'
import { checkTables } from './checkTables'
import { checkTexts, textOf } from './checkTexts'
import { Published } from './Published'

// npx tsx content/check/run.ts
// Reads the finished game and names what leads nowhere.
const project = join(import.meta.dirname, '../..')
const published = new Published(join(project, 'public'))
const texts = published.texts()
const hasText = (key: string) => Boolean(textOf(texts.en, key)) || Boolean(texts.en?.[key])

const tables = JSON.parse(gunzipSync(published.bytes('res/cfg/allCfgDb.txt')).toString()) as TableSet
mergeTables(tables)
const { errors, missingFiles } = checkTables(tables, { hasFile: published.has, hasText })
errors.push(...checkRewards(tables), ...checkQuests(tables), ...checkTexts(texts))

const spares = published.json<object>('res/ui/spares.atlas')

/** Text keys and pictures that the screens name. */
for (const [path, scene] of published.scenes()) {
  const source = JSON.stringify(scene)
  for (const [, key] of source.matchAll(/"key":"(\w+\.\d+)"/g)) {
    if (!hasText(key!)) errors.push(`${path} names the text ${key}, which has no entry`)
  }
  for (const [, skin] of source.matchAll(/"skin":"(res\/[^"]+)"/g)) {
    if (!published.has(skin!)) missingFiles.set(skin!, [...(missingFiles.get(skin!) ?? []), path])
    if (skin! in spares && !path.endsWith('/PanelKit.json')) errors.push(`${path} shows ${skin}, a spare of the kit`)
  }
}

/** In the game's code, every text of the form "panelSign.5" is a text's key, and every whole path a file's. */
for (const file of readdirSync(join(project, 'src'), { recursive: true, encoding: 'utf8' })) {
  if (!file.endsWith('.ts') || file.endsWith('.test.ts')) continue
  const source = readFileSync(join(project, 'src', file), 'utf8')
  for (const [, key] of source.matchAll(/['"`]([a-zA-Z]\w*\.\d{1,3})['"`]/g)) {
    if (!hasText(key!)) errors.push(`src/${file} names the text ${key}, which has no entry`)
  }
  for (const [, path] of source.matchAll(/['`]((?:res\/|pnl_)[^'`$]*\.\w+)['`]/g)) {
    if (!published.has(path!)) missingFiles.set(path!, [...(missingFiles.get(path!) ?? []), `src/${file}`])
    if (path! in spares) errors.push(`src/${file} shows ${path}, a spare of the kit`)
  }
}

for (const [path, from] of missingFiles) errors.push(`${path} does not exist; named by ${from[0]}`)
for (const error of errors) console.error(error)
console.log(errors.length ? `${errors.length} faults in the content` : 'The content holds together.')
process.exitCode = errors.length ? 1 : 0
