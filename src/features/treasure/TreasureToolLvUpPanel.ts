/*
 * Shows one tool under three tabs and passes its number to the component of the visible tab. Tool
 * and resource events redraw the header and then the tab, while a task event or a change of tab
 * redraws the tab alone. The level component asks for the rank tab through an event, so it needs
 * no reference to this panel.
 */
import { TreasureToolLvUpPanelUI } from '#gen/ui/Treasure'
import { framePicture } from '../../common/icons/pictures'
import { ResInfoShowMode } from '../../common/icons/ResInfoCost'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { ResType } from '../../tables'

/**
 * The values are the page numbers of `c1`, so their order must match the tabs.
 */
enum Page {
  LEVEL,
  REFORGE,
  RANK,
}

/** One of the four tools, with tabs for its levels, reforging and ranks. */
export class TreasureToolLvUpPanel extends PanelBase<TreasureToolLvUpPanelUI> {
  static view = TreasureToolLvUpPanelUI
  private tool = 1

  override initView() {
    this.baseui.nd_res0.setShowMode(ResInfoShowMode.SHOW_NUM)
    this.baseui.nd_res1.setShowMode(ResInfoShowMode.SHOW_NUM)
  }

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onChange(this.baseui.c1, this.showPage)
    this.onEvent('EVENT_TREASURETOOL_GET', this.showTool)
    this.onEvent('EVENT_ROLE_RES_UPDATE', this.showTool)
    this.onEvent('EVENT_TASK_UPDATE', this.showPage)
    this.onEvent('EVENT_TREASURETOOL_GOTOBREAK', () => {
      this.baseui.c1.page = Page.RANK
    })
  }

  /** Always opens the first tab. */
  override beforeAdd(tool = 1) {
    this.tool = tool
    // Set before showTool, which ends by filling whichever tab is visible.
    this.baseui.c1.page = Page.LEVEL
    this.showTool()
  }

  private showTool() {
    const pool = GData.myTreasureDataPool
    const { rank, level } = pool.ToolList[this.tool - 1]!
    const row = pool.getToolCfgByTypeIdAndRank(this.tool, rank)
    const ui = this.baseui
    const user = GData.myUserInfoPool
    ui.nd_res0.setInfo(user.getRes(ResType.SILVERCOIN))
    ui.nd_res1.setInfo(user.getRes(ResType.TREASURECOIN))
    // The resource counters above are already updated. Without a table row for this rank, the
    // header and tab stay as they were.
    if (!row) return
    ui.lbl_tool.text = row.name
    ui.lbl_level.setVar('rank', rank).setVar('level', level).flushVars()
    ui.img_icon.url = `ui://Treasure/${row.icon}`
    ui.img_bd.url = framePicture(rank)
    this.showPage()
  }

  private showPage() {
    const { c1, nd_lvup, nd_reforge, nd_rank } = this.baseui
    if (c1.page === Page.LEVEL) nd_lvup.setInfo(this.tool)
    else if (c1.page === Page.REFORGE) nd_reforge.setInfo(this.tool)
    else nd_rank.setInfo(this.tool)
  }
}
