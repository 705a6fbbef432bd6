import './progress.css'
import { ProgressGridCompUI } from '#gen/ui/Common'
import { lightCells } from './cells'

/** A bar with any number of cells, such as the levels until the next rank. */
export class ProgressGridComp extends ProgressGridCompUI {
  /** Minimum 1. */
  setMax(cells: number) {
    const made = Array.from({ length: Math.max(1, cells) }, () => document.createElement('b'))
    this.element.replaceChildren(...made)
  }

  setProgress(lit: number) {
    lightCells(this, lit)
  }
}
