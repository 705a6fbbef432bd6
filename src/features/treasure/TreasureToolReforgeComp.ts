/*
 * Shows a tool's current and pending attributes and sends the requests to reforge it or to accept
 * what is pending. `setInfo` picks the tool, and the getters read its state and the price afresh
 * at each use, so the tool's number is all that is stored here. Both requests pass through
 * `replace`, which asks first if attributes of the best colour would be lost.
 */
import type { Attr } from '#gen/proto'
import { TreasureToolReforgeCompUI } from '#gen/ui/Treasure'
import { ResInfoShowMode } from '../../common/icons/ResInfoCost'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GView } from '../../core/GView'
import { MsgStructAdapter } from '../../net/MsgStructAdapter'
import { configItems, notices } from '../../tables'
import { TreasureProxy } from './TreasureProxy'
import { isBest } from './TreasureToolReforgeAttrComp'

/** Reforges a tool: it gets two random attributes, which replace the old ones only if the player accepts them. */
export class TreasureToolReforgeComp extends TreasureToolReforgeCompUI {
  private tool = 1

  override onCreate() {
    this.nd_cost0.setShowMode(ResInfoShowMode.SHOW_COST)
    this.checkbox_reforge.on('change', this.showCost, this)
    this.btn_reforge.on('tap', this.reforge, this)
    this.btn_use.on('tap', this.apply, this)
  }

  private get state() {
    // Tools count from 1 but the list from 0, so tool 1 is at index 0.
    return GData.myTreasureDataPool.ToolList[this.tool - 1]!
  }

  private get cost() {
    return configItems('toolReforging')[this.checkbox_reforge.selected ? 1 : 0]!
  }

  setInfo(tool: number) {
    this.tool = tool
    const { attrs, attrs_pending } = this.state
    const current = MsgStructAdapter.getMyAttrDatas(attrs)
    const pending = MsgStructAdapter.getMyAttrDatas(attrs_pending)
    this.ls_attrcur.show(current, (row, attribute) => row.setInfo(attribute))
    this.ls_attrpre.show(pending, (row, attribute) => row.setInfo(attribute))
    this.c1.page = pending.length ? 0 : 1
    this.c2.page = current.length ? 1 : 0
    this.showCost()
  }

  private showCost() {
    this.nd_cost0.setInfoItem(this.cost)
  }

  private reforge() {
    if (!GData.myBagInfoPool.checkItemEnough(this.cost)) return GFun.showGetWay(this.cost)
    // A reforge overwrites the pending attributes, so the question is about these. In `apply` it
    // is about the current ones.
    replace(this.state.attrs_pending, () => {
      const wish = TreasureProxy.reqTreasureStaffReforge(this.tool, this.checkbox_reforge.selected)
      void GView.restUntil(wish, this.btn_use)
    })
  }

  private apply() {
    replace(this.state.attrs, () => TreasureProxy.reqTreasureStaffReforgeApply(this.tool))
  }
}

/** Calls `act`, which replaces these attributes. Asks first if some of them have the best colour. */
function replace(attributes: Attr[], act: () => void) {
  const names = MsgStructAdapter.getMyAttrDatas(attributes)
    .filter(isBest)
    .map(({ id }) => GData.aaa.sTreasureAttrDataPool.getLine(id)!.name)
  // The names are joined with a closing and an opening quotation mark, so the notice itself has to
  // supply the outermost pair.
  if (names.length) GFun.ask(noticeText(notices.replaceBestSkillQuestion, { value: names.join('”、“') }), act)
  else act()
}
