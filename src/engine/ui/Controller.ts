import type { Component } from './Component'
import { Emitter } from './Emitter'

/**
 * The numbered page of a component, for its style sheet: `:scope[data-c1="2"] …`. Page -1 means none. Only a different
 * page raises `change`.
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
