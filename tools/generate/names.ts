import { readFileSync } from 'node:fs'
import { basename, dirname, join } from 'node:path'
import { filesBelow, write } from './files'
import { readTables } from './tableSource'

/**
 * Types for everything that the code calls by name or number, so that `tsc` reports panels and texts that don't exist.
 */
export const inputs = ['src', 'assets/config/tables']

export async function run() {
  const { tables } = await readTables()
  const union = (names: Iterable<string>) => [...names].map(name => `\n  | ${name}`).join('')
  write(
    'generated/names.ts',
    `/** Rows of the table Notice. */
export type NoticeId =${union(tables.get('Notice')!.keys())}

/** The classes of all panels, by name. */
export type PanelClasses = typeof import('../src/common/sharedPanels').sharedPanels${panelFiles()
      .map(file => `\n  & typeof import('../${file}')`)
      .join('')}
`,
  )
}

/** The files from which features load their panels, and those of panels that a module's class registers itself. */
function panelFiles() {
  const files = filesBelow('src', '.ts')
  return files.flatMap(file => {
    const code = readFileSync(file, 'utf8')
    const panels = basename(file) === 'feature.ts' ? /^ {2}panels: \{(.*?)\}/ms.exec(code)?.[1] : ''
    return [
      ...[...(panels ?? '').matchAll(/import\('(.+?)'\)/g)].map(([, path]) => join(dirname(file), path!)),
      ...[...code.matchAll(/this\.regUI\('(\w+)'/g)].map(([, name]) =>
        files.find(other => basename(other) === `${name}.ts`)!.slice(0, -3),
      ),
    ]
  })
}
