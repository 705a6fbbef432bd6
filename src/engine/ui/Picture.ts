import { Component } from './Component'
import { drawingOf } from './pictures'

/**
 * A picture by its address, `ui://Package/name`. An unknown or empty address shows nothing. The drawing
 * stands in the page itself: that costs a quarter of the same as a background.
 */
export class Picture extends Component {
  protected static override readonly tag = 'i'
  #address = ''

  constructor(element?: HTMLElement) {
    super(element)
    this.url = this.element.getAttribute('src') ?? ''
  }

  get url() {
    return this.#address
  }
  /** Takes what the page itself made, too: `data:` and `blob:`. */
  set url(address: string) {
    if (address === this.#address) return
    this.#address = address
    const isMade = /^(data|blob):/.test(address)
    this.element.style.backgroundImage = isMade ? `url("${address}")` : ''
    const drawing = isMade ? document.createDocumentFragment() : drawingOf(address)
    // Until it comes, which may be long after, nothing shows what was here before.
    this.element.replaceChildren(...(drawing instanceof Promise ? [] : [drawing]))
    if (drawing instanceof Promise)
      drawing.then(found => address === this.#address && this.element.replaceChildren(found))
  }
}
