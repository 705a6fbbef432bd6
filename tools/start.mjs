/** `npm start` installs, builds and serves the game. `npm run dev` serves it with instant reload and debug commands. */
import { installPackages, run, runNode } from './prepare.mjs'

const dev = process.argv.includes('--dev')
installPackages()
const build = [
  ['tsx', 'tools/generate/index.ts'],
  ['vite', 'build', '--logLevel', 'warn'],
]
for (const command of dev ? build.slice(0, 1) : build) {
  const { code } = await run(command)
  if (code) process.exit(code)
}
const server = ['server/main.ts', ...process.argv.slice(2)]
// Changed rules restart the server. Changes in these folders don't, as the running server updates the page itself.
const untouched = ['--exclude', 'assets/**', '--exclude', 'tools/**']
const { code } = await (dev
  ? run(['tsx', 'watch', '--clear-screen=false', ...untouched, ...server])
  : runNode(['--import', 'tsx', ...server]))
process.exit(code)
