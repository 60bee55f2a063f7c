import { spawn } from 'node:child_process'
import { mkdirSync, readFileSync, rmSync } from 'node:fs'
import { createInterface } from 'node:readline'
import { stripVTControlCharacters } from 'node:util'
import { listFiles } from '../content/workshop/files'
import { chromiumPath } from './chromium'
import { makeContent } from './content'
import { lackingBrowsers } from './otherBrowsers'
import { endProgress, showProgress } from './progress'

// npm test -- <text> runs only the tests whose path contains the text.
const filters = process.argv.slice(2)
const isChosen = (file: string) => !filters.length || filters.some((text) => file.includes(text))
/** It plays in more browsers than the others. */
const OTHER_BROWSERS_TEST = 'tests/journeys/engines/engines.test.ts'

interface Step {
  name: string
  ok: boolean
}
const steps: Step[] = []
let passed = 0
let failed = 0

function say(text: string): void {
  endProgress()
  console.log(text)
}

function run(name: string, command: string, args: string[], hear: (line: string) => void = () => {}): Promise<void> {
  return new Promise((done) => {
    const start = performance.now()
    const child = spawn(command, args, { stdio: ['ignore', 'pipe', 'pipe'], env: { ...process.env, FORCE_COLOR: '0' } })
    let output = ''
    child.stdout.on('data', (data) => (output += data))
    createInterface(child.stdout).on('line', hear)
    child.stderr.on('data', (data) => (output += data))
    child.on('close', (code) => {
      const ok = code === 0
      steps.push({ name, ok })
      say(`${ok ? '✓' : '✗'} ${name} (${((performance.now() - start) / 1000).toFixed(1)} s)`)
      if (!ok) console.log(output)
      done()
    })
  })
}

/** What the test runner says when a file has ended: " ✓ tests/journeys/cat/cat.test.ts (3 tests) 41873ms". */
const ENDED = /^ (\S) (\S+\.test\.ts) .*?(\d+)ms$/

async function runVitest(name: string, config: string, folders: string[], namesFiles = false): Promise<void> {
  const files = folders
    .flatMap((folder) => listFiles(folder).map((file) => `${folder}/${file}`))
    .filter((file) => file.endsWith('.test.ts') && isChosen(file))
  let ended = 0
  const hear = (line: string) => {
    const [, mark, file, time] = ENDED.exec(stripVTControlCharacters(line)) ?? []
    if (!file) return
    ended++
    if (namesFiles) say(`  ${mark} ${file} (${Math.round(Number(time) / 1000)} s)`)
    showProgress(`${name}: ${ended} of ${files.length} files`)
  }
  const report = `.cache/${name.replace(/\W+/g, '-')}.json`
  rmSync(report, { force: true })
  const reporters = ['--reporter=default', '--reporter=json', `--outputFile.json=${report}`]
  const chosen = filters.length ? ['--passWithNoTests', ...filters] : []
  await run(name, 'npx', ['vitest', 'run', '--config', config, ...reporters, ...chosen], hear)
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
await runVitest('unit tests', 'vitest.config.ts', ['src', 'content', 'tools', 'tests/month', 'tests/channel'])
if (steps.every((step) => step.ok)) {
  chromiumPath()
  if (isChosen(OTHER_BROWSERS_TEST)) {
    for (const browser of lackingBrowsers()) say(`Left out: the journey in ${browser}, which is not installed.`)
  }
  await runVitest('journeys', 'tests/journeys/vitest.config.ts', ['tests/journeys'], true)
} else console.log('The journeys wait until the quick steps are in order.')

const broken = steps.filter((step) => !step.ok).map((step) => step.name)
if (broken.length) console.log(`\nNot in order: ${broken.join(', ')}`)
console.log(`\n${passed} passed, ${failed} failed`)
process.exitCode = broken.length || failed || !passed ? 1 : 0
