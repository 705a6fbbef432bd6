/*
 * Draws the trophy places from the pool, and again after each setInfo, selection or change of the
 * player's resources. The selection lives only in `selected`, and setInfo clears it.
 */
import { WujinBootyCompUI } from '#gen/ui/Wujin'
import { ResInfoShowMode } from '../../common/icons/ResInfoCost'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GView } from '../../core/GView'
import { ResType } from '../../tables'
import { SLOTNUM } from './MyWujinDataPool'

/**
 * The list shows indexes instead of trophies, so that empty and locked places get an icon too.
 */
const places = Array.from({ length: SLOTNUM }, (_, place) => place)

/**
 * The player's trophies in their places. A tap selects a place where `selectable` is set; otherwise it offers to unlock
 * a locked one.
 */
export class WujinBootyComp extends WujinBootyCompUI {
  private selectable = false
  /** Index of the selected place, -1 for none. */
  selected = -1

  override onCreate() {
    this.nd_res.setShowMode(ResInfoShowMode.SHOW_NUM)
    this.btn_detail.on('tap', () => GView.showUI('WujinPlayerInfoPanel'))
    this.ls_item.on('item', ({ data }) => this.onPlace(this.ls_item.rows.indexOf(data)))
    GEvent.on('EVENT_ROLE_RES_UPDATE', this, this.refresh, true)
  }

  override onDispose() {
    // Without this, the event would go on calling refresh on a disposed component.
    GEvent.off('EVENT_ROLE_RES_UPDATE', this, this.refresh)
  }

  setInfo(selectable = false) {
    this.selectable = selectable
    this.selected = -1
    this.refresh()
  }

  private refresh() {
    const pool = GData.myWujinDataPool
    this.nd_res.setInfo(GData.myUserInfoPool.getRes(ResType.WUJINZHIXI))
    this.ls_item.show(places, (icon, place) => {
      const held = pool.selectedTrophy[place]
      const isSelected = this.selectable && place === this.selected
      // unlockedSlot is an index, not a count: at 2, places 0 to 2 are open and 3 to 7 locked.
      // While places are selectable, only the selected one has a tip.
      icon.setInfo(held && pool.getTrophyDetialData(held.id), {
        isLocked: place > pool.unlockedSlot,
        isSelected,
        hasTip: !this.selectable || isSelected,
      })
    })
  }

  private onPlace(place: number) {
    if (this.selectable) {
      this.selected = place
      this.refresh()
    } else if (place > GData.myWujinDataPool.unlockedSlot) GView.showUI('WujinBuyPanel', { param: 0 })
  }
}
