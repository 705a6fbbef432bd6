import { Component } from './Component'
import { Label } from './Label'
import { forgetPackageText } from './language'
import { Picture } from './Picture'
import { translated } from './translations'

/** A component with a title and an icon, if its template has children of these names. */
export class Button extends Component {
  protected static override readonly tag = 'button'
  constructor(element?: HTMLElement) {
    super(element)
    if (this.element.hasAttribute('toggle')) this.toggle = true
  }

  /** With `toggle`, a tap flips `selected`, as on a check box. */
  set toggle(value: boolean) {
    if (value) this.on('tap', this.#turnOver, this)
    else this.off('tap', this.#turnOver, this)
  }

  #turnOver() {
    this.selected = !this.selected
    this.emit('change')
  }

  /** The element that shows the title: a child `title`, else the text in the template, else the whole button. */
  get #caption(): Element {
    return this.element.querySelector(':scope > [data-text]') ?? this.element
  }

  get title(): string {
    const label = this.getChild('title')
    return (label instanceof Label ? label.text : this.#caption.textContent) ?? ''
  }
  set title(text: string) {
    const label = this.getChild('title')
    if (label instanceof Label) {
      label.text = text
    } else {
      const caption = this.#caption
      caption.textContent = translated(text)
      forgetPackageText(caption)
    }
  }

  get icon() {
    const child = this.getChild('icon')
    return child instanceof Picture ? child.url : ''
  }
  set icon(address: string) {
    const child = this.getChild('icon')
    if (child instanceof Picture) child.url = address
  }

  get selected() {
    return this.element.classList.contains('selected')
  }
  /** Setting it by code raises no `change`. */
  set selected(value: boolean) {
    this.element.classList.toggle('selected', value)
  }
}
