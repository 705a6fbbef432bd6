import { execSync, spawn } from 'node:child_process'
import { existsSync, readFileSync, statSync } from 'node:fs'
import { join } from 'node:path'

/** Installs the project's packages if they are missing or older than the lock file. */
export function installPackages() {
  const installed = 'node_modules/.package-lock.json'
  // If NODE_ENV is "production", npm leaves out the packages that build the game.
  const isWhole = existsSync(installed) && existsSync('node_modules/tsx')
  const fresh = isWhole && statSync(installed).mtimeMs >= statSync('package-lock.json').mtimeMs
  if (!fresh) execSync('npm ci --include=dev --ignore-scripts --loglevel=error', { stdio: 'inherit' })
}

const signals = ['SIGINT', 'SIGTERM', 'SIGHUP']

/** Packages whose name differs from that of their command. */
const packageOf = { tsc: 'typescript', biome: '@biomejs/biome' }

const scriptOf = name => {
  const folder = join('node_modules', packageOf[name] ?? name)
  const { bin } = JSON.parse(readFileSync(join(folder, 'package.json'), 'utf8'))
  return join(folder, typeof bin === 'string' ? bin : bin[name])
}

/**
 * Runs Node with these parameters. Resolves to its exit code and, if `quiet`, its output. A signal to this process also
 * ends the child, and this process waits for that. There is no shell in between, and the child is detached, as the
 * terminal would otherwise signal it a second time.
 */
export function runNode(parameters, { quiet = false } = {}) {
  const child = spawn(process.execPath, parameters, {
    stdio: quiet ? ['ignore', 'pipe', 'pipe'] : ['ignore', 'inherit', 'inherit'],
    detached: process.platform !== 'win32',
  })
  let last = 0
  const end = () => {
    // This process may get the terminal's signal twice, as npm passes it on as well.
    if (Date.now() - last > 500) child.kill()
    last = Date.now()
  }
  for (const signal of signals) process.on(signal, end)
  // The shell through which npm starts a script passes no signals on. Only its end can be noticed.
  const parent = process.ppid
  const watch = setInterval(() => process.ppid !== parent && end(), 200)
  let output = ''
  child.stdout?.on('data', data => (output += data))
  child.stderr?.on('data', data => (output += data))
  return new Promise(resolve =>
    child.on('close', code => {
      clearInterval(watch)
      for (const signal of signals) process.off(signal, end)
      resolve({ code: code ?? 1, output })
    }),
  )
}

/** The same for a command of the project's packages. */
export const run = ([name, ...parameters], options) => runNode([scriptOf(name), ...parameters], options)
