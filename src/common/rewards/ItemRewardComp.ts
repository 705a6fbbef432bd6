import { ItemRewardCompUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'

/** A small icon that flies to the counter of its item. */
export class ItemRewardComp extends ItemRewardCompUI {
  override onCreate() {
    this.touchable = false
    this.setPivot(0.5, 0.5)
  }

  setInfo(itemid: number) {
    const icon = GData.aaa.sItemDataPool.getLine(itemid)?.icon
    this.img_icon.url = icon ? `ui://IconItemSmall/${icon}` : ''
  }
}
