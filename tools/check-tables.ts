/**
 * Checks every reference in the tables to rows, items, pictures, animations and panels, and those in the code to rows
 * by number. Reports broken references with file, row and field.
 */
import { existsSync, readFileSync } from 'node:fs'
import { basename } from 'node:path'
import { type HTMLElement, parse } from 'node-html-parser'
import { configRows, type MyItemData, type TableName, TablePool } from '../src/tables'
import type { Field } from '../src/tables/fields'
import { Goal } from '../src/tables/goals'
import { filesBelow } from './generate/files'
import { documentOf, readTables, type Source, tableOf } from './generate/tableSource'
import { checkItems, checkQuests, kinds } from './itemRules'
import { rules } from './tableRules'

/** Converted rows by their key. */
export type Rows = Map<string, Record<string, unknown>>
export type Complain = (key: string, field: string, what: string) => void

/** Whether a picture, an animation, a panel or a control exists. */
type Exists = (target: string, name: string) => boolean

export function checkTables(source: Source, exists: Exists): string[] {
  const lines = [...source.mistakes]
  const document = documentOf(source)
  const tables = new Map<string, Rows>()
  for (const name of source.tables.keys()) {
    const pool = new TablePool<Record<string, Field>>(name, tableOf(name)!)
    pool.init(document[`${name}.json`]!)
    tables.set(name, new Map(Object.keys(pool.getData()).map(key => [key, pool.getLine(key)!])))
  }

  const missing = (target: string, value: unknown): string | undefined => {
    const rows = tables.get(target)
    if (rows) return rows.has(String(value)) ? undefined : `there is no ${target} ${value}`
    if (exists(target, String(value))) return
    return `there is no ${target.includes('*') ? target.replace('*', String(value)) : `${target} ${value}`}`
  }
  const wrongItem = ({ itemclazz, itemid }: MyItemData, target?: string) =>
    target === 'Item' && itemclazz !== 1
      ? `a price of class ${itemclazz}: only items of class 1 are counted`
      : missing(kinds[itemclazz]?.table ?? 'Item', itemid)

  const complainIn =
    (name: string): Complain =>
    (key, field, what) =>
      lines.push(`${source.tables.get(name)!.get(key)?.file ?? name}: row ${key}: ${field}: ${what}`)
  for (const [name, rows] of tables) {
    const complain = complainIn(name)
    const { fields, from } = tableOf(name)!
    for (const [key, row] of rows) {
      for (const [fieldName, field] of Object.entries(fields)) {
        const wrong =
          field.form === 'items'
            ? (row[fieldName] as MyItemData[]).map(item => wrongItem(item, field.target))
            : field.target
              ? named(field, row[fieldName]).map(value => missing(field.target!, value))
              : []
        for (const what of new Set(wrong)) if (what) complain(key, fieldName, what)
        const [, doubled] =
          (/name$/.test(fieldName) && /(\p{Script=Han}{2,})\1/u.exec(String(row[fieldName]))) || []
        if (doubled) complain(key, fieldName, `says ${doubled} twice`)
      }
    }
    if (from !== undefined) checkLadder(rows, from, complain)
    rules[name as TableName]?.(rows, complain, tables)
  }
  checkItems(tables, complainIn)
  checkQuests(tables, complainIn)
  return lines
}

/** Values of a cell that refer to something. 0 and -1 refer to nothing. */
function named(field: Field, value: unknown): unknown[] {
  const all =
    field.form === 'groups'
      ? (value as number[][]).map(group => group[0])
      : field.form === 'attrs' || field.form === 'draws'
        ? (value as { id: number }[]).map(entry => entry.id)
        : [value].flat()
  return all.filter(entry => entry && entry !== -1 && entry !== '-1')
}

/**
 * Some rows are read in order, as `1_1`, `1_2` … or 1, 2 … Readers stop at the first missing number, so there may be no
 * gap.
 */
function checkLadder(rows: Rows, from: number, complain: Complain) {
  for (const key of rows.keys()) {
    const [, before = '', last = ''] = /^(.*_)?(\d+)$/.exec(key) ?? []
    if (!last) complain(key, 'key', 'must end in a number')
    else if (Number(last) < from) complain(key, 'key', `the first is ${before}${from}`)
    else if (Number(last) > from && !rows.has(`${before}${Number(last) - 1}`))
      complain(key, 'key', `there is no row ${before}${Number(last) - 1} before it`)
  }
}

