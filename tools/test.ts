import { spawn } from 'node:child_process'
import { mkdirSync, readFileSync, rmSync } from 'node:fs'
import { chromiumPath } from './chromium'
import { makeContent } from './content'

// npm test -- <text> runs only the tests whose path contains the text.
const filters = process.argv.slice(2)

interface Step {
  name: string
  ok: boolean
}
const steps: Step[] = []
let passed = 0
let failed = 0

function run(name: string, command: string, args: string[]): Promise<void> {
  return new Promise((done) => {
    const start = performance.now()
    const child = spawn(command, args, { stdio: ['ignore', 'pipe', 'pipe'], env: { ...process.env, FORCE_COLOR: '0' } })
    let output = ''
    child.stdout.on('data', (data) => (output += data))
    child.stderr.on('data', (data) => (output += data))
    child.on('close', (code) => {
      const ok = code === 0
      steps.push({ name, ok })
      console.log(`${ok ? '✓' : '✗'} ${name} (${((performance.now() - start) / 1000).toFixed(1)} s)`)
      if (!ok) console.log(output)
      done()
    })
  })
}

async function runVitest(name: string, config: string): Promise<void> {
  const report = `.cache/${name.replace(/\W+/g, '-')}.json`
  rmSync(report, { force: true })
  await run(name, 'npx', [
    'vitest',
    'run',
    '--config',
    config,
    '--reporter=default',
    '--reporter=json',
    `--outputFile.json=${report}`,
    ...(filters.length ? ['--passWithNoTests', ...filters] : []),
  ])
  try {
    const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(report, 'utf8')) as Record<string, number>
    passed += numPassedTests ?? 0
    failed += numFailedTests ?? 0
  } catch {
    failed++
  }
}

mkdirSync('.cache', { recursive: true })
const content = makeContent().then((ok) => steps.push({ name: 'content', ok }))
await Promise.all([
  run('types', 'npx', ['tsc', '--noEmit']),
  run('lint', 'npx', ['oxlint', '--deny-warnings']),
  run('format', 'npx', ['prettier', '--check', '--log-level=warn', '--cache', '--cache-location=.cache/prettier', '.']),
])
await content
await run('content check', 'npx', ['tsx', 'content/check/run.ts'])
await runVitest('unit tests', 'vitest.config.ts')
if (steps.every((step) => step.ok)) {
  chromiumPath()
  await runVitest('journeys', 'tests/journeys/vitest.config.ts')
} else console.log('The journeys wait until the quick steps are in order.')

const broken = steps.filter((step) => !step.ok).map((step) => step.name)
if (broken.length) console.log(`\nNot in order: ${broken.join(', ')}`)
console.log(`\n${passed} passed, ${failed} failed`)
process.exitCode = broken.length || failed || !passed ? 1 : 0
