import './progress.css'
import { ProgressGird10CompUI } from '#gen/ui/Common'
import { lightCells } from './cells'

/** A bar of ten cells. */
export class ProgressGird10Comp extends ProgressGird10CompUI {
  setProgress(lit: number) {
    lightCells(this, lit)
  }
}
