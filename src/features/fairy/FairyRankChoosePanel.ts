import { FairyRankChoosePanelUI } from '#gen/ui/Fairy'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import type { UIEvent } from '../../engine/ui'
import { fairyWorth } from '../../tables'
import { FairyProxy } from './FairyProxy'
import type { FairyRankIcon } from './FairyRankIcon'
import type { OwnFairy } from './MyFairyDataPool'

/** Something that a rank-up can take: all stones that the player has, or a fairy. */
export interface Material {
  fairy?: OwnFairy
  /** In stones. */
  worth: number
}

/** Row of Notice. */
const notEnough = 125

/** Chooses what a rank-up takes. */
export class FairyRankChoosePanel extends PanelBase<FairyRankChoosePanelUI> {
  static view = FairyRankChoosePanelUI
  private fairy!: OwnFairy
  /** In the order of the taps. */
  private chosen: Material[] = []

  override addListeners() {
    const { btn_close, btn_cancel, btn_confirm, ls_fairy } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_cancel, this.removeSelf)
    this.onTap(btn_confirm, this.confirm)
    this.onItem(ls_fairy, this.choose)
  }

  override beforeAdd(fairy: OwnFairy) {
    this.fairy = fairy
    this.chosen = []
    const { itemid, count } = this.cost
    const others = GData.myFairyDataPool.fairyOwnList.filter(other => !other.cur && other !== fairy)
    const material: Material[] = [
      { worth: GData.myUserInfoPool.getRes(itemid).count },
      ...others.map(other => ({ fairy: other, worth: fairyWorth(other.cfg, other.msg.refund, itemid) })),
    ]
    const { ls_fairy, lbl_tips, progress_rank } = this.baseui
    ls_fairy.show(material, (icon, entry) => icon.setInfo(entry, this.cost))
    ls_fairy.scrollTo(0)
    lbl_tips.setVar('value', this.stoneName).flushVars()
    progress_rank.max = count
    progress_rank.value = 0
  }

  private get cost() {
    return GData.aaa.sFairyDevelopConsumeDataPool.getLine(this.fairy.msg.rank)!.cost_rank[0]!
  }

  private get stoneName() {
    return GData.myBagInfoPool.getItemStaticInfo(this.cost)?.name ?? ''
  }

  private get sum() {
    return this.chosen.reduce((sum, { worth }) => sum + worth, 0)
  }

  private choose({ data: icon }: UIEvent<FairyRankIcon>) {
    const { material } = icon
    if (this.chosen.includes(material)) this.chosen = this.chosen.filter(other => other !== material)
    else if (this.sum < this.cost.count && (material.fairy || material.worth)) this.chosen.push(material)
    icon.setSelect(this.chosen.includes(material))
    this.baseui.progress_rank.value = Math.min(this.sum, this.cost.count)
  }

  private confirm() {
    if (this.sum < this.cost.count) return void GFun.showMessage(`${this.stoneName}${noticeText(notEnough)}`)
    const taken = this.chosen.flatMap(({ fairy }) => fairy?.msg.id ?? [])
    FairyProxy.reqFairyUpgrade(this.fairy.msg.id, taken)
    this.removeSelf()
  }
}
