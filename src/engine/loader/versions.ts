/**
 * "version.json": by folder ("res/ui/") and name, a mark of each published file's content; or, for one that is published
 * under another name, that file's whole address.
 */
export type Versions = Record<string, Record<string, string>>

export const VERSIONS_FILE = 'version.json'
/** Name of the page's meta element that holds the mark of that file itself. */
export const VERSIONS_META = 'version'

export function splitPath(path: string): [folder: string, name: string] {
  const cut = path.lastIndexOf('/') + 1
  return [path.slice(0, cut), path.slice(cut)]
}

/** An address that changes with the file's content, so that no cache answers with an older one. */
export function versioned(path: string, versions: Versions): string {
  const [folder, name] = splitPath(path)
  const mark = versions[folder]?.[name]
  if (!mark) return path
  return mark.includes('?') ? mark : `${path}?v=${mark}`
}
