/**
 * "version.json": by folder ("res/ui/") and name, the mark of its content that stands in each published file's name
 * ("kit.a1B2.webp"); or, where another file is published in its place, that one's whole address.
 */
export type Versions = Record<string, Record<string, string>>

export const VERSIONS_FILE = 'version.json'
/** Name of the page's meta element that holds the mark of that file itself. */
export const VERSIONS_META = 'version'

export function splitPath(path: string): [folder: string, name: string] {
  const cut = path.lastIndexOf('/') + 1
  return [path.slice(0, cut), path.slice(cut)]
}

/** The name under which this very content is published: an older page goes on with the older file beside it. */
export function versioned(path: string, versions: Versions): string {
  const [folder, name] = splitPath(path)
  const mark = versions[folder]?.[name]
  if (!mark) return path
  return mark.includes('.') ? mark : path.replace(/(?=\.\w+$)/, `.${mark}`)
}
