/*
 * Fills the servitor views from table rows, since an item has no servitor data yet. Level, look
 * and attributes are set piece by piece, and parts that need a real servitor are hidden or
 * emptied. The talent list mixes talents known from the item with places that recruiting or later
 * ranks fill.
 */
import { ShiMoTipsPanelUI } from '#gen/ui/ShiMo'
import type { ItemStaticInfo } from '../../common/itemInfo'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { ItemClazz, type Row } from '../../tables'

/** Describes a servitor that is still an item. */
export class ShiMoTipsPanel extends PanelBase<ShiMoTipsPanelUI> {
  static view = ShiMoTipsPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
  }

  override beforeAdd({ itemclazz, name, quality, cfg }: ItemStaticInfo) {
    const { nd_title, nd_desc, nd_tianfu } = this.baseui
    const isExclusive = itemclazz === ItemClazz.ZHUNSHUSHIMO
    // Two tables are possible. The cast for `attr` further down is valid just for the one that is
    // not exclusive.
    const { skin, talent } = cfg as Row<'CustomServitor'> | Row<'ExclusiveServitor'>
    nd_title.setKind(name, quality)
    nd_title.setLevel(1, 20)
    nd_title.nd_rank.c1.page = 1
    nd_title.lbl_score.text = ''
    for (const part of [nd_title.lbl_levelnext, nd_title.lbl_manji, nd_title.btn_change, nd_title.lbl_player])
      part.visible = false
    nd_title.look.setSkin(skin)
    nd_desc.setValues(isExclusive ? Array(4).fill('???') : (cfg as Row<'CustomServitor'>).attr)

    // The quality of the item serves as the key of the servitor kind.
    const kind = GData.aaa.sServitorDataPool.getLine(quality)!
    const later = GData.aaa.sServitorRankDataPool.getLine(kind.rank)!.talent
    const known = talent.length
    // With 2 initial and 3 later talents, an ordinary item gets 5 places. An exclusive one that
    // lists 1 talent gets 6, as its own talent comes on top.
    const slots = Array.from(
      { length: kind.talent + later + (isExclusive ? known : 0) },
      (_, index) => talent[index],
    )
    // For that exclusive item, index 0 is its own talent, slots 1 and 2 wait for recruiting, and
    // index 3 is slot 3, which opens at rank 3 - 2 + 1 = 2.
    nd_tianfu.ls_tianfu.show(slots, (row, id, index) => {
      // Its exclusive talents come first. Those that it gets when it is recruited are still unknown.
      if (isExclusive) row.setTipsInfo(index + 1 - known, kind.talent, id)
      else row.setTipsInfo(index + 1, known, id)
    })
  }
}
