import type { Gem } from '#gen/proto'
import { GemSmallCompUI } from '#gen/ui/Gem'
import { GData } from '../../core/GData'
import { drawCells } from './gemCells'

/** Size of a cell in design pixels. */
const step = 28

/** A gem in the size of the bag, centred in its tile. */
export class GemSmallComp extends GemSmallCompUI {
  setInfo(gem: Gem) {
    const { site_x = 0, site_y = 0 } = GData.aaa.sGemDataPool.getLine(gem.conf_id) ?? {}
    this.ls_cells.element.style.translate = `${step * site_x}px ${step * site_y}px`
    drawCells(this.ls_cells, gem.shape)
  }
}
