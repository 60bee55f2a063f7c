import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { TextTable } from '../../src/core/texts/i18n'
import type { PictureIndex } from '../../src/engine/2d/atlasFormat'

/** The finished files under public/, seen as the game sees them. */
export class Published {
  private root: string
  /** Pictures that lie in sheets. */
  private pictures: Set<string>

  constructor(root: string) {
    this.root = root
    const index = this.json<PictureIndex>('fileconfig.json')
    this.pictures = new Set([...Object.values(index.sheets).flatMap(Object.keys), ...Object.keys(index.files)])
  }

  bytes(path: string): Buffer {
    return readFileSync(join(this.root, path))
  }

  json<Content>(path: string): Content {
    return JSON.parse(this.bytes(path).toString()) as Content
  }

  /** A name without a folder is a picture with lettering: there must be one for each language. */
  has = (path: string): boolean => {
    if (!path.includes('/')) return this.languages().every((code) => this.has(`res/i18n/${code}/${path}`))
    return this.pictures.has(path) || existsSync(join(this.root, path))
  }

  languages(): string[] {
    return readdirSync(join(this.root, 'res/i18n'))
      .filter((file) => /^[a-z]+\.json$/.test(file))
      .map((file) => file.replace('.json', ''))
  }

  texts(): Record<string, TextTable> {
    return Object.fromEntries(this.languages().map((code) => [code, this.json<TextTable>(`res/i18n/${code}.json`)]))
  }

  /** The screens and their parts, by path. */
  scenes(): [string, unknown][] {
    return ['res/ui', 'res/prefab'].flatMap((folder) =>
      readdirSync(join(this.root, folder))
        .filter((file) => file.endsWith('.json'))
        .map((file): [string, unknown] => [`${folder}/${file}`, this.json(`${folder}/${file}`)]),
    )
  }
}
