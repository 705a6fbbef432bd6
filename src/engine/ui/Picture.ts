import { Component } from './Component'

/** A picture by its address, `ui://Package/name`. An unknown or empty address shows nothing. */
export class Picture extends Component {
  private address = ''

  override onCreate() {
    this.url = this.element.getAttribute('src') ?? ''
  }

  get url() {
    return this.address
  }
  set url(address: string) {
    if (address === this.address) return
    this.address = address
    const [, file] = /^ui:\/\/([^/]+\/.+)$/.exec(address) ?? []
    this.element.style.backgroundImage = file
      ? `url("${new URL(`pictures/${file}.svg`, document.baseURI)}")`
      : ''
  }
}
