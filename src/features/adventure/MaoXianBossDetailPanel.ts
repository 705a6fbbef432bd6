/*
 * Gets the row of a battle, looks up its monster and fills one list row per attribute.
 */
import { MaoXianBossDetailPanelUI } from '#gen/ui/MaoXian'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import type { Row } from '../../tables'

/** Lists the attributes of an enemy. */
export class MaoXianBossDetailPanel extends PanelBase<MaoXianBossDetailPanelUI> {
  static view = MaoXianBossDetailPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
  }

  override beforeAdd({ monsterid }: Row<'BattleId'>) {
    // A battle whose monster has no row or no attributes gives an empty list, not an error.
    const attributes = GData.aaa.sMonsterDataPool.getLine(monsterid)?.attr ?? []
    this.baseui.ls_item.show(attributes, (row, attribute) => row.setInfo(attribute))
  }
}
