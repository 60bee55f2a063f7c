import { cpSync, existsSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { build } from 'vite'
import { listFiles } from '../../content/workshop/files'
import { isGzipped, isPacked } from '../../src/engine/loader/packed'
import { contentPolicy } from './contentPolicy'
import { lightenPictures } from './lightenPictures'
import { dropTwins, markVersions, NOTICES, OF_PLATFORM, PAGE, POLICY, type StandIns } from './markVersions'
import { packCode } from './packCode'
import { sortModel } from './sortModel'
import { packText } from './packText'
import { repack } from './repack'

export const SITE = 'dist'

/** What is made for those who work on the game. */
const OF_DEVELOPERS = [
  /^res\/cfg\/(3dConfig|editorConfig|untuned)\.json$/,
  /^res\/ui\/(PanelKit\.json|spares\.webp)$/,
  /\.atlas$/,
  /(^|\/)\./,
]
/** Only the apps' own player reads these; a page plays their twins. */
const OF_APPS = /^res\/audio\/.*\.ogg$/
const TEXTS = /^(res\/.*\.(json|txt|fnt|fx)|fileconfig\.json)$/
const MODELS = /\.(mdl|ls)$/
const DEFLATED = /\.(mdl|ls|clip|z)$/
const isDeflated = (file: string, text: Buffer) => DEFLATED.test(file) || isPacked(text) || isGzipped(text)
/** Their letters are in the game's fonts and pictures. */
const FONTS = ['baloo-2', 'noto-sans-sc', 'zcool-kuaile'].map((name) => `@expo-google-fonts/${name}`)

interface Wishes {
  /** Also what the game needs inside an app. */
  forApps?: boolean
  logLevel?: 'error'
  site?: string
  /** False leaves pictures and models as they were made, which is much quicker. */
  light?: boolean
}

/** Makes the folder to publish. */
export async function publish(wishes: Wishes = {}): Promise<void> {
  markVersions(wishes.site ?? SITE, await gather(wishes))
}

/** Bundles the game and puts all its files in one folder, under the names by which it asks for them. */
export async function gather({ forApps = false, logLevel, site = SITE, light = true }: Wishes): Promise<StandIns> {
  await bundle(site, logLevel)
  const unwanted = [...OF_DEVELOPERS, ...(forApps ? [] : [OF_APPS])]
  for (const file of listFiles(site)) if (unwanted.some((form) => form.test(file))) rmSync(join(site, file))
  packCode(site)
  addFontNotices(join(site, NOTICES))
  writeFileSync(join(site, POLICY), contentPolicy(readFileSync(join(site, PAGE), 'utf8')))
  for (const file of listFiles(site)) {
    const pack = TEXTS.test(file) ? packText : light && MODELS.test(file) && sortModel
    if (pack) writeFileSync(join(site, file), pack(readFileSync(join(site, file))))
  }
  const standIns: StandIns = new Map()
  if (light) {
    const files = listFiles(site).map((file) => join(site, file))
    await repack(files.filter((file) => isDeflated(file, readFileSync(file))))
    await lightenPictures(site, standIns)
  }
  dropTwins(site, standIns)
  if (existsSync(OF_PLATFORM)) cpSync(OF_PLATFORM, join(site, OF_PLATFORM), { recursive: true })
  return standIns
}

async function bundle(site: string, logLevel: Wishes['logLevel']): Promise<void> {
  // A test runner or a server in this process has named another mode, in which the developers' tools would come along.
  const { NODE_ENV = '' } = process.env
  process.env.NODE_ENV = 'production'
  await build({ logLevel, build: { outDir: site, emptyOutDir: true, license: { fileName: NOTICES } } })
  process.env.NODE_ENV = NODE_ENV
}

function addFontNotices(file: string): void {
  const notices = FONTS.map((name) => {
    const folder = join('node_modules', name)
    const texts = readdirSync(folder).filter((other) => other.startsWith('LICENSE'))
    return `\n## ${name}\n\n${texts.map((text) => readFileSync(join(folder, text), 'utf8')).join('\n')}`
  })
  writeFileSync(file, notices.join(''), { flag: 'a' })
}
