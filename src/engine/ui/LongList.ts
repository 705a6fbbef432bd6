import type { Component } from './Component'
import { List } from './List'

/** What can be seen: from which row to before which one, and the first that begins there. */
interface Sight {
  first: number
  end: number
  anchor: number
}

/**
 * A list with `class="long"`: of its rows only those in and near sight exist, and `rows` has holes for the
 * others. They lie in a grid that has a line for each, so that nothing moves when a row comes or goes. How high
 * a row is shows when it is made; until then it is taken for as high as the others.
 */
export class LongList<Row extends Component = Component> extends List<Row> {
  readonly #heights: number[] = []
  #usual = 0
  #gap = 0
  #padding = 0
  /** Whether the player is at the end, or has not been anywhere yet. */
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

  /** Takes off the first entries, before the list is shown without them. Whoever reads others stays with them. */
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

  /** Makes the rows in sight at once, and those near it when the panel has had time to open. */
  #follow(rest = 400, toEnd = this.#isAtEnd && this.element.classList.contains('latest')) {
    if (!this.count) return
    const isFirst = !this.#usual
    if (isFirst) {
      // Before anything is measured: each time the page lays itself out.
      this.#add(toEnd ? this.count - 1 : 0)
      this.#drawLines()
      this.#measure()
    }
    if (!this.element.clientHeight) return
    if (isFirst) {
      // The others are as high as this one.
      this.#heights.fill(this.#usual)
      if (toEnd) this.#drawLines()
    }
    // Rows that turn out lower than thought bring others into sight.
    for (let turn = 0; turn < 9; turn++) {
      if (toEnd) this.element.scrollTop = this.element.scrollHeight
      if (!this.#change(this.#fillSight, isFirst && !turn)) break
    }
    clearTimeout(this.#timer)
    this.#timer = setTimeout(this.#prepare, rest)
  }

  /** Makes rows or puts them away. What can be seen stays in place, however high the new ones are. */
  #change(edit: (sight: Sight) => boolean, isMeasured = false) {
    if (!isMeasured) this.#measure()
    const sight = this.#sight()
    const { top } = this.startOf(sight.anchor)
    // At the end, the page moves it by itself when a row turns out lower.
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

  /** One row a frame, so that a flick finds them there. */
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
