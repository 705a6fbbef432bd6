/**
 * `node tools/run.mjs COMMAND …`: a command of the project's packages. In a fresh clone these are installed first. What is
 * our own finds all generated files as their sources are now.
 */
import { installPackages, run } from './prepare.mjs'

installPackages()
const command = process.argv.slice(2)
const generator = 'tools/generate/index.ts'
if (command[0] === 'tsx' && command[1] !== generator) {
  const { code, output } = await run(['tsx', generator], { quiet: true })
  if (code) {
    console.error(output.trim())
    process.exit(code)
  }
}
const { code } = await run(command)
process.exit(code)
