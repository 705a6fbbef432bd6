import { configRows, ItemClazz, type MyItemData, ResType, type TableName, TaskType } from '../src/tables'
import type { Field } from '../src/tables/fields'
import type { Complain, Rows } from './check-tables'
import { tableOf } from './generate/tableSource'
import { idRules, itemRules } from './tableRules'

type Row = Record<string, unknown>
type Tables = Map<string, Rows>

interface Kind {
  table: TableName
  /** Whether players get the item in another way than as a reward or from a shop. */
  comes?(row: Row, key: string, tables: Tables): boolean
}

const names = (tables: Tables, table: TableName, field: string, id: string) =>
  [...(tables.get(table)?.values() ?? [])].some(row =>
    [row[field]].flat().some(value => String((value as { id?: number }).id ?? value) === id),
  )

/** The table that describes an item, by its class. */
export const kinds: { [clazz: number]: Kind } = {
  [ItemClazz.PROB]: { table: 'Item' },
  [ItemClazz.FUSHI]: { table: 'Rune', comes: ({ debris }) => !!debris },
  [ItemClazz.TITLE]: {
    table: 'Title',
    comes: (_, key, tables) => names(tables, 'RoleRank', 'title', key),
  },
  [ItemClazz.SHIZHUANG]: { table: 'Avatar' },
  [ItemClazz.TOUXIANGKUANG]: { table: 'AvatarFrame' },
  [ItemClazz.FAIRY]: {
    table: 'Fairy',
    comes: (_, key, tables) => names(tables, 'FairyIncubate', 'incubate', key),
  },
  [ItemClazz.EQUIP]: { table: 'CustomEquip' },
  [ItemClazz.SHIMO]: { table: 'CustomServitor' },
  // Gems are cut from stones, or composed.
  [ItemClazz.GEM]: { table: 'Gem', comes: () => true },
  // Players have the first row of each of these from the start.
  [ItemClazz.GEM_TUZHI]: { table: 'GemDrawing', comes: (_, key) => key === '1' },
  [ItemClazz.DETECTOR]: { table: 'TreasureFinder', comes: (_, key) => key === '0' },
  [ItemClazz.WING]: {
    table: 'WingsSkin',
    comes: ({ price }, key) => key === '0' || (price as MyItemData[]).length > 0,
  },
  [ItemClazz.LIBAO]: { table: 'ItemGift' },
  [ItemClazz.ZHUNSHUSHIMO]: { table: 'ExclusiveServitor' },
}

/** Items that no table asks for, as they turn into levels, gems or a rank by themselves. */
const usedByRules = [ResType.EXP_ROLE, ResType.GARDENPRIME, 38, 39, 40]

/** Checks that players can get every item, and that they need it for something. */
export function checkItems(tables: Tables, complainIn: (table: string) => Complain) {
  const drawn = valuesOf<{ id: number }>(tables, ({ form, target }) => form === 'draws' && target === 'Item')
  const rewards = valuesOf<MyItemData>(tables, ({ form, target }) => form === 'items' && target !== 'Item')
  const given = new Set([
    ...drawn.map(({ id }) => `${ItemClazz.PROB} ${id}`),
    ...rewards.map(({ itemclazz, itemid }) => `${itemclazz} ${itemid}`),
  ])
  for (const [clazz, { table, comes }] of Object.entries(kinds))
    for (const [key, row] of tables.get(table) ?? [])
      if (!given.has(`${clazz} ${key}`) && !comes?.(row, key, tables))
        complainIn(table)(key, 'id', 'no reward and no shop gives it')

  const asked = valuesOf<MyItemData | number>(
    tables,
    ({ form, target }) => form !== 'draws' && target === 'Item',
  ).map(value => (typeof value === 'number' ? value : value.itemid))
  const used = new Set([...usedByRules, ...usedByConfig(tables), ...asked])
  for (const key of tables.get('Item')?.keys() ?? [])
    if (!used.has(Number(key))) complainIn('Item')(key, 'id', 'nothing asks for it')
}

/**
 * Types of quests that the server gives to everybody. All others must be in a list of some table, or no player ever
 * sees them.
 */
const questsOfAll: unknown[] = [TaskType.MAIN, TaskType.GUANQIA_TASK]

export function checkQuests(tables: Tables, complainIn: (table: string) => Complain) {
  const listed = valuesOf<number>(tables, ({ target }) => target === 'Task')
  const given = new Set([...listed, ...namedByConfig(tables, 'Task')])
  for (const [key, { typp }] of tables.get('Task') ?? [])
    if (!given.has(Number(key)) && !questsOfAll.includes(typp))
      complainIn('Task')(key, 'id', 'nobody gets it')
}

/** The values of all fields of a kind, from all tables. */
const valuesOf = <Value>(tables: Tables, isOfKind: (field: Field) => boolean) =>
  [...tables].flatMap(([name, rows]) =>
    Object.entries(tableOf(name)!.fields)
      .filter(([, field]) => isOfKind(field))
      .flatMap(([field]) => [...rows.values()].flatMap(row => row[field] as Value | Value[])),
  )

const groupsOf = (tables: Tables, rule: keyof typeof configRows) =>
  (tables.get('Config')?.get(String(configRows[rule]))?.parameter ?? []) as number[][]

const namedByConfig = (tables: Tables, table: TableName) =>
  idRules.flatMap(([rule, target, ids]) => (target === table ? ids(groupsOf(tables, rule)) : []))

const usedByConfig = (tables: Tables) => [
  ...itemRules.flatMap(rule => groupsOf(tables, rule).map(([, id]) => id)),
  ...namedByConfig(tables, 'Item'),
]
