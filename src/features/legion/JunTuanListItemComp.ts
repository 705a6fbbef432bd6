/*
 * Draws a legion in the list, either for joining or for browsing, and handles its buttons. The
 * handlers read `data` at the tap, so they act on the legion that `setInfo` stored last.
 */
import type { Legion } from '#gen/proto'
import { JunTuanListItemCompUI } from '#gen/ui/JunTuan'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GServer } from '../../core/GServer'
import { GView } from '../../core/GView'
import { notices } from '../../tables'
import { JunTuanProxy } from './JunTuanProxy'

/**
 * The values double as controller pages and are sent with list requests, so their order matters.
 */
export enum ListMode {
  JOIN,
  BROWSE,
}

/**
 * The page of `c1` for a legion already asked, next to 0 and 1 from `ListMode`.
 */
const applied = 2

/** A legion in the list. */
export class JunTuanListItemComp extends JunTuanListItemCompUI {
  declare data: Legion

  override onCreate() {
    this.btn_shenqing.on('tap', this.apply, this)
    this.btn_chakan.on('tap', () => GView.showUI('JunTuanInfoPanel', { param: this.data.legion_id }))
  }

  setInfo(legion: Legion, mode: ListMode) {
    this.data = legion
    const isJoining = mode === ListMode.JOIN
    this.c1.page = isJoining && legion.join_reqing ? applied : mode
    this.c2.page = mode
    this.lbl_name.text = legion.name
    // Shows the level needed to join, or the legion's own level when browsing.
    this.lbl_level.setVar('value', isJoining ? legion.required_join_level : legion.level).flushVars()
    const { member } = GData.aaa.sLegionDataPool.getLine(legion.level)!
    this.lbl_count.setVar('value', legion.member_number).setVar('max', member).flushVars()
    this.lbl_score.text = String(legion.weekly_score)
  }

  private apply() {
    const { myJunTuanInfo } = GData.myJunTuanDataPool
    if (GServer.getCountDown(myJunTuanInfo?.quit_cooldown_time ?? 0) > 0)
      GFun.showMessageNotice(notices.legionRest)
    else JunTuanProxy.reqLegionJoin(this.data.legion_id)
  }
}
