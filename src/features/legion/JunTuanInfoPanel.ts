/*
 * Shows one legion by id, and lets the owner of another legion propose a merge. On opening it
 * draws what the pool holds and then requests fresh data, whose event draws it again. The pool
 * keeps a single viewed legion, so each refresh compares that legion's id with the panel's own.
 */
import type { RespErr } from '#gen/proto'
import { JunTuanInfoPanelUI } from '#gen/ui/JunTuan'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import { notices } from '../../tables'
import { JunTuanProxy } from './JunTuanProxy'
import { JunTuanPos } from './MyJunTuanDataPool'
import { shownNotice } from './shownNotice'

/** A legion with its members. */
export class JunTuanInfoPanel extends PanelBase<JunTuanInfoPanelUI> {
  static view = JunTuanInfoPanelUI
  private id = 0

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_hebing, this.merge)
    this.onEvent('EVENT_JUNTUAN_INFO', this.refresh)
    this.onEvent('EVENT_JUNTUAN_MYINFO', this.refresh)
    // The legion has been dismissed in the meantime.
    this.onEvent('EVENT_REFUSED', (_, { route }: RespErr) => route === 'ReqLegionInfo' && this.removeSelf())
  }

  override beforeAdd(id: number) {
    // Set before `refresh`, which would otherwise compare the pool with the legion of the previous
    // opening.
    this.id = id
    this.refresh()
    JunTuanProxy.reqLegionInfo(id)
  }

  /** Stays empty until the answer arrives, so that the previous legion doesn't show. */
  private refresh() {
    const { curJunTuanInfo, myLegionId, myPosition } = GData.myJunTuanDataPool
    const info = curJunTuanInfo?.legion?.legion_id === this.id ? curJunTuanInfo : undefined
    const ui = this.baseui
    ui.nd_info.visible = !!info
    // Hidden for the player's own legion, which can't merge with itself, and for anyone but an
    // owner.
    ui.btn_hebing.visible = !!info && myPosition === JunTuanPos.OWNER && myLegionId !== this.id
    ui.ls_member.show(info?.members ?? [], (row, member) => row.setInfo(member))
    if (!info) return
    const { name, level, member_number, notice, weekly_score } = info.legion!
    ui.lbl_name.text = name
    ui.lbl_level.setVar('value', level).flushVars()
    // The answer has only the present number of members; the maximum comes from the table row for
    // the legion's level.
    const { member } = GData.aaa.sLegionDataPool.getLine(level)!
    ui.lbl_count.setVar('value', member_number).setVar('max', member).flushVars()
    ui.lbl_notice.text = shownNotice(notice)
    ui.lbl_num.text = String(weekly_score)
  }

  private merge() {
    GFun.ask(noticeText(notices.mergeQuestion), async () => {
      // The notice confirms only that the proposal was accepted for sending on to the other
      // legion; without a truthy answer it doesn't appear.
      if (await JunTuanProxy.reqLegionMerge(this.id)) GFun.showMessageNotice(notices.mergeAsked)
    })
  }
}
