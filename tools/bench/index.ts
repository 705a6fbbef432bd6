/**
 * `npm run bench` compares measurements with their limits. Each file of this folder measures one thing: `npm run bench
 * codec` runs only that file. `tools/measure.ts` explains how pages are measured.
 */
import { basename } from 'node:path'
import { pathToFileURL } from 'node:url'
import { filesBelow } from '../generate/files'
import { tellMistake } from '../mistakes'

export interface Measurement {
  what: string
  measured: string
  limit?: string
  ok: boolean
}

const wanted = process.argv.slice(2)
const files = new Map(filesBelow('tools/bench', '.ts').map(file => [basename(file, '.ts'), file]))
files.delete('index')
const wrong = wanted.find(name => !files.has(name))
if (wrong) tellMistake(new Error(`There is no bench ${wrong}, only: ${[...files.keys()].join(', ')}`))

let isWithin = true
for (const [name, file] of files) {
  if (wanted.length && !wanted.includes(name)) continue
  const { run } = (await import(pathToFileURL(file).href)) as { run(): Promise<Measurement[]> }
  for (const { what, measured, limit, ok } of await run()) {
    console.log(`${ok ? '✓' : '✗'} ${what}: ${measured}${limit ? ` (at most ${limit})` : ''}`)
    isWithin &&= ok
  }
}
process.exit(isWithin ? 0 : 1)
