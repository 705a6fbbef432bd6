import './progress.css'
import { ProgressGird10CompUI } from '#gen/ui/Common'

/** A bar of ten cells. */
export class ProgressGird10Comp extends ProgressGird10CompUI {
  setProgress(lit: number) {
    for (const [index, cell] of [...this.element.children].entries())
      cell.classList.toggle('lit', index < lit)
  }
}
