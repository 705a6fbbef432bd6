/**
 * `node tools/run.mjs COMMAND …`: a command of the project's packages. In a fresh clone these are installed first, and
 * all generated files made; without a command that is all.
 */
import { installPackages, isGenerated, run } from './prepare.mjs'

installPackages()
const generateAll = ['tsx', 'tools/generate/index.ts']
const command = process.argv.slice(2)
const commands = [command.length ? command : generateAll]
if (!isGenerated() && commands[0].join() !== generateAll.join()) commands.unshift(generateAll)
for (const next of commands) {
  const { code } = await run(next)
  if (code) process.exit(code)
}
