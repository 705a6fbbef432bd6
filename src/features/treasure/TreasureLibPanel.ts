import { TreasureLibPanelUI } from '#gen/ui/Treasure'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'

/** The treasure house: a page for its level, and one for each type of artifact. */
export class TreasureLibPanel extends PanelBase<TreasureLibPanelUI> {
  static view = TreasureLibPanelUI

  override addListeners() {
    const { btn_close, c1, nd_liblevel } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onChange(c1, this.showKind)
    this.onEvent('EVENT_TREASUREARTIFACT_SET', this.showSlots)
    this.onEvent('EVENT_TREASUREARTIFACT_REMOVE', this.showSlots)
    this.onEvent('EVENT_TREASURELIB_REFRESH', () => {
      nd_liblevel.setInfo()
      this.showSlots()
    })
    this.onEvent('EVENT_ROLE_RES_UPDATE', () => nd_liblevel.levelUp.showCost())
  }

  /** The hunt screen passes `tab`, and links from an item's sources pass `page`. */
  override beforeAdd(tab?: number | null, page = 0) {
    this.baseui.c1.page = tab ?? page
    this.baseui.nd_liblevel.setInfo()
    this.showKind()
  }

  override onRemoved() {
    this.baseui.nd_liblevel.levelUp.rest()
  }

  /** The slots for the visible type of artifact. Page 1 shows type 1. */
  private get slots() {
    return GData.myTreasureDataPool.ArtifactOwnMap.get(this.baseui.c1.page) ?? []
  }

  private showKind() {
    this.showSlots()
    this.baseui.ls_artifact.scrollTo(0)
  }

  private showSlots() {
    const type = this.baseui.c1.page
    this.baseui.ls_artifact.show(this.slots, (row, entry, slot) => row.setInfo(type, slot, entry))
  }

  /** The icon in a slot, from which the silver of a sale flies. */
  getListItem(slot: number) {
    return this.baseui.ls_artifact.rows[slot]?.nd_icon
  }
}
