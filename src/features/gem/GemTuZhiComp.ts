/*
 * Fills one tile of the drawing list. The row stays on the tile, because `GemTuZhiPanel` reads it
 * from there after a tap.
 */
import { GemTuZhiCompUI } from '#gen/ui/Gem'
import { CommonFunction } from '../../common/CommonFunction'
import { ItemClazz, type Row } from '../../tables'

/** A drawing that the player has. */
export class GemTuZhiComp extends GemTuZhiCompUI {
  drawing!: Row<'GemDrawing'>

  setInfo(drawing: Row<'GemDrawing'>, isInUse: boolean, isSelected: boolean) {
    this.drawing = drawing
    // The icon is filled from an item, so the drawing's id is wrapped in one.
    const item = { itemclazz: ItemClazz.GEM_TUZHI, itemid: drawing.id, count: 0 }
    this.nd_gem.setInfo(item, undefined, false, false)
    this.lbl_name.text = drawing.name
    this.lbl_name.color = CommonFunction.getQualityColor(drawing.quality)
    this.c1.page = isInUse ? 1 : 0
    this.c2.page = isSelected ? 1 : 0
  }
}
