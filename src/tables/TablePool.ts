import { MyDataHelper } from './cells'
import type { Field, Fields, Form, RawRowOf, RowOf, Table } from './fields'
import { translate } from './language'

type Cells = Record<string, unknown> & { id: number | string; bsplit?: boolean }

const parsers: Partial<Record<Form, (cell: unknown) => unknown>> = {
  numbers: MyDataHelper.analysisNumList,
  texts: cell => MyDataHelper.analysisStrList(cell),
  groups: MyDataHelper.analysisTwoNumList,
  items: MyDataHelper.analysisCostItemList,
  attrs: MyDataHelper.analysisAttrList,
  draws: MyDataHelper.analysisDrawList,
}

/** A read-only table. Rows are returned by reference, and converted when they are first read. */
export class TablePool<F = Fields> {
  private rows: Record<string, Cells | null> = {}
  /** All rows in order, cached by `getLines`. */
  private lines?: RowOf<F>[]

  constructor(
    readonly name: string,
    private readonly table: Table<F>,
  ) {}

  init(rows: object) {
    this.rows = rows as Record<string, Cells | null>
    this.lines = undefined
  }

  getLine(key: string | number): RowOf<F> | null {
    // `hasOwn` keeps out inherited properties such as "toString". Numbers can't name one.
    const row = typeof key === 'number' || Object.hasOwn(this.rows, key) ? this.rows[key] : null
    if (!row) return null
    if (!row.bsplit) this.convert(row)
    return row as unknown as RowOf<F>
  }

  /** The raw table: integer keys in ascending order, then the others in document order. */
  getData() {
    return this.rows as unknown as Readonly<Record<string, RawRowOf<F>>>
  }

  /** All converted rows, in the order of `getData`. */
  getLines(): RowOf<F>[] {
    this.lines ??= Object.keys(this.rows)
      .map(key => this.getLine(key))
      .filter(row => row !== null)
    return [...this.lines]
  }

  private convert(row: Cells) {
    row.bsplit = true
    for (const [name, { form }] of Object.entries(this.table.fields as Record<string, Field>)) {
      if (form === 'translated') this.addText(row, name, text => text)
      else if (form === 'translatedTexts') this.addText(row, name, text => MyDataHelper.analysisStrList(text))
      else if (parsers[form]) row[name] = parsers[form](row[name])
    }
  }

  /** A getter, so that a change of language takes effect at once. */
  private addText(row: Cells, field: string, read: (text: string | undefined) => unknown) {
    Object.defineProperty(row, field, {
      enumerable: true,
      get: () => read(translate(this.name, field, row)),
    })
  }
}
