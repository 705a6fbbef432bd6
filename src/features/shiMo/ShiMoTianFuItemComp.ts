import { ShiMoTianFuItemCompUI } from '#gen/ui/ShiMo'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { notices } from '../../tables'

/** A talent, or when its place opens. Slots are counted from the first one that a rank brings. */
export class ShiMoTianFuItemComp extends ShiMoTianFuItemCompUI {
  setInfo(slot: number, talent?: number, exclusive = 0) {
    this.grayed = false
    if (!this.showTalent(talent)) this.showRank(slot + 1 - exclusive)
  }

  /** Of a borrowed servitor: what lies beyond its rank does nothing for the borrower. */
  setShareInfo(slot: number, beyondRank: number, talent?: number) {
    const isKnown = this.showTalent(talent)
    this.grayed = isKnown && beyondRank > 0
    if (!isKnown) this.showRank(slot + 1)
  }

  /** Of a servitor that is only an item: its first talents are still to be found. */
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
