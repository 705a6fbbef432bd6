/**
 * `npm run career [days] [kind …]` plays three heroes by the server's rules, to show the effect of changes to growth,
 * prices or rewards: a busy one who pays nothing, one with half the time, and one who pays some 100 yuan a month.
 * Prints for each day how far they have come, what makes them strong and where their things come from; and for each
 * week whether they still found something to do and somebody to beat, with a ! where they didn't. Each Sunday is saved:
 * `28-60` continues from day 28 of the last run.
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
