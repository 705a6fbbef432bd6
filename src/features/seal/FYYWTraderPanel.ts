import { FYYWTraderPanelUI } from '#gen/ui/FYYW'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { FYYWEvent } from '../../tables'
import { FYYWProxy } from './FYYWProxy'
import type { SealFloorSlot } from './MyFYYWDataPool'
import { buyGoods } from './sealShop'

/** A trader, who leaves when the window closes. The goods that he hasn't sold stay in the store. */
export class FYYWTraderPanel extends PanelBase<FYYWTraderPanelUI> {
  static view = FYYWTraderPanelUI
  private place!: SealFloorSlot

  override addListeners() {
    const { btn_close, ls_item } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onItem(ls_item, ({ data }) => buyGoods(this.goods[ls_item.rows.indexOf(data)]!))
    this.onEvent('EVENT_SEALSTORE_REFRESH', this.refresh)
    this.onEvent('EVENT_ROLE_RES_UPDATE', this.refresh)
    this.onEvent('EVENT_SEALMONSTERINFO_REFRESH', () => this.isThere || this.removeSelf())
  }

  override beforeAdd(place: SealFloorSlot) {
    this.place = place
    this.refresh()
  }

  override onRemoved() {
    if (this.isThere) FYYWProxy.reqSealEvent(this.place.slot)
  }

  /** Whether the trader is still there. He also leaves when a new period begins. */
  private get isThere() {
    return GData.myFYYWDataPool.sealNowMonsterList[this.place.slot]?.event === FYYWEvent.SlotEventStore
  }

  private get goods() {
    return GData.myFYYWDataPool.goodsAt(this.place.params)
  }

  private refresh() {
    this.baseui.ls_item.show(this.goods, (tile, { goods, stock }) => tile.setInfo(goods, false, stock))
  }
}
