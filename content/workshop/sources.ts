import { createHash } from 'node:crypto'
import { existsSync, readFileSync, statSync } from 'node:fs'
import { dirname, join, relative, resolve } from 'node:path'
import { listFiles } from './files'

const IMPORT = /(?:^|[\s;}])(?:import|export)\s+(?!type\b)(?:[^'"()]*?\sfrom\s+)?['"](\.[^'"]+)['"]/g

/** Also of a file that was given back its former date. */
const timeOf = (file: string) => statSync(file, { throwIfNoEntry: false })?.ctimeMs

/** Knows what a result depends on: the content of a file and, for code, of all that it imports from the project. */
export class Sources {
  private hashes = new Map<string, string>()
  /** When each file had last been written before it was hashed. */
  private times = new Map<string, number>()
  private closures = new Map<string, string[]>()
  private imports = new Map<string, string[]>()
  private root: string

  constructor(root: string) {
    this.root = root
  }

  /** One hash over the given files; a script stands for itself and everything below it. */
  hash(files: string[]): string {
    const sum = createHash('sha1')
    for (const file of this.withImports(files)) sum.update(relative(this.root, file)).update(this.contentHash(file))
    return sum.digest('hex')
  }

  /**
   * Whether any of the files, or of what they import, was written after it had been hashed; without files, any at all.
   * A change that was taken back counts: somebody may have read it.
   */
  wereWritten(files?: string[]): boolean {
    const all = files ? this.withImports(files) : [...this.times.keys()]
    return all.some((file) => timeOf(file) !== this.times.get(file))
  }

  private withImports(files: string[]): string[] {
    const all = new Set<string>()
    for (const file of files) for (const part of this.closure(resolve(this.root, file))) all.add(part)
    return [...all].sort()
  }

  /** One hash over all files of the folders, and some more. */
  hashFolders(folders: string[], files: string[]): string {
    const inside = folders.flatMap((folder) => listFiles(join(this.root, folder)).map((file) => join(folder, file)))
    const sum = createHash('sha1')
    for (const file of [...inside, ...files]) {
      const path = join(this.root, file)
      if (existsSync(path)) sum.update(file).update(this.contentHash(path))
    }
    return sum.digest('hex')
  }

  private contentHash(file: string): string {
    let hash = this.hashes.get(file)
    if (!hash) {
      const time = timeOf(file)
      if (!time) throw new Error(`source ${relative(this.root, file)} does not exist`)
      this.times.set(file, time)
      hash = createHash('sha1').update(readFileSync(file)).digest('hex')
      this.hashes.set(file, hash)
    }
    return hash
  }

  private closure(file: string): string[] {
    const known = this.closures.get(file)
    if (known) return known
    const found = new Set<string>()
    const open = [file]
    while (open.length) {
      const next = open.pop()!
      if (found.has(next)) continue
      found.add(next)
      open.push(...this.importsOf(next))
    }
    const list = [...found]
    this.closures.set(file, list)
    return list
  }

  private importsOf(file: string): string[] {
    let list = this.imports.get(file)
    if (!list) {
      const code = /\.[mc]?[jt]s$/.test(file) ? readFileSync(file, 'utf8') : ''
      list = [...code.matchAll(IMPORT)].map(([, path]) => this.locate(file, path!))
      this.imports.set(file, list)
    }
    return list
  }

  private locate(from: string, path: string): string {
    const base = resolve(dirname(from), path)
    const candidates = [base, `${base}.ts`, join(base, 'index.ts'), `${base}.json`, `${base}.mjs`]
    const file = candidates.find((name) => existsSync(name) && statSync(name).isFile())
    if (!file) throw new Error(`${relative(this.root, from)} imports ${path}, which does not exist`)
    return file
  }
}
