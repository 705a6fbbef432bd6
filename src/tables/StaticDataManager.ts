import { type Catalogue, catalogue } from './catalogue'
import type { RowOf, Table } from './fields'
import { TablePool } from './TablePool'

export type TableName = keyof Catalogue
type FieldsOf<T extends TableName> = Catalogue[T]['fields']

/** The type of a table's row: `Row<'Item'>`. */
export type Row<T extends TableName> = RowOf<FieldsOf<T>>

/** The pools of all tables by name: `sItemDataPool`. */
export type Registry = { readonly [T in TableName as `s${T}DataPool`]: TablePool<FieldsOf<T>> }

/** The document with the game's data: rows by key, under names such as "Item.json". */
export type GameData = Record<string, object | undefined>

export const StaticDataManager = {
  instance: Object.fromEntries(
    Object.entries<Table<object>>(catalogue).map(([name, table]) => [
      `s${name}DataPool`,
      new TablePool(name, table),
    ]),
  ) as unknown as Registry,

  init(document: GameData) {
    for (const pool of Object.values(this.instance)) pool.init(document[`${pool.name}.json`] ?? {})
  },
}
