import './progress.css'
import { type Component1UI, ProgressGridCompUI } from '#gen/ui/Common'

/** A bar of 1 to 8 cells, such as the levels until the next rank. There is one for each number of cells. */
export class ProgressGridComp extends ProgressGridCompUI {
  setMax(cells: number) {
    this.c1.page = cells
  }

  setProgress(lit: number) {
    const bar = this.getChild(`nd_${this.c1.page}`) as Component1UI | undefined
    if (bar) bar.c1.page = lit
  }
}
