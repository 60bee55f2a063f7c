import { createHash, randomUUID } from 'node:crypto'
import { existsSync, mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'

/** Files by path, with the hash of their content. */
export type Hashes = Record<string, string>

export const hashOf = (data: Uint8Array | string) => createHash('sha1').update(data).digest('hex')

/** Whether a folder has these files as they were made: whoever was stopped may have left others, or half of one. */
export function holds(folder: string, files: Hashes): boolean {
  return Object.entries(files).every(([path, hash]) => {
    const file = join(folder, path)
    return existsSync(file) && hashOf(readFileSync(file)) === hash
  })
}

/** Writes all of a file or nothing, whoever stops the run, fills the disk or writes the same file meanwhile. */
export function writeWhole(file: string, data: Uint8Array | string): void {
  mkdirSync(dirname(file), { recursive: true })
  const part = `${file}.${randomUUID()}.part`
  try {
    writeFileSync(part, data)
    renameSync(part, file)
  } finally {
    rmSync(part, { force: true })
  }
}

/** Nothing when the file is missing, or only half of it is there: then it is made again. */
export function readJson<T>(file: string): T | undefined {
  try {
    return JSON.parse(readFileSync(file, 'utf8')) as T
  } catch {
    return undefined
  }
}
