import type { RespErr } from '#gen/proto'
import { JunTuanReqPanelUI } from '#gen/ui/JunTuan'
import { GData } from '../../core/GData'
import { fillTemplate } from '../../engine/ui/template'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { configGroups } from '../../tables'
import { JunTuanProxy } from './JunTuanProxy'
import { LegionPanel } from './LegionPanel'
import { JunTuanPos } from './MyJunTuanDataPool'

enum Tab {
  JOIN,
  MERGE,
}

/** Requests to join the legion or to merge with it, and the conditions for joining. */
export class JunTuanReqPanel extends LegionPanel<JunTuanReqPanelUI> {
  static view = JunTuanReqPanelUI
  protected override readonly least = JunTuanPos.ELDER
  private readonly levels = configGroups('legionJoinLevels').map(([level]) => level!)

  override initView() {
    const { combobox_level, img_red1, img_red2 } = this.baseui
    combobox_level.items = this.levels.map(level => fillTemplate('{level}级', { level }))
    GRedPoint.show(RedPoint.MODULE_BANGPAI_REQ_JOIN, img_red1)
    GRedPoint.show(RedPoint.MODULE_BANGPAI_REQ_MERGE, img_red2)
  }

  override addListeners() {
    super.addListeners()
    const { btn_close, c1, checkbox_auto, combobox_level } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onChange(c1, this.askList)
    this.onChange(checkbox_auto, this.sendCondition)
    this.onChange(combobox_level, this.sendCondition)
    this.onEvent('EVENT_JUNTUAN_JOINLIST', this.showJoins)
    this.onEvent('EVENT_JUNTUAN_MERGELIST', this.showMerges)
    this.onEvent('EVENT_JUNTUAN_JOIN_OR_MERGE_CHANGED', this.askList)
    // The applicant may have found another legion.
    this.onEvent('EVENT_REFUSED', (_, { route }: RespErr) => {
      if (route === 'ReqLegionJoinApprove' || route === 'ReqLegionMergeApprove') this.askList()
    })
  }

  override beforeAdd() {
    const { c1, c2 } = this.baseui
    c2.page = -1
    if (c1.page === Tab.JOIN) this.askList()
    else c1.page = Tab.JOIN
  }

  /** Requests the displayed list, and clears its red dot, as the player sees the list now. */
  private askList() {
    const pool = GData.myJunTuanDataPool
    if (this.baseui.c1.page === Tab.JOIN) {
      pool.isJoinListEmpty = true
      JunTuanProxy.reqLegionJoinList()
    } else {
      pool.isMergeListEmpty = true
      JunTuanProxy.reqLegionMergeList()
    }
    GRedPoint.check(RedPoint.MODULE_BANGPAI_REQ)
  }

  /**
   * When a request has been answered, the next one takes its place: taps meant for the answered one must not hit it.
   */
  private showJoins() {
    const { reqs, auto_join, join_level_limit } = GData.myJunTuanDataPool.junTuanJoinList!
    const { checkbox_auto, combobox_level, ls_member } = this.baseui
    checkbox_auto.selected = auto_join !== 0
    combobox_level.index = this.levels.indexOf(join_level_limit)
    this.noteRows(ls_member, reqs, ({ member }) => member!.uid)
    ls_member.show(reqs, (row, request) => row.setInfo(request))
    this.showEmpty(Tab.JOIN, reqs.length)
  }

  private showMerges() {
    const { reqs } = GData.myJunTuanDataPool.junTuanMergeList!
    this.noteRows(this.baseui.ls_juntuan, reqs, ({ legion }) => legion!.legion_id)
    this.baseui.ls_juntuan.show(reqs, (row, request) => row.setInfo(request))
    this.showEmpty(Tab.MERGE, reqs.length)
  }

  /** The answer may arrive after the player has switched tabs. */
  private showEmpty(tab: Tab, count: number) {
    if (this.baseui.c1.page === tab) this.baseui.c2.page = count ? 1 : 0
  }

  /** Keeps the current level if it isn't among the choices. */
  private sendCondition() {
    const { checkbox_auto, combobox_level } = this.baseui
    const level =
      this.levels[combobox_level.index] ?? GData.myJunTuanDataPool.junTuanJoinList?.join_level_limit
    if (level !== undefined) JunTuanProxy.reqLegionJoinCondition(checkbox_auto.selected, level)
  }
}
