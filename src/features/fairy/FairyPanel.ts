/*
 * Shows the fairy beside the hero with her rank, level and sorted attributes, and next to that the
 * summed attributes of the active teams. The panel keeps no data of its own: `refresh` reads the
 * fairy pool when the panel opens and again after either fairy event. The button leads to the main
 * fairy panel and closes this one.
 */
import { FairyPanelUI } from '#gen/ui/Fairy'
import { CommonFunction } from '../../common/CommonFunction'
import { sortedAttributes } from '../../common/tips/rows/showAttribute'
import { GData } from '../../core/GData'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { fairyAttributes, fairyGrade } from '../../tables'

const nobody = 'ui://Common/icon_jingling3'

/** The fairy beside the hero, and the attributes that the teams of the handbook add. */
export class FairyPanel extends PanelBase<FairyPanelUI> {
  static view = FairyPanelUI

  override initView() {
    GRedPoint.show(RedPoint.MODULE_FAIRY_ENTRY, this.baseui.btn_enter.img_red)
    GRedPoint.check(RedPoint.MODULE_FAIRY_ENTRY)
  }

  override addListeners() {
    this.onTap(this.baseui.btn_enter, this.enter)
    // The hub can dispatch both events for one message, so `refresh` may run twice in a row. That
    // does no harm, as it only reads the pool.
    this.onEvent('EVENT_FAIRY_GET', this.refresh)
    this.onEvent('EVENT_FAIRY_CURFRESH', this.refresh)
  }

  override beforeAdd() {
    this.refresh()
  }

  private enter() {
    GView.showUI('FairyMainPanel')
    this.removeSelf()
  }

  private refresh() {
    const { c1, c2, nd_fairyicon, lbl_fairy, lbl_level, ls_fairyattr, ls_fairybook } = this.baseui
    const { fairyCurinfo: fairy, fairyActiveTeam, teamAttrs } = GData.myFairyDataPool
    c2.page = fairyActiveTeam.length ? 0 : 1
    // Filled before the early return below, because teams can be active while no fairy stands
    // beside the hero.
    ls_fairybook.show(teamAttrs, (row, attribute) => row.setInfo(attribute))

    c1.page = fairy.msg ? 0 : 1
    if (!fairy.msg) {
      nd_fairyicon.setInfo(0, null, false)
      nd_fairyicon.img_fairy.url = nobody
      lbl_fairy.setVar('value', '暂无').flushVars()
      lbl_fairy.color = ''
      return
    }
    const { cfg, msg } = fairy
    nd_fairyicon.setIcon(cfg)
    lbl_fairy.setVar('value', cfg.name).flushVars()
    lbl_fairy.color = CommonFunction.getQualityColor(cfg.quality)
    lbl_level.setVar('rank', msg.rank).setVar('level', fairyGrade(msg)).flushVars()
    const attributes = sortedAttributes(fairyAttributes(cfg, msg))
    ls_fairyattr.show(attributes, (row, attribute) => row.setInfo(attribute))
  }
}
