import { readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { deflateSync } from 'node:zlib'
import { PAGE } from './markVersions'

const START = new URL('startCode.js', import.meta.url)
const ENTRY = /<script type="module"[^>]* src="\.\/assets\/([^"]+)"><\/script>/
const IMPORTS = /(?:from|import)"\.\/([\w-]+\.js)"/g
const WORKER = /worker-[\w-]+\.js/
const LATE_IMPORTS = /import\(`\.\/([\w-]+\.js)`\)/g

/** The page comes before all else, and many hosts send it as it is. */
const COMMENTS_AND_INDENTS = /^ *((\/\/|<!--).*\n)?/gm

/** Lays a deflated twin beside each script, and has the page choose between them. */
export function packCode(site: string): void {
  const textOf = (name: string) => readFileSync(join(site, 'assets', name), 'utf8')
  /** A script after all that it imports. */
  const inOrder = (name: string): string[] => [
    ...new Set([...[...textOf(name).matchAll(IMPORTS)].flatMap(([, other]) => inOrder(other!)), name]),
  ]
  const page = readFileSync(join(site, PAGE), 'utf8')
  const first = inOrder(ENTRY.exec(page)![1]!)
  const asked = first.flatMap((name) =>
    [...textOf(name).matchAll(LATE_IMPORTS)].flatMap(([, other]) => inOrder(other!)),
  )
  const late = [...new Set(asked)].filter((name) => !first.includes(name))
  for (const name of [...first, ...late]) writeFileSync(join(site, `assets/${name}.z`), pack(textOf(name)))
  const worker = WORKER.exec(first.map(textOf).join())![0]
  const start = readFileSync(START, 'utf8')
    .replace('FIRST = []', `FIRST = ${JSON.stringify(first)}`)
    .replace('LATE = []', `LATE = ${JSON.stringify(late)}`)
    .replace(`WORKER = ''`, `WORKER = '${worker}'`)
  writeFileSync(
    join(site, PAGE),
    page.replace(ENTRY, () => `<script>\n${start}</script>`).replace(COMMENTS_AND_INDENTS, ''),
  )
}

/** An unpacked script has an address of its own, from which it could find nothing. */
const pack = (code: string): Buffer =>
  deflateSync(
    code.replaceAll('import.meta.url', 'window.code.folder').replace(LATE_IMPORTS, 'window.code.load("$1")'),
    { level: 9 },
  )
