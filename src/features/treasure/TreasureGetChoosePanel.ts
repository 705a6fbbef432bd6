import { TreasureGetChoosePanelUI } from '#gen/ui/Treasure'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { notices } from '../../tables'
import { kindPicture } from './kinds'

const kinds = [notices.crystals, notices.plants, notices.rarities, notices.relics] as const

/** Chooses the slot of the treasure house for a find. */
export class TreasureGetChoosePanel extends PanelBase<TreasureGetChoosePanelUI> {
  static view = TreasureGetChoosePanelUI
  private type = 1
  /** Whether the find still needs a slot. */
  private isPlacing = true

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onEvent('EVENT_TREASUREARTIFACT_SET', this.onPlaced)
    this.onEvent('EVENT_TREASUREARTIFACT_REMOVE', this.showSlots)
  }

  override beforeAdd() {
    this.showPlacing(true)
    const { cfg, msg } = GData.myTreasureDataPool.newArtifactData
    if (cfg) this.baseui.nd_find.showFind({ cfg, msg: msg!.artifact ?? null })
    this.type = cfg?.treasure_type ?? this.type
    this.baseui.lbl_title.text = noticeText(kinds[this.type - 1]!)
    this.baseui.img_type.url = kindPicture(this.type)
    this.showSlots()
    this.baseui.ls_artifact1.scrollTo(0)
  }

  private onPlaced() {
    this.showPlacing(false)
    this.showSlots()
  }

  /** Shows the find above the slots until it has been placed. */
  private showPlacing(isPlacing: boolean) {
    this.isPlacing = isPlacing
    this.baseui.nd_find.visible = this.baseui.lbl_where.visible = isPlacing
  }

  private showSlots() {
    const slots = GData.myTreasureDataPool.ArtifactOwnMap.get(this.type) ?? []
    this.baseui.ls_artifact1.show(slots, (row, entry, slot) =>
      row.setInfo(this.type, slot, entry, this.isPlacing),
    )
  }

  /** The icon in a slot, from which the silver of a sale flies. */
  getListItem(slot: number) {
    return this.baseui.ls_artifact1.rows[slot]?.nd_icon
  }
}
