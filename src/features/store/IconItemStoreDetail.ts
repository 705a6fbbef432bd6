import { IconItemStoreDetailUI } from '#gen/ui/Store'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import type { Goods } from './MyStoreDataPool'

/** The item that the player is about to buy. A tap shows its other sources. */
export class IconItemStoreDetail extends IconItemStoreDetailUI {
  override onCreate() {
    this.nd_item.on('tap', this.showGetWay, this)
  }

  setInfo({ name, goods }: Goods) {
    const [item] = goods
    this.nd_item.setInfo(item!, undefined, true, false)
    this.lbl_name.text = name
    this.lbl_desc.setVar('desc', GData.myBagInfoPool.getItemStaticInfo(item!)?.desc ?? '').flushVars()
  }

  private showGetWay() {
    const { staticItemData, itemData } = this.nd_item
    if (staticItemData?.getway.length) GFun.showGetWay(itemData)
  }
}
