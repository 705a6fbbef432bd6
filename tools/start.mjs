/** `npm start` installs, builds and serves the game. `npm run dev` serves it with instant reload and debug commands. */
import { installPackages, run, runNode, runSilently } from './prepare.mjs'

const dev = process.argv.includes('--dev')
installPackages()
console.log('Building the game …')
await runSilently(['tsx', 'tools/generate/index.ts'])
if (!dev) await runSilently(['vite', 'build', '--logLevel', 'warn'])
const server = ['server/main.ts', ...process.argv.slice(2)]
// Changed rules restart the server. Changes in these folders don't, as the running server updates the page itself.
const untouched = ['--exclude', 'assets/**', '--exclude', 'tools/**']
const { code } = await (dev
  ? run(['tsx', 'watch', '--clear-screen=false', ...untouched, ...server])
  : runNode(['--import', 'tsx', ...server]))
process.exit(code)
