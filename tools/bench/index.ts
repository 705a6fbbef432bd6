/**
 * `npm run bench`: the budgets beside what was measured. Each file of this folder measures one thing;
 * `npm run bench codec` runs that one. How a page is measured stands in `tools/measure.ts`.
 */
import { basename } from 'node:path'
import { pathToFileURL } from 'node:url'
import { filesBelow } from '../generate/files'

export interface Measurement {
  what: string
  measured: string
  limit?: string
  ok: boolean
}

const wanted = process.argv.slice(2)
let isWithin = true
for (const file of filesBelow('tools/bench', '.ts')) {
  const name = basename(file, '.ts')
  if (name === 'index' || (wanted.length && !wanted.includes(name))) continue
  const { run } = (await import(pathToFileURL(file).href)) as { run(): Promise<Measurement[]> }
  for (const { what, measured, limit, ok } of await run()) {
    console.log(`${ok ? '✓' : '✗'} ${what}: ${measured}${limit ? ` (at most ${limit})` : ''}`)
    isWithin &&= ok
  }
}
process.exit(isWithin ? 0 : 1)
