import type { Legion, RespLegionJoin, RespLegionList, RespLegionSearch } from '#gen/proto'
import { JunTuanListPanelUI } from '#gen/ui/JunTuan'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { configNumber, notices } from '../../tables'
import { ListMode } from './JunTuanListItemComp'
import { JunTuanProxy } from './JunTuanProxy'

/** Notices about the outcome of a request to join, indexed by the server's result. */
const answers = [notices.legionJoined, notices.legionAsked, notices.legionFull, notices.legionBarred] as const

/** The list of legions on the server, for joining one or for browsing. */
export class JunTuanListPanel extends PanelBase<JunTuanListPanelUI> {
  static view = JunTuanListPanelUI
  private mode = ListMode.JOIN
  private page = 1
  private lastPage = 1
  private legions: readonly Legion[] = []

  override addListeners() {
    const { btn_close, btn_search, btn_reflash, input_search } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_search, this.search)
    this.listen(input_search, 'submit', this.search)
    this.onTap(btn_reflash, () => this.ask(this.page < this.lastPage ? this.page + 1 : 1))
    this.onEvent('EVENT_JUNTUAN_LIST', this.onList)
    this.onEvent('EVENT_JUNTUAN_SEARCH', this.onSearch)
    this.onEvent('EVENT_JUNTUAN_JOIN', this.onJoin)
    // A legion may accept an earlier request of the player meanwhile.
    this.onEvent('EVENT_JUNTUAN_MYINFO', () => {
      if (this.mode === ListMode.JOIN && GData.myJunTuanDataPool.isJoinJunTuan) this.removeSelf()
    })
  }

  override beforeAdd(mode: ListMode) {
    this.mode = mode
    this.baseui.c1.page = mode
    this.baseui.input_search.text = ''
    this.baseui.lbl_none.visible = false
    this.baseui.ls_juntuan.count = 0
    this.ask(1)
  }

  private ask(page: number) {
    this.page = page
    const wish = JunTuanProxy.reqLegionList(page, configNumber('legionsOnPage'), this.mode)
    void GView.restUntil(wish, this.baseui.ls_juntuan)
  }

  private search() {
    const text = this.baseui.input_search.text.trim()
    if (text) void GView.restUntil(JunTuanProxy.reqLegionSearch(text), this.baseui.ls_juntuan)
  }

  private onList(_: string, { legions, total }: RespLegionList) {
    this.lastPage = Math.ceil(total / configNumber('legionsOnPage'))
    this.baseui.btn_reflash.grayed = this.lastPage < 2
    this.show(legions)
  }

  private onSearch(_: string, { legions }: RespLegionSearch) {
    // After a search, this button brings back the full list.
    this.baseui.btn_reflash.grayed = false
    this.show(legions)
  }

  private show(legions: readonly Legion[]) {
    this.legions = legions
    this.refresh()
    this.baseui.ls_juntuan.scrollTo(0)
    // The tutorial points at the first legion.
    GEvent.dispatch('EVENT_GUIDE_REFRESH')
  }

  private refresh() {
    this.baseui.lbl_none.visible = !this.legions.length
    this.baseui.ls_juntuan.show(this.legions, (row, legion) => row.setInfo(legion, this.mode))
  }

  private onJoin(_: string, { result, target_legion_id }: RespLegionJoin) {
    const answer = answers[result]
    if (answer) GFun.showMessageNotice(answer)
    if (result === 0) this.removeSelf()
    if (result !== 1) return
    // The pool marks only its own list, which doesn't contain search results.
    for (const legion of this.legions) if (legion.legion_id === target_legion_id) legion.join_reqing = 1
    this.refresh()
  }
}
