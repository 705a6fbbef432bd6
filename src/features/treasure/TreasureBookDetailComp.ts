/*
 * Shows one handbook set with its artifacts, its bonus attributes and a page for its state.
 * `setInfo` keeps the id of the set, and the button's listener reads it at tap time, so the one
 * listener from `onCreate` still fits after the row is given another set.
 */
import { TreasureBookDetailCompUI } from '#gen/ui/Treasure'
import { GData } from '../../core/GData'
import type { Row } from '../../tables'
import { TreasureProxy } from './TreasureProxy'

enum Page {
  COMPLETE,
  ACTIVE,
  INCOMPLETE,
}

/** A set of artifacts, with the attributes that it gives the hero. */
export class TreasureBookDetailComp extends TreasureBookDetailCompUI {
  private set = 0

  override onCreate() {
    this.btn_active.on('tap', () => TreasureProxy.reqTreasureBookActive(this.set))
  }

  setInfo(row: Row<'TreasureHandbook'>) {
    this.set = row.id
    const { active, complete, infoList } = GData.myTreasureDataPool.isBookActive(row)
    this.lbl_team.setVar('value', row.name).flushVars()
    this.img_bd.url = `ui://Treasure/img_gailv${row.quality}`
    this.ls_treasure.show(infoList, (icon, entry, index) =>
      icon.setBookInfo(index, entry, false, false, true),
    )
    this.ls_attr.show(row.treasure_attr, (line, attribute) => line.setBonus(attribute))
    // Active is tested first, so a set that is both complete and active shows as active.
    this.c1.page = active ? Page.ACTIVE : complete ? Page.COMPLETE : Page.INCOMPLETE
  }
}
