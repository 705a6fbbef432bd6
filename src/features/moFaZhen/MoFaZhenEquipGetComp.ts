import type { NoticeId } from '#gen/names'
import { MoFaZhenEquipGetCompUI } from '#gen/ui/MoFaZhen'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { ComfirmType, GFun } from '../../core/GFun'
import { GView } from '../../core/GView'
import type { PanelBase } from '../../core/PanelBase'
import type { MyEquipData } from '../../net/MsgStructAdapter'
import { notices } from '../../tables'
import { MoFaZhenProxy } from './MoFaZhenProxy'

const sellKey = () => `AUTO_EQUIP_SELL${GData.myUserInfoPool.uid}`

/** The first waiting piece, beside the one that the hero wears in its slot. */
export class MoFaZhenEquipGetComp extends MoFaZhenEquipGetCompUI {
  private worn?: MyEquipData
  private offered!: MyEquipData
  /** How much the hero's power changes if he wears the offered piece. */
  private gain = 0

  addListeners(panel: PanelBase) {
    panel.onTap(this.btn_confirm, this.wear.bind(this))
    panel.onTap(this.btn_sell, this.sell.bind(this))
    panel.onChange(this.checkbox_sell, () => {
      GData.setLocalData(sellKey(), JSON.stringify(this.checkbox_sell.selected))
    })
  }

  beforeAdd() {
    this.checkbox_sell.selected = !!JSON.parse(GData.getLocalData(sellKey(), '{}'))
    this.setInfo()
  }

  private setInfo() {
    const { newEquipData, mofazhenequipInfo } = GData.myMoFaZhenDataPool
    this.offered = newEquipData[0]!
    this.about = this.offered.id
    this.gain = mofazhenequipInfo.equip[0]!.battle_if_used
    const slot = GData.myBagInfoPool.getEquipStaticInfo(this.offered)!.equipType
    this.worn = GData.myUserInfoPool.getEquip(slot) ?? undefined
    this.rest(false)
    this.c1.page = this.worn ? 1 : 0
    if (this.worn) this.nd_cur.setInfo(this.worn)
    this.nd_new.setInfo(this.offered, this.worn)
    this.nd_new.setGain(this.gain)
  }

  private wear() {
    const { worn, offered } = this
    // The hero has just taken this piece off, so further taps must not put it on again.
    if (GData.myMoFaZhenDataPool.mofazhenequipInfo.equip[0]!.is_replace && !GView.isMeant) return
    if (!worn || !this.checkbox_sell.selected) {
      MoFaZhenProxy.reqSummonGateSummonReplace(offered.id)
      this.goOn(!!worn)
    } else if (this.gain < 0) this.ask(notices.wearWeakerQuestion, () => this.wearAndSell(offered, worn))
    else this.wearAndSell(offered, worn)
  }

  /** Sends both requests without waiting, as the server handles them in order. */
  private wearAndSell(offered: MyEquipData, worn: MyEquipData) {
    MoFaZhenProxy.reqSummonGateSummonReplace(offered.id)
    MoFaZhenProxy.reqSummonGateSummonSell([worn.id])
    this.goOn(false)
  }

  /**
   * The next piece comes with the answer, since it is compared with what the hero wears by then. It may be the old one,
   * which he has taken off.
   */
  private goOn(isOldNext: boolean) {
    if (isOldNext || GData.myMoFaZhenDataPool.summons.hasOffer) this.rest(true)
    else this.close()
  }

  /** Only the buttons rest: taps on an untouchable window would fall through to what lies below. */
  private rest(isResting: boolean) {
    this.btn_sell.touchable = this.btn_confirm.touchable = !isResting
  }

  private sell() {
    // A lost connection can change the offered piece while the question is open.
    const { offered } = this
    const sell = () => {
      MoFaZhenProxy.reqSummonGateSummonSell([offered.id])
      // The next piece comes at once, however slow the connection is.
      if (GData.myMoFaZhenDataPool.summons.hasOffer) this.setInfo()
      else this.close()
    }
    if (this.gain > 0) this.ask(notices.sellStrongerQuestion, sell)
    else sell()
  }

  private close() {
    GEvent.dispatch('EVENT_GET_EQUIPREMOVE')
  }

  private ask(notice: NoticeId, act: () => void) {
    GFun.ask(noticeText(notice), act, ComfirmType.ZHUANGBEICHUSHOU)
  }
}
