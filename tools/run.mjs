// Runs one of the project's commands on any machine with Node: installs the packages first when they are missing or old.
import { spawnSync } from 'node:child_process'
import { existsSync, statSync } from 'node:fs'
import { fileURLToPath } from 'node:url'

const root = fileURLToPath(new URL('..', import.meta.url))
process.chdir(root)

const installed = 'node_modules/.package-lock.json'
if (!existsSync(installed) || statSync(installed).mtimeMs < statSync('package-lock.json').mtimeMs) {
  console.log('Installing packages ...')
  const npm = spawnSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], { stdio: 'inherit' })
  if (npm.status !== 0) process.exit(npm.status ?? 1)
}
const [command, ...rest] = process.argv.slice(2)
const run = spawnSync(process.execPath, ['--import', 'tsx', `tools/${command}.ts`, ...rest], { stdio: 'inherit' })
process.exit(run.status ?? 1)
