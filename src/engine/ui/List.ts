import { Component } from './Component'
import type { EventType, Listener, UIEvent } from './Emitter'
import { translations } from './translations'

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
      // Only what is on the page has been translated.
      for (const row of this.#spare.splice(0)) row.dispose()
      this.#language = translations
    }
    return this.#spare.pop() ?? (List.createRow(this.item) as Row)
  }

  protected putAway(row: Row) {
    row.removeFromParent()
    this.#spare.push(row)
  }

  /** Brings a row to the beginning of what can be seen. */
  scrollTo(index: number, animated = false) {
    if (!this.count) return
    const { left, top } = this.startOf(Math.min(index, this.count - 1))
    this.scroll(left, top, animated)
  }

  /** Brings the end of the last row into sight. */
  scrollToEnd(animated = false) {
    this.scroll(this.element.scrollWidth, this.element.scrollHeight, animated)
  }

  /** Brings a part of a row, such as a cell of its own list, to the middle of what can be seen. */
  reveal({ element }: Component) {
    const part = element.getBoundingClientRect()
    const view = this.element.getBoundingClientRect()
    // The stage is scaled, and a panel that opens still grows.
    const scale = view.height / this.element.offsetHeight || 1
    this.element.scrollTop += (part.top + part.height / 2 - view.top - view.height / 2) / scale
  }

  /** How far a row is from the first. */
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
