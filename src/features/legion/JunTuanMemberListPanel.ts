/*
 * Lists the members and opens one shared menu beside the row whose button was tapped. Opening the
 * window empties the list and sends a request; the answer is stored in the data pool first, and
 * the event that follows makes `refresh` fill the rows from there.
 */
import { JunTuanMemberListPanelUI, JunTuanMemberOptCompUI } from '#gen/ui/JunTuan'
import { GData } from '../../core/GData'
import type { JunTuanMemberItemBigComp } from './JunTuanMemberItemBigComp'
import { JunTuanProxy } from './JunTuanProxy'
import { LegionPanel } from './LegionPanel'

/** The members of the player's legion, with a menu for each. */
export class JunTuanMemberListPanel extends LegionPanel<JunTuanMemberListPanelUI> {
  static view = JunTuanMemberListPanelUI
  private readonly menu = JunTuanMemberOptCompUI.create()

  override addListeners() {
    super.addListeners()
    const { btn_close, ls_member } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.listen(ls_member, 'down', () => this.menu.removeFromParent())
    this.onEvent('EVENT_JUNTUAN_MEMBERS', this.refresh)
    // Something in the legion has changed, perhaps through another member.
    this.onEvent('EVENT_JUNTUAN_MYINFO', () => GData.myJunTuanDataPool.isJoinJunTuan && this.ask())
  }

  override beforeAdd() {
    // Without this, the rows of the last opening would stay until the answer arrives.
    this.baseui.ls_member.count = 0
    this.ask()
  }

  private ask() {
    JunTuanProxy.reqLegionMembers()
  }

  private refresh() {
    // The rows are about to be refilled, so an open menu could end up beside a different member
    // than the one it acts on.
    this.menu.removeFromParent()
    const { members } = GData.myJunTuanDataPool.junTuanMembers!
    this.noteRows(this.baseui.ls_member, members, ({ member }) => member!.uid)
    this.baseui.ls_member.show(members, (row, member) => row.setInfo(member, this.openMenu))
  }

  private readonly openMenu = (row: JunTuanMemberItemBigComp) => {
    this.baseui.addChild(this.menu)
    this.menu.setInfo(row.data)
    const { x, y } = row.btn_more.pointIn(this.baseui)
    // Keeps the menu 20 above the lower edge: with a panel height of 600 and a menu height of 200,
    // a button at 500 puts the menu at 380, while one at 100 leaves it at 100.
    const top = Math.min(y, this.baseui.height - this.menu.height - 20)
    this.menu.setPosition(x - this.menu.width - 10, top)
  }

  override onRemoved() {
    this.menu.removeFromParent()
  }
}
