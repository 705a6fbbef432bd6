import { stageElement } from '../stage'
import type { Button } from './Button'
import { Component } from './Component'
import { Label } from './Label'
import { List } from './List'

/**
 * Selects one of a few texts. The template names the popup, `popup="combobox1_popup"`, whose child `list` has buttons
 * as rows. Only the player raises `change`. He raises `reselect` by tapping the entry that is already chosen, which
 * confirms a proposal of the game.
 */
export class ComboBox extends Component {
  static #opened?: ComboBox
  #texts: readonly string[] = []
  #chosen = -1
  #popup?: Component
  /** Rows in the popup before it scrolls. */
  visibleRows = 10
  /** Entries that can't be chosen yet are grey. The owner decides what a tap on one does. */
  isOpen = (_index: number) => true

  constructor(element?: HTMLElement) {
    super(element)
    this.on('tap', this.#open, this)
  }

  get items() {
    return this.#texts
  }
  set items(texts: readonly string[]) {
    this.#texts = texts
    this.#showChoice()
  }

  /** Index of the chosen text, -1 for none. */
  get index() {
    return this.#chosen
  }
  set index(index: number) {
    this.#chosen = index
    this.#showChoice()
  }

  #showChoice() {
    const title = this.getChild('title')
    if (title instanceof Label) title.text = this.#texts[this.#chosen] ?? ''
  }

  /** Closes the open popup if its box lies in that element. */
  static closeIn(element: HTMLElement) {
    if (ComboBox.#opened && element.contains(ComboBox.#opened.element)) ComboBox.#opened.#close()
  }

  #open() {
    if (this.#popup?.element.isConnected) return this.#close()
    ComboBox.#opened = this
    this.#popup ??= this.#makePopup()
    const popup = this.#popup
    stageElement()!.append(popup.element)
    const list = popup.getChild('list') as List<Button>
    list.show(this.#texts, (row, text, index) => {
      row.title = text
      row.selected = index === this.#chosen
      row.grayed = !this.isOpen(index)
    })
    popup.element.style.minWidth = `${this.width}px`
    list.element.style.maxHeight = `${this.visibleRows * (list.rows[0]?.height ?? 0)}px`
    const below = this.toStage(0, this.height)
    const above = this.toStage().y - popup.height
    const fits = below.y + popup.height <= stageElement()!.offsetHeight
    popup.setPosition(below.x, fits || above < 0 ? below.y : above)
    addEventListener('pointerdown', this.#closeBeside, true)
  }

  #makePopup() {
    const popup = List.createRow(this.element.getAttribute('popup')!)
    popup.element.classList.add('free')
    const list = popup.getChild('list') as List<Button>
    list.on('item', ({ data }) => {
      this.#close()
      const index = list.rows.indexOf(data)
      if (index === this.#chosen) return this.emit('reselect')
      this.index = index
      this.emit('change')
    })
    return popup
  }

  readonly #closeBeside = (event: Event) => {
    const target = event.target as Node
    if (!this.#popup!.element.contains(target) && !this.element.contains(target)) this.#close()
  }

  #close() {
    removeEventListener('pointerdown', this.#closeBeside, true)
    this.#popup?.removeFromParent()
    if (ComboBox.#opened === this) ComboBox.#opened = undefined
  }

  protected override tearDown() {
    super.tearDown()
    this.#close()
    this.#popup?.dispose()
  }
}
