/** `npm start`: installs, builds, serves. `npm run dev`: the same with instant reload and debug commands. */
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
// A changed rule starts the server again; it makes and reloads by itself what the page is made of.
const untouched = ['--exclude', 'assets/**', '--exclude', 'tools/**']
const { code } = await (dev
  ? run(['tsx', 'watch', '--clear-screen=false', ...untouched, ...server])
  : runNode(['--import', 'tsx', ...server]))
process.exit(code)
