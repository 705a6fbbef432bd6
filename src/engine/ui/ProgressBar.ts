import { Component } from './Component'
import { Label } from './Label'

/**
 * The style sheet draws the fill from `--value`, 0 to 1. The child `title` shows it as text in the format `shows`:
 * percent (the default), value/max, value or max.
 */
export class ProgressBar extends Component {
  #amount = 0
  #top = 100

  get value() {
    return this.#amount
  }
  set value(value: number) {
    this.#amount = value
    this.#draw()
  }

  get max() {
    return this.#top
  }
  set max(value: number) {
    this.#top = value
    this.#draw()
  }

  /** Runs after each change. A subclass with more parts than the bar and its title updates them here. */
  protected onUpdate(_share: number) {}

  #draw() {
    const share = this.#top > 0 ? Math.min(Math.max(this.#amount / this.#top, 0), 1) : 0
    this.element.style.setProperty('--value', String(share))
    const title = this.getChild('title')
    if (title instanceof Label) title.text = this.#words(share)
    this.onUpdate(share)
  }

  #words(share: number) {
    const value = Math.round(this.#amount)
    switch (this.element.getAttribute('shows')) {
      case 'value/max':
        return `${value}/${this.#top}`
      case 'value':
        return `${value}`
      case 'max':
        return `${this.#top}`
      default:
        return `${Math.floor(share * 100)}%`
    }
  }
}
