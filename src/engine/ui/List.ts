import { Component } from './Component'
import type { EventType, Listener, UIEvent } from './Emitter'
import { translations } from './translations'

export type Renderer<Row extends Component> = (index: number, row: Row) => void

/**
 * A list of equal rows. Setting `count` fills every row at once and in order, also when the count stays the same. Rows
 * are reused, so a renderer has to set everything that differs between them.
 */
export class List<Row extends Component = Component> extends Component {
  protected static override readonly tag = 'ul'
  /** Creates a component by its address. Set by `create.ts`, to avoid a circular import. */
  static createRow: (url: string) => Component
  /** Address of the row component. */
  item = this.element.getAttribute('item') ?? ''
  readonly rows: Row[] = []
  readonly #spare: Row[] = []
  #language = translations

  protected override onFirstListener(type: EventType) {
    super.onFirstListener(type)
    if (type !== 'item') return
    super.on('tap', event => {
      let row = event.target
      while (row && row.parent !== this) row = row.parent
      if (row) this.emit('item', { ...event, data: row })
    })
  }

  override on(type: 'item', callback: (event: UIEvent<Row>) => void, context?: unknown): this
  override on(type: EventType, callback: Listener, context?: unknown): this
  override on(type: EventType, callback: (event: UIEvent<never>) => void, context?: unknown) {
    return super.on(type, callback as Listener, context)
  }

  /** Shows one row for each entry: `list.show(mails, (row, mail) => row.setMail(mail))`. */
  show<Entry>(entries: readonly Entry[], fill: (row: Row, entry: Entry, index: number) => void) {
    this.renderer = (index, row) => fill(row, entries[index]!, index)
    this.count = entries.length
  }

  renderer?(index: number, row: Row): void

  get count() {
    return this.rows.length
  }
  set count(count: number) {
    for (const row of this.rows.splice(count)) this.putAway(row)
    while (this.rows.length < count) {
      const row = this.takeRow()
      this.element.append(row.element)
      this.rows.push(row)
    }
    for (const [index, row] of [...this.rows.entries()]) this.renderer?.(index, row)
  }

  protected takeRow() {
    if (this.#language !== translations) {
      // Spare rows are not in the document, so they still have the old language.
      for (const row of this.#spare.splice(0)) row.dispose()
      this.#language = translations
    }
    return this.#spare.pop() ?? (List.createRow(this.item) as Row)
  }

  protected putAway(row: Row) {
    row.removeFromParent()
    this.#spare.push(row)
  }

  /** Scrolls a row to the start of the visible area. */
  scrollTo(index: number, animated = false) {
    if (!this.count) return
    const { left, top } = this.startOf(Math.min(index, this.count - 1))
    this.scroll(left, top, animated)
  }

  /** Scrolls to the end of the last row. */
  scrollToEnd(animated = false) {
    this.scroll(this.element.scrollWidth, this.element.scrollHeight, animated)
  }

  /** Scrolls a part of a row, such as a cell of a nested list, to the middle of the visible area. */
  reveal({ element }: Component) {
    const part = element.getBoundingClientRect()
    const view = this.element.getBoundingClientRect()
    // Screen pixels per layout pixel: the stage is scaled, and an opening panel still grows.
    const scale = view.height / this.element.offsetHeight || 1
    this.element.scrollTop += (part.top + part.height / 2 - view.top - view.height / 2) / scale
  }

  /** Distance of a row from the first one. */
  protected startOf(index: number) {
    const first = this.rows[0]!.element
    const row = this.rows[index]!.element
    return { left: row.offsetLeft - first.offsetLeft, top: row.offsetTop - first.offsetTop }
  }

  protected scroll(left: number, top: number, animated: boolean) {
    this.element.scrollTo({ left, top, behavior: animated ? 'smooth' : 'instant' })
  }

  protected override tearDown() {
    super.tearDown()
    for (const row of this.#spare) row.dispose()
  }
}
