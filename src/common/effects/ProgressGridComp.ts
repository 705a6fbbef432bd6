import './progress.css'
import { ProgressGridCompUI } from '#gen/ui/Common'

/** A bar of cells, such as the levels until the next rank. Some bars have their cells from the start. */
export class ProgressGridComp extends ProgressGridCompUI {
  setMax(cells: number) {
    const { element } = this
    element.replaceChildren(...Array.from({ length: Math.max(cells, 1) }, () => document.createElement('b')))
  }

  setProgress(lit: number) {
    for (const [index, cell] of [...this.element.children].entries())
      cell.classList.toggle('lit', index < lit)
  }
}
