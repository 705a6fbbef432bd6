/*
 * Turns JSON descriptions into one HTML file per animation and a TypeScript module with the
 * lengths of their actions. Units are read first and kept by name, because variants copy them and
 * effects receive the whole map. Everything is collected in one map before anything is written, so
 * a repeated name stops the run without leaving half of the output.
 */
import { type Effect, effect, type Scene } from './anim/effects'
import { type Drawn, toHtml } from './anim/motion'
import { drawUnit, type Unit } from './anim/units'
import { filesBelow, readJson, write } from './files'

/** Draws figures and effects from their short descriptions, and lists the length of each action. */
export const inputs = ['assets/anim', 'tools/generate/anim']

/** Another figure in a different size. */
interface Variant {
  /**
   * The name of a figure that was read before this one.
   */
  like: string
  size: number
}

export function run() {
  const drawings = new Map<string, Drawn>()
  const add = (name: string, drawn: Drawn) => {
    if (drawings.has(name)) throw new Error(`Two animations are called ${name}`)
    drawings.set(name, drawn)
  }
  const units = new Map<string, Unit>()
  for (const file of filesBelow('assets/anim/units', '.json')) {
    for (const [name, look] of Object.entries<Unit | Variant>(readJson(file))) {
      // A variant takes over everything but the size. It is stored like any other unit, so a later
      // variant can build on it.
      const unit = 'like' in look ? ({ ...units.get(look.like), size: look.size } as Unit) : look
      units.set(name, unit)
      add(`unit/${name}`, drawUnit(unit))
    }
  }
  for (const [name, look] of Object.entries<Effect | Scene>(readJson('assets/anim/effects.json'))) {
    add(`uieffect/${name}`, effect(name, look, units))
  }
  for (const [name, drawn] of drawings) write(`generated/public/anim/${name}.html`, toHtml(drawn))
  write('generated/anim.ts', manifest(drawings))
}

/** Most figures share their actions: each set of lengths is written once. */
function manifest(drawings: Map<string, Drawn>) {
  // The key is the text of the lengths, so the same actions in a different order make a separate
  // row.
  const sets = new Map<string, string[]>()
  for (const [name, { actions }] of drawings) {
    const set = Object.entries(actions)
      .map(([action, { length }]) => `${JSON.stringify(action)}: ${length}`)
      .join(', ')
    sets.set(set, [...(sets.get(set) ?? []), name])
  }
  // The generated code splits the names at spaces, so no name may contain one.
  const rows = [...sets].map(([set, names]) => `  [{ ${set} }, '${names.join(' ')}'],`)
  return `const sets: [Record<string, number>, string][] = [
${rows.join('\n')}
]

/** Milliseconds that one pass of each action takes, by file. */
export const lengths: Record<string, Record<string, number>> = {}
for (const [actions, files] of sets) for (const file of files.split(' ')) lengths[file] = actions
`
}
