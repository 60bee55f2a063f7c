// Runs one of the project's commands on any machine with Node: installs the packages first when they are missing or old.
// It runs on much older ones, too, to tell that they are too old: no newer syntax here.
import { spawnSync } from 'node:child_process'
import { existsSync, readFileSync, statSync } from 'node:fs'
import { fileURLToPath } from 'node:url'

const root = fileURLToPath(new URL('..', import.meta.url))
process.chdir(root)

/** Such as "^20.19 || >=22.12". */
const needed = JSON.parse(readFileSync('package.json', 'utf8')).engines.node
const [major, minor] = process.versions.node.split('.').map(Number)
const isFit = [...needed.matchAll(/(\^|>=)(\d+)\.(\d+)/g)].some(([, sign, from, least]) =>
  major === Number(from) ? minor >= Number(least) : major > Number(from) && sign === '>=',
)
if (!isFit) {
  const words = needed
    .replace('^', '')
    .replace(' ||', ', or')
    .replace(/>=(\S+)/, '$1 and newer')
  console.error(`This is Node ${process.versions.node}, but the game needs ${words}.`)
  process.exit(1)
}

const installed = 'node_modules/.package-lock.json'
if (!existsSync(installed) || statSync(installed).mtimeMs < statSync('package-lock.json').mtimeMs) {
  console.log('Installing packages ...')
  // On Windows npm is no program but a script, which only a shell finds.
  const npm = spawnSync('npm ci --no-audit --no-fund --loglevel=error', { stdio: 'inherit', shell: true })
  if (npm.status !== 0) process.exit(npm.status || 1)
}
const [command, ...rest] = process.argv.slice(2)
const run = spawnSync(process.execPath, ['--import', 'tsx', `tools/${command}.ts`, ...rest], { stdio: 'inherit' })
process.exit(run.status === null ? 1 : run.status)
