import { createHash } from 'node:crypto'
import { readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { listFiles } from '../../content/workshop/files'
import { splitPath, type Versions, VERSIONS_FILE, VERSIONS_META, versioned } from '../../src/engine/loader/versions'
import { packText } from './packText'

export const PAGE = 'index.html'
export const NOTICES = 'LICENCES.txt'
/** One line: the content policy of a host that sends one. */
export const POLICY = 'content-policy.txt'
/** What a publisher adds for a platform, such as its script: published as it is. */
export const OF_PLATFORM = 'platform'

/** By the path that the game asks for, the file that is published in its place. */
export type StandIns = Map<string, string>

export const hashOf = (content: Uint8Array | string) => createHash('sha1').update(content).digest('base64url')

/** Letters of a mark: 16 million kinds for the few states in which one file is ever published. Every start loads all marks. */
const MARK = 4

/** Leaves one of all pictures and models that are equal. */
export function dropTwins(site: string, standIns: StandIns): void {
  const firsts = new Map<string, string>()
  for (const path of listFiles(site).filter((file) => /\.(webp|png|mdl|clip)$/.test(file))) {
    const hash = hashOf(readFileSync(join(site, path)))
    const first = firsts.get(hash)
    if (!first) {
      firsts.set(hash, path)
      continue
    }
    rmSync(join(site, path))
    for (const [asked, file] of standIns) if (file === path) standIns.set(asked, first)
    standIns.set(path, first)
  }
}

/** Gives every file a name that holds a mark of its content, lists the marks, and lets the page name that list. */
export function markVersions(site: string, standIns: StandIns): void {
  const versions: Versions = {}
  const note = (path: string, mark: string) => {
    const [folder, name] = splitPath(path)
    ;(versions[folder] ??= {})[name] = mark
  }
  const mark = (path: string) => {
    const file = join(site, path)
    note(path, hashOf(readFileSync(file)).slice(0, MARK))
    renameSync(file, join(site, versioned(path, versions)))
  }
  // The scripts have their marks in their names already.
  const keepsName = (path: string) =>
    [PAGE, NOTICES, POLICY].includes(path) || ['assets', OF_PLATFORM].includes(path.split('/')[0]!)
  for (const path of listFiles(site)) if (!keepsName(path) && path !== VERSIONS_FILE) mark(path)
  // They come as their pictures are done, in another order each time.
  for (const [asked, file] of [...standIns].sort()) note(asked, versioned(file, versions))
  writeFileSync(join(site, VERSIONS_FILE), packText(Buffer.from(JSON.stringify(versions))))
  mark(VERSIONS_FILE)
  const published = (path: string) => {
    const file = versioned(path, versions)
    if (file === path) throw new Error(`The page asks ahead for "${path}", which is not there`)
    return file
  }
  const page = readFileSync(join(site, PAGE), 'utf8')
    .replace(/(<link rel="(?:now|soon|newcomer)" href="\.\/)([^"]+)/g, (_all, start, path) => start + published(path))
    .replace(
      new RegExp(`(<meta name="${VERSIONS_META}" content=")[^"]*`),
      (_all, start) => start + versions['']![VERSIONS_FILE],
    )
  writeFileSync(join(site, PAGE), page)
}
