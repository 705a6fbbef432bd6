import type { Gem } from '#gen/proto'
import { GemLargeCompUI } from '#gen/ui/Gem'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { drawCells } from './gemCells'

/** A gem as large as it lies on the board, or under the finger. */
export class GemLargeComp extends GemLargeCompUI {
  gem!: Gem

  /** Only its cells can be taken hold of, not the gaps between them. */
  override onCreate() {
    this.on('dragstart', () => {
      this.stopDrag()
      GEvent.dispatch('EVENT_START_DRAG', this)
    })
  }

  /** Gems that count for nothing in the drawing are covered. */
  setInfo(gem: Gem) {
    this.gem = gem
    const isCovered = !GData.myGemDataPool.isUseable(gem)
    drawCells(this.ls_cells, gem.shape, cell => {
      cell.cover.page = isCovered ? 1 : 0
    })
  }
}
