/**
 * `npm test` runs all checks side by side, then all tests. `npm test mail` runs all checks, but only the tests whose
 * file name contains "mail".
 */
import { readFileSync } from 'node:fs'
import { findBrowser } from './browser.mjs'
import { installPackages, run } from './prepare.mjs'

installPackages()
process.env.CHROMIUM = findBrowser()

let broken = false
async function check(name, command) {
  const start = Date.now()
  const { code, output } = await run(command.split(' '), { quiet: true })
  console.log(`${code ? '✗' : '✓'} ${name} (${((Date.now() - start) / 1000).toFixed(1)} s)`)
  if (code) console.log(output.trim())
  // A failed check is only remembered here, not thrown, so the remaining checks and the tests
  // still run and the last line decides the exit code.
  broken ||= code !== 0
}

// Awaited alone, so the checks below start only once the generator has ended, even if it failed.
await check('generated files', 'tsx tools/generate/index.ts')
await Promise.all([
  check('types', 'tsc'),
  check('format and lint', 'biome check --error-on-warnings'),
  check('import directions', 'tsx tools/check-imports.ts'),
  check('references in the tables', 'tsx tools/check-tables.ts'),
  check('client for the tests', 'vite build --mode test --outDir generated/test --logLevel warn'),
])

/**
 * Naming a reporter replaces Vitest's default, so both are listed: one for the console, one for
 * the file that the counts below come from.
 */
const report = ['--reporter=default', '--reporter=json', '--outputFile.json=generated/test.json']
const { code } = await run(['vitest', 'run', ...process.argv.slice(2), ...report])
const { numPassedTests, numFailedTests } = JSON.parse(readFileSync('generated/test.json', 'utf8'))
console.log(`\n${numPassedTests} passed, ${numFailedTests} failed`)
// A failed check gives exit code 1 even if the tests pass.
process.exit(broken || code ? 1 : 0)
