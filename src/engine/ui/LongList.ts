import type { Component } from './Component'
import { List } from './List'

/**
 * A list with `class="long"`: of its rows only those in and near sight exist, and `rows` has holes for the
 * others. They lie in a grid that has a line for each, so that nothing moves when a row comes or goes.
 */
export class LongList<Row extends Component = Component> extends List<Row> {
  /** The height of a row, found out when the first one shows; 0 until then. */
  #height = 0
  #gap = 0
  #timer?: ReturnType<typeof setTimeout>

  constructor(element?: HTMLElement) {
    super(element)
    this.element.addEventListener('scroll', () => this.#follow(0))
    this.on('size', () => this.#follow())
  }

  override get count() {
    return this.rows.length
  }
  override set count(count: number) {
    for (const row of this.rows.splice(count)) if (row) this.putAway(row)
    this.rows.length = count
    this.rows.forEach((row, index) => {
      this.renderer?.(index, row)
    })
    this.#drawLines()
    this.#follow()
  }

  protected override startOf(index: number) {
    return { left: 0, top: index * (this.#height + this.#gap) }
  }

  protected override scroll(left: number, top: number, animated: boolean) {
    super.scroll(left, top, animated)
    this.#follow()
  }

  #drawLines() {
    const height = this.#height ? `${this.#height}px` : 'max-content'
    this.element.style.gridTemplateRows = this.count ? `repeat(${this.count}, ${height})` : ''
  }

  #measure() {
    this.#add(0)
    const { gridTemplateRows, rowGap } = getComputedStyle(this.element)
    this.#height = Number.parseFloat(gridTemplateRows) || 0
    this.#gap = Number.parseFloat(rowGap) || 0
    this.#drawLines()
  }

  /** Makes the rows in sight at once, and those near it when the panel has had time to open. */
  #follow(rest = 400) {
    if (!this.#height) this.#measure()
    const sight = this.#sight()
    if (!sight) return
    const { first, end } = sight
    const near = end - first
    this.rows.forEach((row, index) => {
      if (index >= first - near && index < end + near) return
      if (row.element.contains(document.activeElement)) return
      delete this.rows[index]
      this.putAway(row)
    })
    for (let index = first; index < end; index++) this.#add(index)
    clearTimeout(this.#timer)
    this.#timer = setTimeout(this.#prepare, rest)
  }

  /** One row a frame, so that a flick finds them there. */
  readonly #prepare = () => {
    const sight = this.#sight()
    if (!sight) return
    const { first, end } = sight
    for (let away = 0; away < end - first; away++) {
      if (!this.#add(end + away) && !this.#add(first - 1 - away)) continue
      this.#timer = setTimeout(this.#prepare, 16)
      return
    }
  }

  /** From which row to before which one can be seen; nothing while the list does not show. */
  #sight() {
    const { scrollTop, clientHeight } = this.element
    if (!this.#height || !clientHeight) return
    const step = this.#height + this.#gap
    // The list's padding may have pushed one more into sight.
    return { first: Math.floor(scrollTop / step) - 1, end: Math.ceil((scrollTop + clientHeight) / step) }
  }

  /** Tells whether the row was missing. */
  #add(index: number) {
    if (index < 0 || index >= this.count || this.rows[index]) return false
    const row = this.takeRow()
    const next = this.rows.slice(index).find(Boolean)
    row.element.style.gridRow = String(index + 1)
    // In order, for the keyboard.
    this.element.insertBefore(row.element, next?.element ?? null)
    this.rows[index] = row
    this.renderer?.(index, row)
    return true
  }
}
