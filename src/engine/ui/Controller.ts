import type { Component } from './Component'
import { Emitter } from './Emitter'

/**
 * A numbered page of a component. Style sheets follow it: `:scope[data-c1="2"] …`.
 * No page (-1) is legal. A new page raises `change`, the same page does not.
 */
export class Controller extends Emitter {
  #current: number

  constructor(
    readonly owner: Component,
    override readonly name: string,
    page: number,
  ) {
    super()
    this.#current = page
  }

  get page() {
    return this.#current
  }

  set page(page: number) {
    if (page === this.#current) return
    this.#current = page
    this.owner.element.setAttribute(`data-${this.name}`, String(page))
    this.emit('change')
  }
}
