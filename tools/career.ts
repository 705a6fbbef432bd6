/**
 * `npm run career [days] [kind …]`: plays three heroes by the server's rules, side by side: a busy one who pays
 * nothing, one with half the time, and one who pays some 100 yuan a month. Prints by day how far each has come, what
 * makes him strong and where his things come from, and by week whether he still found something to do and somebody to
 * beat: a ! marks what he did not. Shows what follows when numbers of growth, prices or rewards change. Each Sunday is
 * kept: `28-60` goes on from the last run's day 28.
 */
import { spawn } from 'node:child_process'

const [days = '7', ...kinds] = process.argv.slice(2)

async function live(kind: string) {
  const child = spawn(
    process.execPath,
    ['--import', 'tsx', `${import.meta.dirname}/career/life.ts`, kind, days],
    {
      stdio: ['ignore', 'pipe', 'inherit'],
    },
  )
  let text = ''
  child.stdout.on('data', more => {
    text += more
  })
  await new Promise(resolve => child.on('close', resolve))
  return text
}

const lives = (kinds.length ? kinds : ['busy', 'short', 'paying']).map(live)
for (const life of lives) console.log(await life)
