import { relative, resolve } from 'node:path'
import { build, type Plugin, type Rolldown } from 'vite'
import { listFiles } from '../../../content/workshop/files'

const ENTRY = 'src/index.ts'
/** In a page it would answer the page's messages, and then its own answers, without end. */
const WORKER = 'src/engine/aside/worker.ts'
/** Tests, and what brings their runner along. */
const OF_TESTS = /(\.(test|d)|\/testing)\.ts$/
const ALL = resolve('all-modules.ts')
const LIBRARIES = ['pixi.js', 'three']
const IMPORT = /^import (\{[^}]*\}) from ["']([^"']+)["'];?$/gm

/** Browsers read a script of plain letters in half the memory. */
const inAscii = (code: string): string =>
  code.replace(/[^\0-\x7f]/g, (letter) => `\\u${letter.charCodeAt(0).toString(16).padStart(4, '0')}`)

/** The served game with all its modules in one script, which hands them out as `window.modules`, and its worker. */
async function bundle(): Promise<{ script: string; workers: Map<string, string> }> {
  const files = listFiles('.', 'src/').filter((file) => !OF_TESTS.test(file) && file !== ENTRY && file !== WORKER)
  const names = [...LIBRARIES, ...files]
  const source = [
    ...names.map((name, index) => `import * as m${index} from '${LIBRARIES.includes(name) ? '' : './'}${name}'`),
    `import './${ENTRY}'`,
    `window.modules = { ${names.map((name, index) => `'${name}': m${index}`).join()} }`,
  ].join('\n')
  const { output } = (await build({
    configFile: false,
    logLevel: 'error',
    publicDir: false,
    mode: 'development',
    define: { 'import.meta.env.DEV': 'true', 'import.meta.env.PROD': 'false' },
    plugins: [{ name: 'all', resolveId: (id) => (id === ALL ? id : null), load: (id) => (id === ALL ? source : null) }],
    build: {
      write: false,
      minify: false,
      modulePreload: false,
      reportCompressedSize: false,
      rolldownOptions: {
        input: ALL,
        onLog: () => {},
        output: { codeSplitting: false, keepNames: true, comments: false },
      },
    },
  })) as Rolldown.RolldownOutput
  const workers = output.flatMap((file) =>
    file.type === 'asset' ? [[`/${file.fileName}`, String(file.source)] as const] : [],
  )
  return { script: inAscii(output[0].code), workers: new Map(workers) }
}

/**
 * A page that fetches a thousand modules one by one takes longer to start than to be played. Journeys get the game as
 * one script; what their own files import from it is looked up in that script.
 */
export async function oneScript(): Promise<Plugin> {
  const { script, workers } = await bundle()
  const nameOf = (id: string) => (LIBRARIES.includes(id) ? id : relative('.', id).replaceAll('\\', '/'))
  return {
    name: 'one script',
    enforce: 'post',
    configureServer(server) {
      server.middlewares.use((request, response, next) => {
        const worker = workers.get(request.url!)
        if (worker === undefined) return next()
        response.setHeader('Content-Type', 'text/javascript')
        response.end(worker)
      })
      server.middlewares.use('/src', (request, response) => {
        const name = `src${request.url!.split('?')[0]}`
        response.setHeader('Content-Type', 'text/javascript')
        // A module that has a "then" stands for whatever that gives.
        response.end(name === ENTRY ? script : `export const then = (give) => give(modules['${name}'])`)
      })
    },
    async transform(code, importer) {
      for (const [statement, bound, from] of code.matchAll(IMPORT)) {
        const name = nameOf(LIBRARIES.includes(from!) ? from! : ((await this.resolve(from!, importer))?.id ?? ''))
        if (!name.startsWith('src/') && !LIBRARIES.includes(name)) continue
        code = code.replace(statement, () => `const ${bound!.replaceAll(' as ', ': ')} = modules['${name}'];`)
      }
      return { code, map: null }
    },
  }
}
