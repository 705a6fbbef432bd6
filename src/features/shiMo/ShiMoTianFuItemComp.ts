import { ShiMoTianFuItemCompUI } from '#gen/ui/ShiMo'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { notices } from '../../tables'

/** A talent, or a text that says when its place opens. Slot 1 is the first one after the initial talents. */
export class ShiMoTianFuItemComp extends ShiMoTianFuItemCompUI {
  setInfo(slot: number, talent?: number, exclusive = 0) {
    this.grayed = false
    if (!this.showTalent(talent)) this.showRank(slot + 1 - exclusive)
  }

  /** For a borrowed servitor. Talents beyond its rank are grey, as they have no effect for the borrower. */
  setShareInfo(slot: number, beyondRank: number, talent?: number) {
    const isKnown = this.showTalent(talent)
    this.grayed = isKnown && beyondRank > 0
    if (!isKnown) this.showRank(slot + 1)
  }

  /** For a servitor that is still an item. Recruiting fills the slots up to `known`, and rank-ups fill the others. */
  setTipsInfo(slot: number, known: number, talent?: number) {
    this.grayed = false
    if (this.showTalent(talent)) return
    if (slot <= known) this.lbl_unlock.text = noticeText(notices.talentAfterRecruiting)
    else this.lbl_unlock.text = noticeText(notices.talentAfterRank, { value: slot - known + 1 })
  }

  private showTalent(id?: number) {
    const row = id ? GData.aaa.sServitorTalentDataPool.getLine(id) : null
    this.c2.page = row ? 0 : 1
    if (!row) return false
    this.img_bg.url = `ui://ShiMo/mianban_tiao${row.quality}`
    this.c1.page = row.rare
    this.lbl_name.text = row.name
    this.lbl_desc.text = row.desc
    return true
  }

  private showRank(rank: number) {
    this.lbl_unlock.text = noticeText(notices.talentAfterRank, { value: rank })
  }
}
