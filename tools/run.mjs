/**
 * `node tools/run.mjs COMMAND …` runs a command of the project's packages, which it installs first in a fresh clone.
 * Before a script of this project, it also updates all generated files.
 */
import { installPackages, run, runSilently } from './prepare.mjs'

installPackages()
const command = process.argv.slice(2)
const generator = 'tools/generate/index.ts'
if (command[0] === 'tsx' && command[1] !== generator) await runSilently(['tsx', generator])
const { code } = await run(command)
process.exit(code)
