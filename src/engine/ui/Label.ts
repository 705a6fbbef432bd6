import { Component } from './Component'
import type { EventType } from './Emitter'
import { translatedText } from './language'
import { showMarkup } from './markup'
import type { Values } from './template'
import { translated } from './translations'

/**
 * A text. `text` shows exactly its value; `markup` understands tags and variables. So does the text in a template, `剩余
 * {time=1天}`: `setVar` fills it with plain text.
 */
export class Label extends Component {
  protected static override readonly tag = 'span'
  #template?: string
  #values: Values = {}
  #ownText = false

  get text(): string {
    return this.element.textContent ?? ''
  }
  set text(value: string | number) {
    const text = translated(String(value))
    this.#ownText = true
    if (this.text !== text || this.element.firstElementChild) this.element.textContent = text
  }

  /** Text with markup from tables, code or servers; never from players. */
  set markup(value: string) {
    this.#template = value
    this.#values = {}
    this.flushVars()
  }

  /** Sets one variable. It shows after `flushVars`. */
  setVar(name: string, value: string | number): this {
    this.#values[name] = value
    return this
  }

  flushVars() {
    this.#ownText = false
    showMarkup(this.element, this.#template ?? translatedText(this.element), this.#values)
  }

  /** Called after a change of language. */
  translate() {
    if (!this.#ownText && this.#template === undefined) this.flushVars()
  }

  protected override onFirstListener(type: EventType) {
    super.onFirstListener(type)
    if (type !== 'link') return
    this.element.addEventListener('click', event => {
      const link = (event.target as Element).closest('[data-link]')?.getAttribute('data-link')
      if (link) this.emit('link', { data: link })
    })
  }

  get color() {
    return this.element.style.color
  }
  /** An empty colour restores that of the style sheet. */
  set color(value: string) {
    this.element.style.color = value
  }
}
