import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Workshop, type Report } from './Workshop'

// Inside the project, so that the recipes find the packages and the tools that read TypeScript.
const CACHE = join(import.meta.dirname, '../../.cache')
let root: string

// Each run starts processes: on a busy machine that takes a minute.
vi.setConfig({ testTimeout: 300_000 })

beforeEach(() => {
  mkdirSync(CACHE, { recursive: true })
  root = mkdtempSync(join(CACHE, 'workshop-'))
})
afterEach(() => rmSync(root, { recursive: true }))

function write(path: string, text: string): void {
  mkdirSync(dirname(join(root, path)), { recursive: true })
  writeFileSync(join(root, path), text)
}
const made = (path: string) => readFileSync(join(root, 'public', path), 'utf8')

/** Each run as a process of its own would do it. */
async function run(): Promise<Report> {
  return new Workshop(root).run()
}

test('a changed source makes again only what it decides, and nothing changes without one', async () => {
  write('content/colour.ts', `export const colour: string = 'red'\n`)
  const head = `import { colour } from './colour'`
  write('content/a.recipe.ts', recipe({ files: ['a.txt'], head, content: 'colour + Math.max(1, 2)' }))
  write('content/b.recipe.ts', recipe({ files: ['b1.txt', 'b2.txt'], content: `job.data + ' blue'` }))
  const content = `desk.list('res/a').map((path) => desk.read(path)).join()`
  write('content/sum.recipe.ts', recipe({ files: ['sum.txt'], content, needs: ['res/a'], stage: 1 }))
  expect(await run()).toMatchObject({ made: 4, kept: 0, errors: [] })
  expect(made('res/sum.txt')).toBe('red2')
  expect(await run()).toMatchObject({ made: 0, kept: 4, errors: [] })

  write('content/colour.ts', `export const colour: string = 'green'\n`)
  expect(await run()).toMatchObject({ made: 2, kept: 2, errors: [] })
  expect(made('res/sum.txt')).toBe('green2')

  expect(await new Workshop(root).run('sum')).toMatchObject({ kept: 1, errors: [] })
  expect(await new Workshop(root).run('sun')).toMatchObject({ kept: 0, errors: [expect.stringContaining('sun')] })

  // A run that was stopped, or a full disk, leaves such files.
  write('public/res/c.txt', 'of a recipe that was taken back')
  expect(await run()).toMatchObject({ made: 0, kept: 4, errors: [] })
  expect(() => made('res/c.txt')).toThrow()
  write('public/res/a.txt', 'gre')
  expect(await run()).toMatchObject({ made: 1, kept: 3, errors: [] })
  expect(made('res/a.txt')).toBe('green2')
  write('.cache/workshop.json', '{"a.tx')
  expect(await run()).toMatchObject({ made: 4, kept: 0, errors: [] })

  rmSync(join(root, 'content/b.recipe.ts'))
  await run()
  expect(() => made('res/b1.txt')).toThrow()
})

test('what was made of a source that was saved meanwhile is not kept, even if that was taken back at once', async () => {
  write('content/word.txt', 'first')
  write('next.txt', 'second')
  const head = `
import { existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import { checkUse } from '${join(import.meta.dirname, 'uses').replaceAll('\\', '/')}'
const [source, next] = ${JSON.stringify([join(root, 'content/word.txt'), join(root, 'next.txt')])}
const word = () => readFileSync(source, 'utf8')
`
  write(
    'content/a.recipe.ts',
    `${head}
export default {
  jobs() {
    const uses = { word: word() }
    if (existsSync(next)) renameSync(next, source)
    return [{ name: 'reads', sources: ['content/word.txt'] }, { name: 'uses', uses }, { name: 'neither' }]
  },
  make({ name }: any) {
    if (name === 'uses') checkUse('word', word())
    return { ['res/' + name + '.txt']: name === 'neither' ? '' : word() }
  },
}`,
  )
  write('content/z.recipe.ts', recipe({ files: ['z.txt'], head, content: `writeFileSync(source, 'first')`, stage: 1 }))
  expect(await run()).toMatchObject({ made: 2, isOutdated: true })
  expect(await run()).toMatchObject({ made: 2, kept: 2, errors: [], isOutdated: false })
  expect([made('res/reads.txt'), made('res/uses.txt')]).toEqual(['first', 'first'])
})

test('a job that fails or hangs is named with its place; the others are done', async () => {
  write('content/bad.recipe.ts', recipe({ files: ['bad.txt'], content: `\n  job.data.nothing.at\n` }))
  write('content/good.recipe.ts', recipe({ files: ['good.txt'], content: `'good'` }))
  write('content/stuck.recipe.ts', recipe({ files: ['stuck.txt'], content: `(() => { for (;;); })()`, limit: 3 }))
  const { errors, made: count } = await run()
  expect(count).toBe(1)
  expect(errors.sort()).toEqual([
    expect.stringMatching(/^bad\.txt \(content[\\/]bad\.recipe\.ts\): TypeError.*\n.*bad\.recipe\.ts:\d+/),
    expect.stringMatching(
      /^stuck\.txt \(content[\\/]stuck\.recipe\.ts\): not done after 3 seconds, busy at .*[\\/]content[\\/]stuck\.recipe\.ts:5$/,
    ),
  ])
})

interface Sketch {
  files: string[]
  /** An expression of `job` and `desk`. */
  content: string
  head?: string
  stage?: number
  needs?: string[]
  limit?: number
}

/** The source of a recipe with a job for each file. */
function recipe({ files, content, head = '', stage = 0, ...more }: Sketch): string {
  return `${head}
export default {
  stage: ${stage},
  jobs: () => ${JSON.stringify(files)}.map((name) => ({ name, data: name, ...${JSON.stringify(more)} })),
  make: (job: any, desk: any) => ({ ['res/' + job.data]: String(${content}) }),
}
`
}
