import { execSync, spawn } from 'node:child_process'
import { existsSync, readFileSync, statSync } from 'node:fs'
import { join } from 'node:path'

/** Installs the project's packages where they are missing or older than the lock file. */
export function installPackages() {
  const installed = 'node_modules/.package-lock.json'
  // Where NODE_ENV is "production", npm leaves out those that build the game.
  const isWhole = existsSync(installed) && existsSync('node_modules/tsx')
  const fresh = isWhole && statSync(installed).mtimeMs >= statSync('package-lock.json').mtimeMs
  if (!fresh) execSync('npm ci --include=dev --ignore-scripts --loglevel=error', { stdio: 'inherit' })
}

const signals = ['SIGINT', 'SIGTERM', 'SIGHUP']

/** The packages whose names are not those of their commands. */
const packageOf = { tsc: 'typescript', biome: '@biomejs/biome' }

const scriptOf = name => {
  const folder = join('node_modules', packageOf[name] ?? name)
  const { bin } = JSON.parse(readFileSync(join(folder, 'package.json'), 'utf8'))
  return join(folder, typeof bin === 'string' ? bin : bin[name])
}

/**
 * Runs Node with these parameters; resolves to its exit code and, where asked, its output. Whoever ends this process
 * ends that one, and this one waits for it: there is no shell between, and the terminal doesn't tell it as well.
 */
export function runNode(parameters, { quiet = false } = {}) {
  const child = spawn(process.execPath, parameters, {
    stdio: quiet ? ['ignore', 'pipe', 'pipe'] : ['ignore', 'inherit', 'inherit'],
    detached: process.platform !== 'win32',
  })
  let last = 0
  const end = () => {
    // npm passes on what the terminal has told this process, too.
    if (Date.now() - last > 500) child.kill()
    last = Date.now()
  }
  for (const signal of signals) process.on(signal, end)
  // Of the shell through which npm starts a script only its end is heard.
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
