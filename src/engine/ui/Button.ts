import { Component } from './Component'
import { Label } from './Label'
import { Picture } from './Picture'

/** A component with a title and an icon, where its package gives it children of these names. */
export class Button extends Component {
  /** A tap on a toggle turns `selected` over. */
  toggle = false

  override onCreate() {
    this.toggle ||= this.element.hasAttribute('toggle')
    this.on('tap', this.onToggle, this)
  }

  private onToggle() {
    if (!this.toggle) return
    this.selected = !this.selected
    this.emit('change')
  }

  private get titleLabel() {
    const child = this.getChild('title')
    return child instanceof Label ? child : undefined
  }
  get title() {
    return (this.titleLabel?.text ?? this.element.textContent ?? '') as string
  }
  set title(text: string) {
    if (this.titleLabel) this.titleLabel.text = text
    else this.element.textContent = text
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
  /** Set by code, it raises no `change`. */
  set selected(value: boolean) {
    this.element.classList.toggle('selected', value)
  }
}
