import { Component } from './Component'
import type { EventType } from './Emitter'
import { translated } from './translations'

/** A text that the player types. Its limits stand in the package: `<input maxlength="7" placeholder="…">`. */
export class TextInput extends Component {
  protected static override readonly tag = 'input'
  declare readonly element: HTMLInputElement | HTMLTextAreaElement

  get text() {
    return this.element.value
  }
  set text(value: string) {
    this.element.value = value
  }

  get prompt() {
    return this.element.placeholder
  }
  set prompt(value: string) {
    this.element.placeholder = translated(value)
  }

  protected override onFirstListener(type: EventType) {
    super.onFirstListener(type)
    if (type === 'input' || type === 'change') this.element.addEventListener(type, () => this.emit(type))
    if (type !== 'submit') return
    this.element.addEventListener('keydown', event => {
      const { key, keyCode, isComposing } = event as KeyboardEvent
      // An input method takes Enter for itself while a word is being composed. Safari calls the word done by then,
      // but tells by the code that the key was not for the page.
      if (key === 'Enter' && !isComposing && keyCode !== 229) this.emit('submit')
    })
  }
}
