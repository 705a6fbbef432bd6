/**
 * Generates everything in generated/, which is all that isn't written by hand: typed views, message codec, game data,
 * pictures, animations, sounds. Each generator is a file of this folder with `inputs` and `run`. `npm run generate`
 * runs all of them, `npm run generate ui tables` only those two.
 */
import { tellMistake } from '../mistakes'
import * as anim from './anim'
import * as fonts from './fonts'
import * as names from './names'
import * as pictures from './pictures'
import * as proto from './proto'
import * as sounds from './sounds'
import * as tables from './tables'
import * as ui from './ui'

interface Generator {
  /** Folders and files that it reads. During development, it runs again when one of them changes. */
  inputs: string[]
  run(): void | Promise<void>
}

export const generators: Record<string, Generator> = {
  anim,
  pictures,
  proto,
  sounds,
  ui,
  tables,
  names,
  fonts,
}

export async function generate(names = Object.keys(generators)) {
  for (const name of names) {
    const start = performance.now()
    await generators[name]!.run()
    console.log(`${name.padEnd(10)} ${Math.round(performance.now() - start)} ms`)
  }
}

if (process.argv[1] && import.meta.filename === process.argv[1]) {
  const names = process.argv.slice(2)
  const wrong = names.find(name => !generators[name])
  if (wrong)
    tellMistake(new Error(`There is no generator ${wrong}, only: ${Object.keys(generators).join(', ')}`))
  await generate(names.length ? names : undefined).catch(tellMistake)
}
