import { Component } from './Component'
import type { EventType } from './Emitter'
import { translated } from './translations'

/** A text input. Its limits are in the template: `<input maxlength="7" placeholder="…">`. */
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
      // An input method uses Enter while a word is composed. Safari has ended the composition by then, but marks the
      // key with code 229.
      if (key === 'Enter' && !isComposing && keyCode !== 229) this.emit('submit')
    })
  }
}
