/*
 * Compares a servitor before and after a rank-up: appearance, rank and level, attributes and
 * talents. The caller passes the old state, while the new one comes from the data pool, so the
 * pool must be up to date before the panel opens. While it is open it holds back other
 * celebrations, and its removal releases them.
 */
import type { Servitor } from '#gen/proto'
import { ShiMoRankSuccessPanelUI } from '#gen/ui/ShiMo'
import { fromatAttrValue } from '../../common/attributeTexts'
import { noticeText } from '../../common/notice'
import { celebrations } from '../../common/rewards/celebrations'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import type { Label } from '../../engine/ui'
import { notices, servitorStatIds } from '../../tables'

/** Shows what a rank-up has changed. */
export class ShiMoRankSuccessPanel extends PanelBase<ShiMoRankSuccessPanelUI> {
  static view = ShiMoRankSuccessPanelUI

  /** Other celebrations wait until the player has closed this panel. */
  override onAdded() {
    celebrations.hold(this)
  }

  override onRemoved() {
    celebrations.release(this)
  }

  /** `before` is the servitor's state before the rank-up. */
  override beforeAdd(before: Servitor) {
    const { nd_old, nd_new, lbl_lvold, lbl_lvnew, ls_attr1, ls_telnet } = this.baseui
    const { sBasicAttributeDataPool, sServitorTalentDataPool } = GData.aaa
    // Looked up by the old `pid`, which the rank-up has to leave unchanged. `before` must be a
    // separate object, or both columns would show the same values.
    const now = GData.myShiMoDataPool.getShiMoInofByPId(before.pid)!
    nd_old.setInfo(before)
    nd_new.setInfo(now)
    showLevel(lbl_lvold, before)
    showLevel(lbl_lvnew, now)
    // `servitorStatIds` and both `attr` arrays share one order, so the index of a row picks the
    // matching values.
    ls_attr1.show(servitorStatIds, (row, id, index) => {
      row.lbl_name.text = sBasicAttributeDataPool.getLine(id)!.attributename
      row.lbl_cur.text = fromatAttrValue({ id, value: before.attr[index]! })
      row.lbl_next.text = fromatAttrValue({ id, value: now.attr[index]! })
    })
    ls_telnet.show(now.talents, (row, id, index) => {
      const { name, desc } = sServitorTalentDataPool.getLine(id)!
      // The last talent is presented as the new one: of four talents, the one at index 3 gets the
      // other page and the added text.
      const isLast = index === now.talents.length - 1
      row.c1.page = isLast ? 1 : 0
      row.lbl_name.setVar('value', name).flushVars()
      row.lbl_desc.markup = isLast ? desc + noticeText(notices.newTalent) : desc
    })
    // The new talent is at the end of the list and could otherwise be out of view.
    ls_telnet.scrollToEnd()
  }
}

const showLevel = (label: Label, { rank, level }: Servitor) =>
  label.setVar('value1', rank).setVar('value2', level).flushVars()
