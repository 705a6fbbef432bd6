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

/** One table, read only. Rows are handed out by reference and converted when they are first fetched. */
export class TablePool<F = Fields> {
  private rows: Record<string, Cells | null> = {}
  /** All rows in their order, once they were asked for. */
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
    // What every object has has a name, not a number.
    const row = typeof key === 'number' || Object.hasOwn(this.rows, key) ? this.rows[key] : null
    if (!row) return null
    if (!row.bsplit) this.convert(row)
    return row as unknown as RowOf<F>
  }

  /** The table itself: whole-number keys ascending, then the others as the document lists them. */
  getData() {
    return this.rows as unknown as Readonly<Record<string, RawRowOf<F>>>
  }

  /** Every row, fetched, in the order of `getData`. */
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

  /** The text is looked up at every read, so that a change of language shows at once. */
  private addText(row: Cells, field: string, read: (text: string | undefined) => unknown) {
    Object.defineProperty(row, field, {
      enumerable: true,
      get: () => read(translate(this.name, field, row)),
    })
  }
}
