/*
 * Summarises the player's runes: the equipped ones, the attributes from runes and those from
 * bonds. All of it is computed from the pool on each redraw, which runs on opening and after each
 * of the three rune events. The enter button leads on to the main rune panel and closes this one.
 */
import { FuShiPanelUI } from '#gen/ui/FuShi'
import { RuneLook } from '../../common/icons/runeStates'
import { GData } from '../../core/GData'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'

/** The equipped runes, and the attributes from all runes and bonds. */
export class FuShiPanel extends PanelBase<FuShiPanelUI> {
  static view = FuShiPanelUI

  override initView() {
    GRedPoint.show(RedPoint.MODULE_FUSHI_ENTRY, this.baseui.btn_enter.img_red)
  }

  override addListeners() {
    this.onTap(this.baseui.btn_enter, this.enter)
    this.onEvent('EVENT_FUSHI_INFO', this.redraw)
    this.onEvent('EVENT_FUSHI_EQUIPED', this.redraw)
    this.onEvent('EVENT_FUSHI_COMBOUPDATE', this.redraw)
  }

  override beforeAdd() {
    GRedPoint.check(RedPoint.MODULE_FUSHI)
    this.redraw()
  }

  private enter() {
    GView.showUI('FuShiMainPanel')
    this.removeSelf()
  }

  private redraw() {
    const pool = GData.myFuShiDataPool
    const { c1, nd_fushi, ls_fushi, ls_attr, ls_attrall } = this.baseui
    // Keeps the slot order, with null for an empty slot: ids 5, 0, 0, 0 give one rune and three
    // nulls.
    const worn = pool.equipedRune.map(id => pool.getFuShiInfoById(id) ?? null)
    c1.page = worn.some(rune => rune) ? 1 : 0
    nd_fushi.setJiHuStatus(RuneLook.OWNED)
    // The single large place shows slot 0, and stays without a rune if that slot is empty, even
    // when others are filled.
    nd_fushi.setInfo(worn[0] ?? null)
    ls_fushi.show(worn, (icon, rune) => {
      icon.setJiHuStatus(RuneLook.OWNED)
      icon.showName(true)
      icon.setInfo(rune)
    })
    // Counts every rune the player owns, equipped or not.
    ls_attr.show(pool.getAttrs(), (row, attribute) => row.setInfo(attribute))
    const bonds = pool.getBondAttrs()
    ls_attrall.show(bonds, (row, attribute) => row.setInfo(attribute))
    // Without an active bond there are no attributes to list, so the whole block is hidden.
    this.baseui.nd_bonds.visible = bonds.length > 0
  }
}
