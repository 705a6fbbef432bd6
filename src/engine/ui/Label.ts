import { Component } from './Component'
import { escapeMarkup, renderMarkup } from './markup'
import { fillTemplate, type Values } from './template'

/**
 * A text. `text` shows exactly what it is given; `markup` understands tags. The text that a package
 * gives a label may hold variables, which `setVar` fills: values go in as plain text.
 */
export class Label extends Component {
  private template = ''
  private values: Values = {}

  override onCreate() {
    this.template = this.element.textContent ?? ''
    if (this.template.includes('{')) this.flushVars()
  }

  get text() {
    return this.element.textContent ?? ''
  }
  set text(value: string | number) {
    const text = String(value)
    if (this.element.textContent !== text) this.element.textContent = text
  }

  /** Marked-up text of tables, code and servers; never what a player typed. */
  set markup(value: string) {
    this.template = value
    this.values = {}
    this.flushVars()
  }

  /** Sets one variable; it shows after `flushVars`. */
  setVar(name: string, value: string | number): this {
    this.values[name] = value
    return this
  }

  flushVars() {
    this.element.replaceChildren(renderMarkup(fillTemplate(this.template, this.values, escapeMarkup)))
  }

  get color() {
    return this.element.style.color
  }
  /** An empty colour gives back that of the style sheet. */
  set color(value: string) {
    this.element.style.color = value
  }
}
