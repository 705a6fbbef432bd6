/*
 * Compares a tool now with the start of its next rank, shows the quest that guards the step and
 * requests it on a tap. The quest comes from the table row of the present rank, its progress from
 * the task pool.
 */
import { TreasureToolRankCompUI } from '#gen/ui/Treasure'
import { itemsText } from '../../common/itemInfo'
import { GData } from '../../core/GData'
import { Goal } from '../../tables/goals'
import { TreasureProxy } from './TreasureProxy'
import { raisedAt, ToolPage, toolPage } from './toolSteps'

/** Raises a tool to its next rank, once the quest for it is done. */
export class TreasureToolRankComp extends TreasureToolRankCompUI {
  private tool = 1

  override onCreate() {
    this.btn_shengji.on('tap', () => TreasureProxy.reqTreasureStaffBreak(this.tool))
  }

  setInfo(tool: number) {
    this.tool = tool
    const state = GData.myTreasureDataPool.ToolList[tool - 1]!
    const { rank, level, attrs } = state
    const page = toolPage(state)
    // A new rank begins at level 1, so a tool at rank 3 is compared with rank 4, level 1. At the
    // highest rank there is nothing to compare.
    const next = page === ToolPage.HIGHEST ? [] : raisedAt(tool, rank + 1, 1, attrs)
    this.ls_attr.show(raisedAt(tool, rank, level, attrs), (row, attribute) => row.setInfo(attribute, next))
    this.c2.page = page
    this.showTask(GData.myTreasureDataPool.getToolCfgByTypeIdAndRank(tool, rank)?.task[0] ?? 0)
  }

  private showTask(id: number) {
    const row = GData.aaa.sTaskDataPool.getLine(id)
    const quest = GData.myTaskDataPool.treasureTaskMap.get(id)
    // Set before the early return, so the button is also hidden when the quest or its row is
    // missing.
    this.btn_shengji.visible = !!row && quest?.count === row.count
    if (!row || !quest) return
    this.lbl_reward.setVar('value', itemsText(row.reward)).flushVars()
    // If the goal is a level of the tool, there is no count to show.
    const counter = row.condition === Goal.toolLevel ? '' : '（{num=}/{max=}）'
    // The text with its placeholders must be in place before setVar fills in the numbers.
    this.lbl_task.markup = row.desc + counter
    this.lbl_task.setVar('num', quest.count).setVar('max', row.count).flushVars()
  }
}
