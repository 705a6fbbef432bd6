import type { Gem } from '#gen/proto'
import { GemLargeCompUI } from '#gen/ui/Gem'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { drawCells } from './gemCells'

/** A gem in the size of the board, also while the player is dragging it. */
export class GemLargeComp extends GemLargeCompUI {
  gem!: Gem

  /** Only the cells can be dragged: the template lets taps between them through. */
  override onCreate() {
    this.on('dragstart', () => {
      this.stopDrag()
      GEvent.dispatch('EVENT_START_DRAG', this)
    })
  }

  /** Covers gems that have no effect in the drawing. */
  setInfo(gem: Gem) {
    this.gem = gem
    const isCovered = !GData.myGemDataPool.isUseable(gem)
    drawCells(this.ls_cells, gem.shape, cell => {
      cell.cover.page = isCovered ? 1 : 0
    })
  }
}
