import { createHash } from 'node:crypto'
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { build } from 'vite'
import { listFiles } from '../content/workshop/files'
import { splitPath, type Versions, VERSIONS_FILE, VERSIONS_META, versioned } from '../src/engine/loader/versions'

export const SITE = 'dist'
const PAGE = 'index.html'
const NOTICES = 'LICENCES.txt'

/** What is made for those who work on the game. */
const OF_DEVELOPERS = [
  /^res\/cfg\/(3dConfig|editorConfig|untuned)\.json$/,
  /^res\/ui\/PanelKit\.json$/,
  /\.atlas$/,
  /(^|\/)\./,
]
/** Only the apps' own player reads these; a page plays their twins. */
const OF_APPS = /^res\/audio\/.*\.ogg$/
/** Their letters are in the game's fonts and pictures. */
const FONTS = ['baloo-2', 'noto-sans-sc', 'zcool-kuaile'].map((name) => `@expo-google-fonts/${name}`)

interface Wishes {
  /** Also what the game needs inside an app. */
  forApps?: boolean
  logLevel?: 'error'
  site?: string
}

/** Bundles the game into the folder to publish. */
export async function publish({ forApps = false, logLevel, site = SITE }: Wishes = {}): Promise<void> {
  await build({ logLevel, build: { outDir: site, emptyOutDir: true, license: { fileName: NOTICES } } })
  const unwanted = forApps ? OF_DEVELOPERS : [...OF_DEVELOPERS, OF_APPS]
  for (const file of listFiles(site)) if (unwanted.some((form) => form.test(file))) rmSync(join(site, file))
  addFontNotices(join(site, NOTICES))
  markVersions(site)
}

function addFontNotices(file: string): void {
  const notices = FONTS.map((name) => {
    const folder = join('node_modules', name)
    const texts = readdirSync(folder).filter((other) => other.startsWith('LICENSE'))
    return `\n## ${name}\n\n${texts.map((text) => readFileSync(join(folder, text), 'utf8')).join('\n')}`
  })
  writeFileSync(file, notices.join(''), { flag: 'a' })
}

const markOf = (content: Buffer | string) => createHash('sha1').update(content).digest('base64url').slice(0, 5)

/** Lists a mark of every file's content, and lets the page name that list and its own preloads by theirs. */
export function markVersions(site: string): void {
  const versions: Versions = {}
  const note = (path: string) => {
    const [folder, name] = splitPath(path)
    ;(versions[folder] ??= {})[name] = markOf(readFileSync(join(site, path)))
  }
  // The scripts have their marks in their names.
  const unmarked = (path: string) => [PAGE, NOTICES, VERSIONS_FILE].includes(path) || path.startsWith('assets/')
  for (const path of listFiles(site)) if (!unmarked(path)) note(path)
  writeFileSync(join(site, VERSIONS_FILE), JSON.stringify(versions))
  note(VERSIONS_FILE)
  const page = readFileSync(join(site, PAGE), 'utf8')
    .replace(
      /(as="fetch" crossorigin href="\.\/)([^"?]+)[^"]*/g,
      (_all, start, path) => start + versioned(path, versions),
    )
    .replace(
      new RegExp(`(<meta name="${VERSIONS_META}" content=")[^"]*`),
      (_all, start) => start + versions['']![VERSIONS_FILE],
    )
  writeFileSync(join(site, PAGE), page)
}
