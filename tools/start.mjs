/** `npm start`: installs, builds, serves. `npm run dev`: the same with instant reload and debug commands. */
import { installPackages, run } from './prepare.mjs'

const dev = process.argv.includes('--dev')
installPackages()
const build = dev
  ? ['tsx tools/generate/index.ts']
  : ['tsx tools/generate/index.ts', 'vite build --logLevel warn']
for (const command of build) {
  const { code } = await run(command)
  if (code) process.exit(code)
}
// A changed rule starts the server again; it makes and reloads by itself what the page is made of.
const watch = dev ? 'watch --clear-screen=false --exclude "assets/**" --exclude "tools/**"' : ''
const { code } = await run(`tsx ${watch} server/main.ts ${process.argv.slice(2).join(' ')}`)
process.exit(code)
