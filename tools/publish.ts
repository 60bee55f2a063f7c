import { readdirSync, rmSync } from 'node:fs'
import { build } from 'vite'

export const SITE = 'dist'

/** What is made for those who work on the game. */
const OF_DEVELOPERS = [/^res\/cfg\/(3dConfig|editorConfig)\.json$/, /^res\/ui\/PanelKit\.json$/, /\.atlas$/, /(^|\/)\./]
/** Only the apps' own player reads these; a page plays their twins. */
const OF_APPS = /^res\/audio\/.*\.ogg$/

/** Bundles the game into the folder to publish; with `forApps` also what it needs inside an app. */
export async function publish({ forApps = false, logLevel }: { forApps?: boolean; logLevel?: 'error' } = {}) {
  await build({ logLevel })
  const unwanted = forApps ? OF_DEVELOPERS : [...OF_DEVELOPERS, OF_APPS]
  for (const file of readdirSync(SITE, { recursive: true }) as string[]) {
    if (unwanted.some((form) => form.test(file))) rmSync(`${SITE}/${file}`, { recursive: true })
  }
}
