import { Component } from './Component'
import { drawingOf } from './pictures'

/**
 * A picture by its address, `ui://Package/name`. An unknown or empty address shows nothing. The SVG is inlined in the
 * page, which costs a quarter of a background image.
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
  /** Also takes `data:` and `blob:` addresses. */
  set url(address: string) {
    if (address === this.#address) return
    this.#address = address
    const isMade = /^(data|blob):/.test(address)
    this.element.style.backgroundImage = isMade ? `url("${address}")` : ''
    const drawing = isMade ? document.createDocumentFragment() : drawingOf(address)
    // Remove the old picture at once, as loading may take long.
    this.element.replaceChildren(...(drawing instanceof Promise ? [] : [drawing]))
    if (drawing instanceof Promise)
      drawing.then(found => address === this.#address && this.element.replaceChildren(found))
  }
}
