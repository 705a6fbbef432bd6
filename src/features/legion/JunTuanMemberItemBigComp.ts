/*
 * Fills one row of the list of the player's own legion and passes a tap on its more button to the
 * callback received with the last `setInfo`.
 */
import type { LegionMember } from '#gen/proto'
import { JunTuanMemberItemBigCompUI } from '#gen/ui/JunTuan'
import { GData } from '../../core/GData'
import { JunTuanPosName } from './MyJunTuanDataPool'

/** A member of the player's legion. */
export class JunTuanMemberItemBigComp extends JunTuanMemberItemBigCompUI {
  declare data: LegionMember
  private openMenu?: (row: this) => void

  /**
   * The handler is attached once and looks up `openMenu` at the tap, so a row can be refilled for
   * another member without a new listener.
   */
  override onCreate() {
    this.btn_more.on('tap', () => this.openMenu?.(this))
  }

  setInfo(data: LegionMember, openMenu: (row: JunTuanMemberItemBigComp) => void) {
    this.data = data
    this.openMenu = openMenu
    const { member, position, daily_score } = data
    this.c1.page = member!.uid === GData.myUserInfoPool.uid ? 1 : 0
    this.nd_head.setInfo(member!)
    this.lbl_name.text = member!.name
    this.lbl_jobtitle.setVar('value', JunTuanPosName[position]!).flushVars()
    this.lbl_level.text = String(member!.level)
    this.lbl_score.text = String(daily_score)
  }
}
