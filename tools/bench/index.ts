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
const rows: Measurement[] = []
for (const file of filesBelow('tools/bench', '.ts')) {
  const name = basename(file, '.ts')
  if (name === 'index' || (wanted.length && !wanted.includes(name))) continue
  const { run } = (await import(pathToFileURL(file).href)) as { run(): Promise<Measurement[]> }
  rows.push(...(await run()))
}
for (const { what, measured, limit, ok } of rows) {
  console.log(`${ok ? '✓' : '✗'} ${what}: ${measured}${limit ? ` (at most ${limit})` : ''}`)
}
process.exit(rows.every(row => row.ok) ? 0 : 1)
