import type { Component } from './Component'
import { List } from './List'

/** The visible range: index of the first row, index after the last one, and the first row that begins inside. */
interface Sight {
  first: number
  end: number
  anchor: number
}

/**
 * A list with `class="long"`: only rows in and near the visible area exist, and `rows` has holes for the others. They
 * lie in a grid with a line for each row, so nothing moves when rows are created or removed. A row's height is known
 * once it has been created; until then the usual height is assumed.
 */
export class LongList<Row extends Component = Component> extends List<Row> {
  readonly #heights: number[] = []
  #usual = 0
  #gap = 0
  #padding = 0
  /** Whether the list is at its end, or has not been scrolled yet. */
  #isAtEnd = true
  #timer?: ReturnType<typeof setTimeout>

  constructor(element?: HTMLElement) {
    super(element)
    this.element.addEventListener('scroll', () => {
      const { scrollTop, clientHeight, scrollHeight } = this.element
      if (clientHeight) this.#isAtEnd = scrollTop + clientHeight > scrollHeight - 4
      this.#follow(0)
    })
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

  /** Removes the first entries, before `show` is called without them. The visible entries stay in place. */
  removeFirst(count: number) {
    this.#measure()
    const { scrollTop } = this.element
    const { top } = this.startOf(Math.min(count, this.count))
    for (const row of this.rows.splice(0, count)) if (row) this.putAway(row)
    this.#heights.splice(0, count)
    this.rows.forEach((row, index) => {
      row.element.style.gridRow = String(index + 1)
    })
    this.#drawLines()
    this.element.scrollTop = scrollTop - top
  }

  protected override startOf(index: number) {
    let top = 0
    for (let above = 0; above < index; above++) top += this.#heights[above]! + this.#gap
    return { left: 0, top }
  }

  protected override scroll(left: number, top: number, animated: boolean) {
    super.scroll(left, top, animated)
    this.#isAtEnd = false
    this.#follow()
  }

  override scrollToEnd(animated = false) {
    if (animated) super.scrollToEnd(true)
    else this.#follow(400, true)
  }

  #drawLines() {
    this.#heights.length = this.count
    const lines = Array.from(this.#heights, (height = this.#usual, index) => {
      this.#heights[index] = height
      return this.rows[index] ? 'max-content' : `${height}px`
    })
    this.element.style.gridTemplateRows = lines.join(' ')
  }

  #measure() {
    const { gridTemplateRows, rowGap, paddingTop } = getComputedStyle(this.element)
    const heights = gridTemplateRows.split(' ').map(Number.parseFloat)
    if (heights.length !== this.count || !this.element.clientHeight) return
    this.#gap = Number.parseFloat(rowGap) || 0
    this.#padding = Number.parseFloat(paddingTop)
    let [sum, made] = [0, 0]
    this.rows.forEach((_, index) => {
      this.#heights[index] = heights[index]!
      sum += heights[index]!
      made++
    })
    if (made) this.#usual = sum / made
  }

  /**
   * Creates the visible rows at once, and those nearby after `rest` milliseconds, when the panel has had time to open.
   */
  #follow(rest = 400, toEnd = this.#isAtEnd && this.element.classList.contains('latest')) {
    if (!this.count) return
    const isFirst = !this.#usual
    if (isFirst) {
      // Create the first row before anything is measured, since each measurement forces a layout.
      this.#add(toEnd ? this.count - 1 : 0)
      this.#drawLines()
      this.#measure()
    }
    if (!this.element.clientHeight) return
    if (isFirst) {
      // Assume this height for all the others.
      this.#heights.fill(this.#usual)
      if (toEnd) this.#drawLines()
    }
    // When rows turn out lower than assumed, more become visible.
    for (let turn = 0; turn < 9; turn++) {
      if (toEnd) this.element.scrollTop = this.element.scrollHeight
      if (!this.#change(this.#fillSight, isFirst && !turn)) break
    }
    clearTimeout(this.#timer)
    this.#timer = setTimeout(this.#prepare, rest)
  }

  /** Creates or removes rows. The visible entries stay in place, whatever the height of the new ones. */
  #change(edit: (sight: Sight) => boolean, isMeasured = false) {
    if (!isMeasured) this.#measure()
    const sight = this.#sight()
    const { top } = this.startOf(sight.anchor)
    // At the end of the list, the page itself changes `scrollTop` when a row turns out lower.
    const { scrollTop } = this.element
    if (!edit(sight)) return false
    this.#drawLines()
    this.#measure()
    const moved = this.startOf(sight.anchor).top - top
    if (moved) this.element.scrollTop = scrollTop + moved
    return true
  }

  readonly #fillSight = ({ first, end }: Sight) => {
    const near = end - first
    let isChanged = false
    this.rows.forEach((row, index) => {
      if (index >= first - near && index < end + near) return
      if (row.element.contains(document.activeElement)) return
      delete this.rows[index]
      this.putAway(row)
      isChanged = true
    })
    for (let index = first; index < end; index++) isChanged = this.#add(index) || isChanged
    return isChanged
  }

  /** Creates one row a frame, so that a quick scroll finds them ready. */
  readonly #prepare = () => {
    if (!this.count || !this.element.clientHeight) return
    const isChanged = this.#change(({ first, end }) => {
      for (let away = 0; away < end - first; away++)
        if (this.#add(end + away) || this.#add(first - 1 - away)) return true
      return false
    })
    if (isChanged) this.#timer = setTimeout(this.#prepare, 16)
  }

  #sight(): Sight {
    const from = this.element.scrollTop - this.#padding
    const to = from + this.element.clientHeight
    let first = -1
    let anchor = -1
    let end = 0
    for (let top = 0; end < this.count && top < to; end++) {
      if (anchor < 0 && top >= from) anchor = end
      top += this.#heights[end]!
      if (first < 0 && top > from) first = end
      top += this.#gap
    }
    if (first < 0) first = end - 1
    return { first, end, anchor: anchor < 0 ? first : anchor }
  }

  /** Returns whether the row had to be created. */
  #add(index: number) {
    if (index < 0 || index >= this.count || this.rows[index]) return false
    const row = this.takeRow()
    const next = this.rows.slice(index).find(Boolean)
    row.element.style.gridRow = String(index + 1)
    // Document order is the order of keyboard focus.
    this.element.insertBefore(row.element, next?.element ?? null)
    this.rows[index] = row
    this.renderer?.(index, row)
    return true
  }
}
