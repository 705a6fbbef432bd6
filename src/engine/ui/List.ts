import { Component } from './Component'

export type Renderer<Row extends Component> = (index: number, row: Row) => void

/** Rows of one component. Setting the count fills every row at once, also when the count is the same. */
export class List<Row extends Component = Component> extends Component {
  /** Makes a component by its address; the packages hand it in. */
  static createRow: (url: string) => Component
  /** Address of the component that a row is. */
  item = ''
  renderer?: Renderer<Row>
  readonly rows: Row[] = []

  override onCreate() {
    this.item = this.element.getAttribute('item') ?? ''
    this.on('tap', event => {
      let row = event.target
      while (row && row.parent !== this) row = row.parent
      if (row) this.emit('item', { ...event, data: row })
    })
  }

  get count() {
    return this.rows.length
  }
  set count(count: number) {
    for (const row of this.rows.splice(count)) row.dispose()
    while (this.rows.length < count) this.rows.push(this.addChild(List.createRow(this.item) as Row))
    this.rows.forEach((row, index) => {
      this.renderer?.(index, row)
    })
  }
}
