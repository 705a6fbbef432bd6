import { Component } from './Component'
import { pictureSource } from './pictures'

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
    const source = /^(data|blob):/.test(address) ? address : pictureSource(address)
    if (typeof source === 'string') this.#show(source)
    else source.then(found => address === this.#address && this.#show(found))
  }

  #show(source: string) {
    this.element.style.backgroundImage = source && `url("${source}")`
  }
}
