import { ItemRewardCompUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'

/** A small picture that flies to where the player's items are counted. */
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
