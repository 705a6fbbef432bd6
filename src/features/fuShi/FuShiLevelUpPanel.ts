/*
 * Shows one rune with its attributes, skill and cost, and sends the player's requests for it. The
 * panel keeps only the table row it was opened with; level, slot and pieces are read from the
 * pools on every redraw. Requests change nothing here directly: the rune events trigger a redraw
 * once the pool has new data. Levelling up leaves the panel open, while equipping and taking off
 * hand their request to closeAfter.
 */
import { FuShiLevelUpPanelUI } from '#gen/ui/FuShi'
import { CommonFunction } from '../../common/CommonFunction'
import { IconSize } from '../../common/icons/IconItem'
import { RuneLook } from '../../common/icons/runeStates'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import { notices, type Row } from '../../tables'
import { FuShiProxy } from './FuShiProxy'

/** Activates, levels up, equips or takes off a rune. */
export class FuShiLevelUpPanel extends PanelBase<FuShiLevelUpPanelUI> {
  static view = FuShiLevelUpPanelUI
  private row!: Row<'Rune'>

  override addListeners() {
    const { btn_close, btn_jihuo, btn_lvup, btn_chuandai, btn_tuoxia } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_jihuo, this.levelUp)
    // Activation is the step from level 0 to 1, so both buttons share one method and one request.
    this.onTap(btn_lvup, this.levelUp)
    this.onTap(btn_chuandai, this.equip)
    this.onTap(btn_tuoxia, this.takeOff)
    this.onEvent('EVENT_FUSHI_INFO', this.redraw)
    this.onEvent('EVENT_FUSHI_EQUIPED', this.redraw)
    // A change of resources affects just the cost and the red marks, so the rest is not drawn
    // again.
    this.onEvent('EVENT_ROLE_RES_UPDATE', this.showCost)
  }

  override beforeAdd(row: Row<'Rune'>) {
    this.row = row
    this.redraw()
  }

  private redraw() {
    const pool = GData.myFuShiDataPool
    const { row } = this
    const rune = pool.getFuShiInfoById(row.id)
    const { c1, c2, c3, nd_item } = this.baseui
    c1.page = rune ? 1 : 0
    c2.page = pool.isEquiped(row.id) ? 1 : 0
    c3.page = pool.hasNextLevel(row) ? 0 : 1
    nd_item.setJiHuStatus(rune ? RuneLook.OWNED : RuneLook.MISSING)
    nd_item.showName(true)
    nd_item.setInfo(rune ?? null, row)
    this.showAttributes()
    this.showSkills()
    this.showCost()
  }

  private showAttributes() {
    const { lbl_lvcur, lbl_lvnext, ls_attr } = this.baseui
    const { id } = this.row
    const level = GData.myFuShiDataPool.levelOf(id)
    const attributesAt = (level: number) => CommonFunction.getFuShiAttrs({ id, level })
    // On the last level the list is empty, so next[index] is undefined and each line hides its
    // next value.
    const next = GData.myFuShiDataPool.hasNextLevel(this.row) ? attributesAt(level + 1) : []
    lbl_lvcur.setVar('value', level).flushVars()
    lbl_lvnext.setVar('value', level + 1).flushVars()
    // A rune that is not active yet shows 0 as its current value, because level && value is 0 at
    // level 0. Current and next values are paired by index, so both levels must list their
    // attributes in the same order.
    ls_attr.show(attributesAt(level), (line, { id, value }, index) =>
      line.setInfo({ id, value: level && value }, next[index]),
    )
  }

  /** Shows what the skill does now, and on the next level that changes it. */
  private showSkills() {
    const pool = GData.myFuShiDataPool
    const { skill, quality, id } = this.row
    const level = pool.levelOf(id)
    // The level table needs a row for level 0 too, since a rune that is not active yet is looked
    // up here as well.
    const { skill_level, prompt } = pool.getFuShiLvUpCfg(quality, level)!
    let later = level + 1
    // Skips levels that leave the skill as it is. With skill levels 1, 1, 1, 2 for rune levels 0
    // to 3, a rune at level 1 stops at 3. After the last row the lookup is undefined, which
    // differs from any skill level and ends the loop.
    while (pool.getFuShiLvUpCfg(quality, later)?.skill_level === skill_level) later++
    const hasNext = !level || !!pool.getFuShiLvUpCfg(quality, later)

    // The key of a spell row is the rune's skill number plus the skill level.
    const spellAt = (level: number) => GData.aaa.sSpellDataPool.getLine(skill + level)
    const { nd_current, nd_next, lbl_nextlevel } = this.baseui
    nd_current.visible = level > 0
    nd_next.visible = hasNext
    const current = spellAt(skill_level)
    this.baseui.lbl_curttile.text = current?.name ?? ''
    this.baseui.lbl_curdesc.text = current?.desc ?? ''
    if (!hasNext) return
    // Before activation the coming skill is the one of level 0's own row; afterwards it is one
    // skill level higher.
    const next = spellAt(skill_level + (level ? 1 : 0))
    this.baseui.lbl_nextttile.text = next?.name ?? ''
    this.baseui.lbl_nextdesc.text = next?.desc ?? ''
    lbl_nextlevel.setVar('value', prompt).flushVars()
  }

  private showCost() {
    const pool = GData.myFuShiDataPool
    const { nd_cost, progress_exp, btn_lvup, btn_jihuo } = this.baseui
    const cost = pool.costOf(this.row)
    nd_cost.setInfo(cost, IconSize.SIZE80, false)
    // The bar compares the pieces the player holds with the cost: 29 held for a cost of 30 fills
    // 29 of 30.
    progress_exp.max = cost.count
    progress_exp.value = GData.myUserInfoPool.getRes(cost.itemid).count
    btn_lvup.img_red.visible = btn_jihuo.img_red.visible = pool.canLevelUp(this.row)
  }

  private levelUp() {
    // The button can be tapped without enough pieces; then the player is shown how to get them and
    // no request is sent.
    const cost = GData.myFuShiDataPool.costOf(this.row)
    if (GData.myBagInfoPool.checkItemEnough(cost)) FuShiProxy.reqRuneLevelUp(this.row.id)
    else GFun.showGetWay(cost)
  }

  private equip() {
    // Checked before closing, so that the panel stays open when no slot is free. The slot found
    // here is not passed on, as reqRuneWear looks for one again when it sends.
    if (GData.myFuShiDataPool.getEmptySlot() < 0) GFun.showMessageNotice(notices.noRuneSlot)
    else this.closeAfter(FuShiProxy.reqRuneWear(this.row.id))
  }

  private takeOff() {
    const slot = GData.myFuShiDataPool.equipedRune.indexOf(this.row.id)
    // After an accidental second tap, the rune may already be off.
    this.closeAfter(slot < 0 ? undefined : FuShiProxy.reqRuneTakeOff(slot))
  }
}
