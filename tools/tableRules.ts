import type { TableName } from '../src/tables'
import type { Complain, Rows } from './check-tables'

type Rule = (rows: Rows, complain: Complain, tables: Map<string, Rows>) => void

/** What the readers of single tables count on, beyond the references that the fields declare. */
export const rules: Partial<Record<TableName, Rule>> = {
  /** Main quests are done in the order of their ids. */
  Task(rows, complain) {
    let last = 0
    for (const [key, row] of rows) {
      if (row.typp !== 2) continue
      if (Number(row.order) !== last + 1) complain(key, 'order', `is ${row.order} after ${last}`)
      last = Number(row.order)
    }
  },

  /** Team places open one by one, eleven in all. */
  ServitorMagicCircle(rows, complain) {
    const places = new Set([...rows.values()].map(row => row.upper))
    if (rows.size && places.size < 11)
      complain('1', 'upper', `has ${places.size} different values, 11 are read`)
  },
}
