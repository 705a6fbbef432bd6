/*
 * Compares a tool's attributes at its present and next level, shows the cost and requests the
 * upgrade. Only the tool's number is stored; its rank and level are read from the pool on each
 * use, so they are current when the button is tapped.
 */
import { TreasureToolLvUpCompUI } from '#gen/ui/Treasure'
import { ResInfoShowMode } from '../../common/icons/ResInfoCost'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { notices, Shortage } from '../../tables'
import { TreasureProxy } from './TreasureProxy'
import { raisedAt, ToolPage, toolPage } from './toolSteps'

/** Raises a tool to its next level. */
export class TreasureToolLvUpComp extends TreasureToolLvUpCompUI {
  private tool = 1

  override onCreate() {
    this.nd_cost0.setShowMode(ResInfoShowMode.SHOW_COST)
    this.btn_shengji.on('tap', this.levelUp, this)
    this.btn_break.on('tap', () => GEvent.dispatch('EVENT_TREASURETOOL_GOTOBREAK'))
  }

  private get state() {
    // Tool numbers start at 1, so tool 1 is entry 0.
    return GData.myTreasureDataPool.ToolList[this.tool - 1]!
  }

  private get row() {
    const { staff_id, rank, level } = this.state
    return GData.myTreasureDataPool.getToolLevelCfg(staff_id, rank, level)
  }

  setInfo(tool: number) {
    this.tool = tool
    const { rank, level } = this.state
    const page = toolPage(this.state)
    // Unless the tool can still rise within its rank, the list stays empty and the rows show no
    // next value.
    const next = page === ToolPage.RISING ? raisedAt(tool, rank, level + 1) : []
    this.ls_attr.show(raisedAt(tool, rank, level), (row, attribute) => row.setInfo(attribute, next))
    const [cost] = this.row?.cost ?? []
    if (cost) this.nd_cost0.setInfoItem(cost)
    this.c1.page = page
  }

  private levelUp() {
    if (toolPage(this.state) !== ToolPage.RISING) {
      GFun.showMessageNotice(notices.breakThroughFirst)
      return
    }
    // Checks the whole cost, though setInfo displays only its first item. The result is the item
    // that falls short, or nothing if all suffice.
    const short = GData.myBagInfoPool.checkItemsEnough(this.row!.cost)
    if (short) {
      GData.myLimitGiftDataPool.sendTimelyGiftReq(Shortage.TREASURE_COINS)
      GFun.showGetWay(short)
    } else TreasureProxy.reqTreasureStaffUpgrade(this.tool)
  }
}
