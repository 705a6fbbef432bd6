import { Component } from './Component'

/** A picture by its address, `ui://Package/name`. An unknown or empty address shows nothing. */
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
    const file = /^ui:\/\/([^/]+\/.+)$/.exec(address)?.[1]
    const source = file ? new URL(`pictures/${file}.svg`, document.baseURI).href : address
    this.element.style.backgroundImage = /^(https?|data|blob|file):/.test(source) ? `url("${source}")` : ''
  }
}
