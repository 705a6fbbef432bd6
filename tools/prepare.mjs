import { execSync, spawn } from 'node:child_process'
import { existsSync, statSync } from 'node:fs'

/** Installs the project's packages where they are missing or older than the lock file. */
export function installPackages() {
  const installed = 'node_modules/.package-lock.json'
  const fresh = existsSync(installed) && statSync(installed).mtimeMs >= statSync('package-lock.json').mtimeMs
  if (!fresh) execSync('npm ci --ignore-scripts --loglevel=error', { stdio: 'inherit' })
}

/** Runs a command of the project's packages; resolves to its exit code and, where asked, its output. */
export function run(command, { quiet = false, env = {} } = {}) {
  const child = spawn(`npx --no-install ${command}`, {
    shell: true,
    stdio: quiet ? ['ignore', 'pipe', 'pipe'] : 'inherit',
    env: { ...process.env, ...env },
  })
  let output = ''
  child.stdout?.on('data', data => (output += data))
  child.stderr?.on('data', data => (output += data))
  return new Promise(resolve => child.on('close', code => resolve({ code: code ?? 1, output })))
}
