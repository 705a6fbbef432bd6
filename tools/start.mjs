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
const { code } = await run(`tsx server/main.ts ${process.argv.slice(2).join(' ')}`)
process.exit(code)
