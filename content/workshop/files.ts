import { existsSync, readdirSync } from 'node:fs'
import { join } from 'node:path'

/** All files below a folder whose path from there begins with the given text, sorted. */
export function listFiles(root: string, beginning = ''): string[] {
  const cut = beginning.lastIndexOf('/')
  const start = cut < 0 ? '' : beginning.slice(0, cut)
  const found: string[] = []
  const walk = (folder: string) => {
    const full = join(root, folder)
    if (!existsSync(full)) return
    for (const entry of readdirSync(full, { withFileTypes: true })) {
      const path = folder ? `${folder}/${entry.name}` : entry.name
      if (entry.isDirectory()) walk(path)
      else if (path.startsWith(beginning)) found.push(path)
    }
  }
  walk(start)
  return found.sort()
}
