import { Component } from './Component'
import type { EventType, Listener, UIEvent } from './Emitter'

export type Renderer<Row extends Component> = (index: number, row: Row) => void

/**
 * Rows of one component. Setting the count fills every row at once and in order, also when the count is
 * the same. Rows are used again, so a renderer sets everything that differs between them.
 */
export class List<Row extends Component = Component> extends Component {
  protected static override readonly tag = 'ul'
  /** Makes a component by its address; the packages hand it in. */
  static createRow: (url: string) => Component
  /** Address of the component that a row is. */
  item = this.element.getAttribute('item') ?? ''
  readonly rows: Row[] = []
  readonly #spare: Row[] = []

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

  /** Shows one row an entry: `list.show(mails, (row, mail) => row.setMail(mail))`. */
  show<Entry>(entries: readonly Entry[], fill: (row: Row, entry: Entry, index: number) => void) {
    this.renderer = (index, row) => fill(row, entries[index]!, index)
    this.count = entries.length
  }

  renderer?(index: number, row: Row): void

  get count() {
    return this.rows.length
  }
  set count(count: number) {
    for (const row of this.rows.splice(count)) {
      row.removeFromParent()
      this.#spare.push(row)
    }
    while (this.rows.length < count) {
      const row = this.#spare.pop() ?? (List.createRow(this.item) as Row)
      this.element.append(row.element)
      this.rows.push(row)
    }
    for (const [index, row] of [...this.rows.entries()]) this.renderer?.(index, row)
  }

  /** Brings a row to the beginning of what can be seen. */
  scrollTo(index: number, animated = false) {
    const first = this.rows[0]?.element
    const row = this.rows[Math.min(index, this.count - 1)]?.element
    if (!first || !row) return
    this.#scroll(row.offsetLeft - first.offsetLeft, row.offsetTop - first.offsetTop, animated)
  }

  /** Brings the end of the last row into sight. */
  scrollToEnd(animated = false) {
    this.#scroll(this.element.scrollWidth, this.element.scrollHeight, animated)
  }

  #scroll(left: number, top: number, animated: boolean) {
    this.element.scrollTo({ left, top, behavior: animated ? 'smooth' : 'instant' })
  }

  protected override tearDown() {
    super.tearDown()
    for (const row of this.#spare) row.dispose()
  }
}