/** Rows that the code names by number: `sAutoDataPool.getLine(4)`. Those of `Notice` are checked by their type. */
const namedRow = /\bs(\w+)DataPool\s*\.getLine\(\s*['"]?(\d+)['"]?\s*\)/g

export function checkCode(source: Source, files: string[]): string[] {
  return files.flatMap(file => {
    const code = readFileSync(file, 'utf8')
    return [...code.matchAll(namedRow)]
      .filter(([, table = '', key = '']) => source.tables.get(table)?.has(key) === false)
      .map(([, table, key]) => `${file}: there is no ${table} ${key}`)
  })
}

/** Finds pictures that templates name but that don't exist. */
const checkTemplates = (files: string[], exists: Exists) =>
  files.flatMap(file =>
    [...readFileSync(file, 'utf8').matchAll(/ui:\/\/\w+\/\w+/g)]
      .filter(([picture]) => !exists('*', picture))
      .map(([picture]) => `${file}: there is no ${picture}`),
  )

/** How rules count goals: `progress(player, 'summon')`, `reached.level = …`, `goal: 'fightArena'` of an `Arena`. */
const countedGoal =
  /\bprogress\(player, '(\w+)'|\breached\.(\w+) = |\bgoal: '(\w+)'|\bgoalOf\(quest\) === '(\w+)'/g

/** Finds quests whose goal nothing counts, as they would never end. Quests for sharing count by themselves. */
export function checkGoals({ tables }: Source, files: string[]): string[] {
  const counted = new Set(
    files.flatMap(file =>
      [...readFileSync(file, 'utf8').matchAll(countedGoal)].map(([, ...names]) => names.find(Boolean)),
    ),
  )
  const shares = new Set([...(tables.get('Share')?.values() ?? [])].map(({ cells }) => cells.task))
  const asking = new Map<unknown, string>()
  for (const [key, { cells, file }] of tables.get('Task') ?? [])
    if (!shares.has(Number(key)) && !asking.has(cells.condition))
      asking.set(cells.condition, `${file}: row ${key}: condition`)
  return Object.entries(Goal).flatMap(([name, id], index) => {
    const taken = Object.values(Goal).indexOf(id) < index
    if (taken) return [`src/tables/goals.ts: ${name}: another goal has the number ${id}`]
    const isIdle = asking.has(id) && !counted.has(name)
    return isIdle ? [`${asking.get(id)}: no rule of the server counts "${name}"`] : []
  })
}

const packages = new Map<string, Set<string> | undefined>()

/** The names of a package's pictures. Undefined if there is no such package yet. */
function pictures(packageName: string) {
  const file = `generated/public/pictures/${packageName}.json`
  if (!packages.has(packageName))
    packages.set(
      packageName,
      existsSync(file) ? new Set(Object.keys(JSON.parse(readFileSync(file, 'utf8')))) : undefined,
    )
  return packages.get(packageName)
}

/** The templates of all screens as the client gets them, by package and name: `MainHUD/MainHUDPanel`. */
function readScreens() {
  const screens = new Map<string, HTMLElement>()
  for (const file of filesBelow('generated/public/ui', '.html'))
    for (const template of parse(readFileSync(file, 'utf8')).querySelectorAll('template'))
      screens.set(`${basename(file, '.html')}/${template.id}`, template)
  return screens
}

/** Reads which pictures, animations and screens the generators have made. */
async function lookAround(): Promise<Exists> {
  const { lengths } = await import('#gen/anim')
  const screens = readScreens()
  const panels = new Map([...screens.keys()].map(address => [address.split('/')[1]!, address]))

  /** Looks up each child in the one before it. The children of a component are in its own template. */
  const hasControl = (panel: string, path: string[]) => {
    let address = panels.get(panel)
    if (!address) return false
    let at = screens.get(address)
    for (const name of path) {
      // A number stands for a row of a list.
      const child = /^\d+$/.test(name) ? at : at?.querySelector(`[name="${name}"]`)
      const component = child?.getAttribute(child === at ? 'item' : 'of')
      if (!child || (child === at && !component)) return false
      if (component) address = component.includes('/') ? component : `${address.split('/')[0]}/${component}`
      at = component ? screens.get(address) : child
    }
    return true
  }

  return (target, name) => {
    if (target === 'panel') return panels.has(name)
    if (target === 'control') {
      const [, panel = '', ...path] = name.split('#')
      // Numbers stand for the entries of the home screen's menus.
      const isEntry = panel === 'MainHUDPanel' && path[0] === 'nd_entry'
      if (isEntry) return path.length === 2 && /^\d$/.test(path[1]!)
      return hasControl(panel, path)
    }
    if (target === 'anim') return `unit/${name}` in lengths || `uieffect/${name}` in lengths
    const [, packageName = '', picture = ''] = /^ui:\/\/(\w+)\/(.+)$/.exec(target.replace('*', name)) ?? []
    return !!pictures(packageName)?.has(picture)
  }
}

if (process.argv[1] === import.meta.filename) {
  const source = await readTables().catch((error: Error) => {
    console.error(error.message)
    process.exit(1)
  })
  const code = [...filesBelow('src', '.ts'), ...filesBelow('server', '.ts')].filter(
    file => !file.endsWith('.test.ts'),
  )
  const unnamed = Object.entries(configRows)
    .filter(([, row]) => !source.tables.get('Config')?.has(String(row)))
    .map(([name, row]) => `src/tables/config.ts: there is no Config ${row}, ${name}`)
  const exists = await lookAround()
  const lines = [
    ...checkTables(source, exists),
    ...checkTemplates(filesBelow('assets/ui', '.html'), exists),
    ...checkCode(source, code),
    ...checkGoals(source, code),
    ...unnamed,
  ]
  for (const line of lines) console.error(line)
  process.exit(lines.length ? 1 : 0)
}
