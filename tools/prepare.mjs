import { execSync, spawn } from 'node:child_process'
import { existsSync, readFileSync, statSync } from 'node:fs'
import { delimiter, dirname, join } from 'node:path'
import { isatty } from 'node:tty'
import { fileURLToPath } from 'node:url'

// Process managers may start this in any folder.
process.chdir(fileURLToPath(new URL('..', import.meta.url)))

// An error without a listener ends the process, such as that of a log on a full disk.
for (const output of [process.stdout, process.stderr]) output.on('error', () => {})

/** Ends the process if the packages don't run with this version of Node. */
function expectNode() {
  const { node } = process.versions
  const versions = JSON.parse(readFileSync('package.json', 'utf8')).engines.node.match(/\d+\.\d+/g)
  const least = versions.find(version => Number.parseInt(version, 10) === Number.parseInt(node, 10))
  if (node.localeCompare(least ?? versions.at(-1), 'en', { numeric: true }) >= 0) return
  console.error(`The game needs Node ${versions.join(', ')} or newer. This is ${node}.`)
  process.exit(1)
}

/** Installs the project's packages if some are missing, or older than the lock file. */
export function installPackages() {
  expectNode()
  const installed = 'node_modules/.package-lock.json'
  // npm leaves out what builds the game if NODE_ENV is "production", and a part of it under a wrong version of Node.
  const isWhole =
    existsSync(installed) && readFileSync(installed, 'utf8').includes('"node_modules/@rolldown/binding-')
  const fresh = isWhole && statSync(installed).mtimeMs >= statSync('package-lock.json').mtimeMs
  if (fresh) return
  // Otherwise npm may run under another Node, and choose the packages for that one.
  process.env.PATH = `${dirname(process.execPath)}${delimiter}${process.env.PATH}`
  execSync('npm ci --include=dev --ignore-scripts --loglevel=error', { stdio: 'inherit' })
}

/** The shell through which npm starts a script passes no signals on. Only its end can be noticed. */
let endsWithParent = 'npm_lifecycle_event' in process.env
const signals = ['SIGINT', 'SIGTERM']
// A closed terminal ends what still uses it, if only for input. `nohup` leads all of that elsewhere and blocks the
// signal, but Node unblocks it.
if ([0, 1, 2].some(isatty)) signals.push('SIGHUP')
else process.on('SIGHUP', () => (endsWithParent = false))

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
  const parent = process.ppid
  const watch = setInterval(() => endsWithParent && process.ppid !== parent && end(), 200)
  let output = ''
  child.stdout?.on('data', data => (output += data))
  child.stderr?.on('data', data => (output += data))
  return new Promise(resolve =>
    child.on('close', (code, signal) => {
      // 137 stands for a child of the child.
      if (signal === 'SIGKILL' || code === 137)
        console.error(`Killed, as the system does when the memory is full: node ${parameters.join(' ')}`)
      clearInterval(watch)
      for (const signal of signals) process.off(signal, end)
      resolve({ code: code ?? 1, output })
    }),
  )
}

/** The same for a command of the project's packages. */
export const run = ([name, ...parameters], options) => runNode([scriptOf(name), ...parameters], options)

/** Runs a command whose output matters only if it fails. Then this process ends, too. */
export async function runSilently(command) {
  const { code, output } = await run(command, { quiet: true })
  if (!code) return
  console.error(output.trim())
  process.exit(code)
}
