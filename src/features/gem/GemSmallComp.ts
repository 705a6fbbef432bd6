import type { Gem } from '#gen/proto'
import { GemSmallCompUI } from '#gen/ui/Gem'
import { GData } from '../../core/GData'
import { drawCells } from './gemCells'

/** Size of a cell. */
const step = 28

/** A gem as small as the bag shows it, in the middle of its place. */
export class GemSmallComp extends GemSmallCompUI {
  setInfo(gem: Gem) {
    const { site_x = 0, site_y = 0 } = GData.aaa.sGemDataPool.getLine(gem.conf_id) ?? {}
    this.ls_cells.element.style.translate = `${step * site_x}px ${step * site_y}px`
    drawCells(this.ls_cells, gem.shape)
  }
}
