import { existsSync, readFileSync } from 'node:fs'
import { basename, dirname, join } from 'node:path'
import { tsImport } from 'tsx/esm/api'
import { type GameData, MyDataHelper } from '../../src/tables'
import { catalogue } from '../../src/tables/catalogue'
import type { Field, Form, Table } from '../../src/tables/fields'
import { filesBelow } from './files'
import type * as Scripts from './tableScripts'

/**
 * The tables in their readable form: a file `Item.json`, or a folder `Notice/` to which several features add files.
 * Each file is an object from row key to row, or a script such as `RoleUpgrade.ts` that exports one. Lists may be
 * written as lists. A row may be written as the bare value of its first field.
 */
const tableFolder = 'assets/config/tables'

interface SourceRow {
  file: string
  /**
   * The fields as in the game data: lists are packed into texts, and translated texts have a "_" before their field.
   */
  cells: Record<string, number | string>
}

export interface Source {
  tables: Map<string, Map<string, SourceRow>>
  /** Mistakes in the tables, one line each: file, row, field. */
  mistakes: string[]
}

/** The tables as the game reads them. */
export function documentOf({ tables }: Source): GameData {
  const rowsOf = (rows: Map<string, SourceRow>) =>
    Object.fromEntries([...rows].map(([key, row]) => [key, row.cells]))
  return Object.fromEntries([...tables].map(([name, rows]) => [`${name}.json`, rowsOf(rows)]))
}

export const tableOf = (name: string) => (catalogue as Record<string, Table>)[name]

export async function readTables(folder = tableFolder): Promise<Source> {
  const tables = new Map(Object.keys(catalogue).map(name => [name, new Map<string, SourceRow>()]))
  const mistakes: string[] = []
  const unreadable = new Map<string, string>()
  // Loads all scripts and their imports anew, as any of them may have changed during development.
  const scripts: typeof Scripts = await tsImport('./tableScripts.ts', import.meta.url)
  for (const file of filesBelow(folder, '.json', '.ts')) {
    const inFolder = dirname(file) !== folder
    const name = inFolder ? basename(dirname(file)) : basename(file).replace(/\.\w+$/, '')
    const rows = tables.get(name)
    if (!rows) {
      mistakes.push(`${file}: there is no table ${name}`)
      continue
    }
    const content = await readFile(file, scripts).catch(({ message }: Error) => {
      // Several scripts may import the same faulty file. Its error is reported once.
      if (!unreadable.has(message)) unreadable.set(message, file)
      return {}
    })
    const { fields } = tableOf(name)!
    const [, first = ''] = Object.keys(fields)
    for (const [key, written] of Object.entries(content)) {
      const row = isRow(written) ? written : { [first]: written }
      const other = rows.get(key)
      if (other) mistakes.push(`${file}: row ${key}: is in ${other.file} too`)
      const wrong = (field: string, what: string) => mistakes.push(`${file}: row ${key}: ${field}: ${what}`)
      rows.set(key, { file, cells: cellsOf(row, key, rows.size + 1, fields, wrong) })
    }
  }
  if (unreadable.size)
    throw new Error([...unreadable].map(([message, file]) => `${file}: ${message}`).join('\n'))
  return { tables, mistakes }
}

type Written = Record<string, unknown>
const isRow = (written: unknown): written is Written => typeof written === 'object' && !Array.isArray(written)

async function readFile(file: string, scripts: typeof Scripts): Promise<Written> {
  return file.endsWith('.json') ? JSON.parse(readFileSync(file, 'utf8')) : scripts.rowsOf(file)
}

type Complain = (field: string, what: string) => void

function cellsOf(
  row: Written,
  key: string,
  place: number,
  fields: Record<string, Field>,
  wrong: Complain,
): SourceRow['cells'] {
  const cells: SourceRow['cells'] = {}
  for (const name of Object.keys(row)) if (!fields[name]) wrong(name, 'the table has no such field')
  for (const [name, field] of Object.entries(fields)) {
    const translated = field.form.startsWith('translated')
    const value = row[name] ?? (name === 'id' ? idOf(key, place, field.form) : field.fallback)
    if (value === undefined) {
      if (translated || plain(field.form)) wrong(name, 'is missing')
      continue
    }
    const cell = pack(value, field.form)
    if (cell === undefined) wrong(name, `${JSON.stringify(value)} is not ${kinds[field.form]}`)
    else if (cell !== '' || plain(field.form) || translated) cells[translated ? `_${name}` : name] = cell
  }
  return cells
}

const plain = (form: Form) => form === 'number' || form === 'text'

/** If the key consists of several numbers, the id is the row's position in the table. */
function idOf(key: string, place: number, form: Form) {
  if (form === 'text') return key
  return /^\d+$/.test(key) ? Number(key) : place
}

const kinds: Record<Form, string> = {
  number: 'a number',
  text: 'a text',
  translated: 'a text',
  translatedTexts: 'a list of texts',
  texts: 'a list of texts',
  numbers: 'a list of numbers',
  groups: 'a list of number lists',
  items: 'a list of items: [class, id, count]',
  attrs: 'a list of attributes: [attribute, value]',
  draws: 'a list of draws: [id, weight]',
}

/** How many numbers an entry has; 0 allows any count. */
const widths: Partial<Record<Form, number>> = { numbers: 1, groups: 0, items: 3, attrs: 2, draws: 2 }

/** The cell as in the game data. Undefined if the value has the wrong type. */
function pack(value: unknown, form: Form): number | string | undefined {
  if (form === 'number') return Number.isFinite(value) ? (value as number) : undefined
  if (form === 'text' || form === 'translated') return typeof value === 'string' ? value : undefined
  const cell = Array.isArray(value)
    ? value.map(entry => (Array.isArray(entry) ? entry.join('#') : entry)).join('|')
    : value
  if (typeof cell !== 'string') return
  const width = widths[form]
  if (width === undefined) {
    const whole = !Array.isArray(value) || MyDataHelper.analysisStrList(cell).length === value.length
    return whole ? cell : undefined
  }
  const entries = MyDataHelper.analysisTwoNumList(cell)
  const fits = (entry: number[]) => entry.every(Number.isFinite) && (!width || entry.length === width)
  return entries.every(fits) ? cell : undefined
}

/** Words that names and messages must not contain, one a line. */
export function readMaskWords() {
  const file = join(dirname(tableFolder), 'maskwords.txt')
  if (!existsSync(file)) return []
  return readFileSync(file, 'utf8').split(/\s+/).filter(Boolean)
}
