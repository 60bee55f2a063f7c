import { spawn } from 'node:child_process'
import { mkdirSync, readFileSync, rmSync } from 'node:fs'
import { createInterface } from 'node:readline'
import { stripVTControlCharacters } from 'node:util'
import { listFiles } from '../content/workshop/files'
import { readJson } from '../content/workshop/wholeFiles'
import { chromiumPath } from './chromium'
import { makeContent } from './content'
import { lackingBrowsers } from './otherBrowsers'
import { endProgress, showProgress } from './progress'

// npm test -- <text> runs only the tests whose path contains the text.
const filters = process.argv.slice(2)
/** As the test runner reads them. */
const texts = filters.map((text) => text.replaceAll('\\', '/').replace(/^\.\//, '').toLowerCase())
const isChosen = (file: string) => !texts.length || texts.some((text) => file.toLowerCase().includes(text))
const testsIn = (folders: string[]) =>
  folders
    .flatMap((folder) => listFiles(folder).map((file) => `${folder}/${file}`))
    .filter((file) => file.endsWith('.test.ts') && isChosen(file))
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

type Hear = (line: string) => void

/** Runs a package's script; `isDone` says at its end whether it has done what it was asked for. */
function run(name: string, script: string, args: string[], hear?: Hear, isDone = () => true): Promise<void> {
  return new Promise((done) => {
    const start = performance.now()
    const child = spawn(process.execPath, [`node_modules/${script}`, ...args], {
      stdio: ['ignore', 'pipe', 'pipe'],
      env: { ...process.env, FORCE_COLOR: '0' },
    })
    let output = ''
    child.stdout.on('data', (data) => (output += data))
    if (hear) createInterface(child.stdout).on('line', hear)
    child.stderr.on('data', (data) => (output += data))
    child.on('close', (code) => {
      const ok = isDone() && code === 0
      steps.push({ name, ok })
      say(`${ok ? '✓' : '✗'} ${name} (${((performance.now() - start) / 1000).toFixed(1)} s)`)
      if (!ok) console.log(output)
      done()
    })
  })
}

/** What the test runner says when a file has ended: " ✓ tests/journeys/cat/cat.test.ts (3 tests) 41873ms". */
const ENDED = /^ (\S) (\S+\.test\.ts) .*?(\d+)ms$/

async function runVitest(name: string, config: string, files: string[], namesFiles = false): Promise<void> {
  if (!files.length) return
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
  const hasRun = () => {
    try {
      const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(report, 'utf8')) as Record<string, number>
      passed += numPassedTests!
      failed += numFailedTests!
      return numPassedTests !== 0
    } catch {
      failed++
      return false
    }
  }
  const reporters = ['--reporter=default', '--reporter=json', `--outputFile.json=${report}`]
  await run(name, 'vitest/vitest.mjs', ['run', '--config', config, ...reporters, ...filters], hear, hasRun)
}

/** Whether there is a browser to play in; tells what is lacking when there is none. */
function hasBrowser(): boolean {
  try {
    return Boolean(chromiumPath())
  } catch (error) {
    say(`The journeys will be left out. ${(error as Error).message}`)
    return false
  }
}

const unitTests = testsIn(['src', 'content', 'tools', 'tests/month', 'tests/channel'])
const journeys = testsIn(['tests/journeys'])
const canPlay = !journeys.length || hasBrowser()

mkdirSync('.cache', { recursive: true })
const content = makeContent().then((ok) => steps.push({ name: 'content', ok }))
const FORMATTED = '.cache/prettier'
// The formatter fails at what a disk that was full has left of its own notes.
if (!readJson(FORMATTED)) rmSync(FORMATTED, { force: true })
const FORMAT = ['--check', '--log-level=warn', '--cache', `--cache-location=${FORMATTED}`, '.']
await Promise.all([
  run('types', 'typescript/bin/tsc', ['--noEmit']),
  run('lint', 'oxlint/bin/oxlint', ['--deny-warnings']),
  run('format', 'prettier/bin/prettier.cjs', FORMAT),
])
await content
await run('content check', 'tsx/dist/cli.mjs', ['content/check/run.ts'])
await runVitest('unit tests', 'vitest.config.ts', unitTests)
// Who asks for one journey wants to see it played, whatever else is still in work.
const needed = filters.length ? steps.filter(({ name }) => name === 'types' || name === 'content') : steps
if (!needed.every((step) => step.ok)) console.log('The journeys wait until the quick steps are in order.')
else if (canPlay) {
  if (isChosen(OTHER_BROWSERS_TEST)) {
    for (const browser of lackingBrowsers()) say(`Left out: the journey in ${browser}, which is not installed.`)
  }
  await runVitest('journeys', 'tests/journeys/vitest.config.ts', journeys, true)
}

const broken = steps.filter((step) => !step.ok).map((step) => step.name)
if (broken.length) console.log(`\nNot in order: ${broken.join(', ')}`)
console.log(`\n${passed} passed, ${failed} failed${canPlay ? '' : ', the journeys left out: there is no browser'}`)
process.exitCode = broken.length || failed || !passed || !canPlay ? 1 : 0
